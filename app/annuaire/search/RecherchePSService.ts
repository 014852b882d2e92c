/*
 * Sends the directory's queries and hands back the promise of each answer without changing it. The
 * three suggestion queries are posted to the older service by operation name, while the full
 * search goes through the typed client. No state is kept, so dropping late answers is up to the
 * callers.
 */
import { kalyraApis } from '@/api/ApiFactory';
import { Api } from '@/api/legacy/Api';
import type {
  LieuSuggestion,
  ProfessionSuggestion,
  SearchPPAndServicesRequest,
  WhoSuggestions,
} from '@/api/v1/ProfessionnelClient.types';
import { getAppConfig } from '@/core/config/appConfig';

const { baseAddress, servicesEndpoint } = getAppConfig();
const BASE = baseAddress.securedServices + servicesEndpoint.professionnelService;

/** The directory's suggestions and search. Errors are thrown to the caller. */
export class RecherchePSService {
  /**
   * `start` and `count` ask for a part of the suggestions; the two queries below take a `count`
   * alone.
   */
  static queryWho(whoFilter: string, isExpert: boolean, isResourceTeam: boolean, start: number, count: number) {
    const query = { whoFilter, isExpert, isResourceTeam, start, count };
    return Api.post<WhoSuggestions>(BASE, 'QueryWho', query);
  }

  static queryWhere(whereFilter: string, count: number) {
    return Api.post<LieuSuggestion[]>(BASE, 'QueryWhere', { whereFilter, count });
  }

  static queryProfession(professionFilter: string, count: number) {
    return Api.post<ProfessionSuggestion[]>(BASE, 'QueryProfession', { professionFilter, count });
  }

  static searchPS(request: SearchPPAndServicesRequest) {
    return kalyraApis.professionnel.searchPPAndServices(request);
  }
}
