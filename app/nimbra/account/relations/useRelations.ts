import { useLoad } from '@/ui/load/useLoad';
import { UserRelationService } from '../../services/UserRelationService';
import { useAccount } from '../useAccount';

const service = new UserRelationService();

/** Loads the delegates of the account acted for, or the accounts that delegated to it, in the server's order. */
export function useRelations(isUserSource: boolean) {
  const { userId } = useAccount();
  const read = isUserSource ? service.GetUserRelations : service.GetUserRelationsCible;
  return useLoad({
    name: 'getUserRelations',
    ask: async () => (await read(userId)).data,
    refreshOn: 'relationsRefresh',
    failure: `Erreur lors de la récupération des ${isUserSource ? 'délégués' : 'délégants'}`,
  });
}
