/*
 * Serves the application tiles and issues the web tokens that lead to an application. A token
 * request stores the acting account and the target address in the region's state and returns the
 * id under which they are kept. The widget list looks such an id up first and then gives the same
 * tiles that the secured operation returns directly.
 */
import { NomenclatureClient } from '@/api/v1/NomenclatureClient';
import { ENVIRONMENTS } from '@/core/config/environments/environments';
import { siteOf } from '../region';
import { APPLICATIONS } from '../seed/applications';
import { type Answer, answer, legacyAnswer, readActing, Refusal, type RegionRequest, requireTexts } from './types';

function listTiles({ region, edition }: RegionRequest) {
  const site = siteOf(region, edition);
  return APPLICATIONS.map(({ nom, liens }, index) => ({
    index,
    libelle: nom,
    nom,
    logoUrl: `${site}/applications/${index}/logo.png`,
    liens: liens.map(({ libelle, adresse }, order) => {
      // An address with a leading slash belongs to the region's own site: `/agenda` becomes the
      // site followed by `/agenda`, while a full address stays as it is. Only own addresses in the
      // edition `VORNE` are marked as SSO links.
      const isOwn = adresse.startsWith('/');
      const url = isOwn ? site + adresse : adresse;
      return { index: order, libelle, Libelle: libelle, url, isSsoLink: isOwn && edition === 'VORNE' };
    }),
  }));
}

/** Partners with servers of their own, which accept the region's tokens. */
const PARTNERS = (ENVIRONMENTS.VORNE.INT().envAPPS_TO_ARTEFACT ?? []).filter(
  (address) => !address.includes('.localhost'),
);

function issueWebToken(request: RegionRequest) {
  const { region, edition } = request;
  const { targetApplicationUrl: target } = requireTexts(request, 'targetApplicationUrl');
  const site = siteOf(region, edition);
  // `canParse` comes first because `new URL` throws on a text that is no absolute address.
  const isKnown = URL.canParse(target) && new URL(target).origin === site;
  if (!isKnown && !PARTNERS.some((partner) => target.toLowerCase().startsWith(partner.toLowerCase()))) {
    // This is an ordinary 200 reply and not a `Refusal`, so the caller has to read `Status`.
    return {
      Status: 'UnknownApplication',
      ArtefactId: null,
      AuthenticationUrl: null,
      Description: 'Application inconnue',
    };
  }
  // The token is for the acting account, which can be a delegating one; `readActing` refuses an
  // account that was not delegated.
  const id = region.state.webTokens.issue({ person: readActing(request), target });
  return {
    Status: 'AuthenticationSuccess',
    ArtefactId: id,
    AuthenticationUrl: `${site}/AutoConnectSSO/Artefact?id=${id}`,
    Description: null,
  };
}

function listWidgets(request: RegionRequest) {
  if (!request.region.state.webTokens.take(request.parameters.artefactId)) {
    throw new Refusal(403, { Message: 'InvalidArtefact' });
  }
  return listTiles(request);
}

export const portalAnswers: Answer[] = [
  legacyAnswer('tokenAccessService', 'POST', '/GenerateWebToken', issueWebToken),
  legacyAnswer('publicServices', 'GET', '/GetWidgetList', listWidgets),
  answer('securedServices', NomenclatureClient.operations.getAllAppliquettes, listTiles),
];
