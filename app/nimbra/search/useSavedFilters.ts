import { useEffect, useEffectEvent, useRef } from 'react';

import { showToast } from '@/core/GenericFunctions';
import type { OwnId } from '@/core/ids';
import { useLoad } from '@/ui/load/useLoad';
import { useSubmit } from '@/ui/submit/useSubmit';
import { SearchService } from '../services/SearchService';
import type { UserSearchFilter } from '../services/SearchService.types';
import type { Filters } from './filters.rules';

const NONE_CHOSEN = 'Veuillez choisir un filtre enregistré.';

const service = new SearchService();

/** The user's saved filters. `onRead` gets the default filter, if there is one, at the start and after each change. */
export function useSavedFilters(userId: OwnId, onRead: (byDefault: UserSearchFilter | undefined) => void) {
  const load = useLoad({
    name: 'getUserSearchFilters',
    ask: async () => (await service.GetUserSearchFilters(userId)).data,
    isQuiet: true,
  });
  const { submit } = useSubmit();
  const filters = load.value ?? [];

  // Whether `onRead` is to be called. Loading the list again for another account or a returning network
  // must not change the search.
  const isAwaited = useRef(true);
  const tell = useEffectEvent(() => onRead(load.status === 'ready' ? filters.find((one) => one.IsDefault) : undefined));
  useEffect(() => {
    if (load.status === 'loading' || !isAwaited.current) return;
    isAwaited.current = false;
    tell();
  }, [load.status]);

  const change = (name: string, title: string, success: string, send: () => Promise<object>) =>
    submit({
      name,
      confirm: { title, option: 'Confirmer' },
      send,
      success,
      creates: name === 'createFilter',
      refreshes: load.reload,
      onDone: () => {
        isAwaited.current = true;
      },
    });

  return {
    filters,
    hasFailed: load.status === 'failed',
    reload: load.reload,
    createFilter: (form: Filters, name: string) => {
      const question = 'Voulez-vous sauver les paramètres de recherche actuels en tant que nouveau filtre ?';
      return change('createFilter', question, 'Sauvegarde effectuée', () =>
        service.CreateFilter(userId, form, false, name),
      );
    },
    deleteFilter: (filter?: UserSearchFilter) => {
      if (!filter) return showToast(NONE_CHOSEN);
      const question = `Voulez-vous surppimer le filtre ${filter.Name ?? ''} ?`;
      void change('deleteFilter', question, 'Suppression effectuée', () => service.DeleteSearchFilter(filter.Id));
    },
    setAsDefaultFilter: (filter?: UserSearchFilter) => {
      if (!filter) return showToast(NONE_CHOSEN);
      const question = `Le filtre ${filter.Name ?? ''} sera utilisé comme filtre par défaut, confirmez-vous ce choix ?`;
      void change('setAsDefaultFilter', question, 'Mise à jour effectuée', () =>
        service.UpdateDefaultFilter(userId, filter.Id),
      );
    },
  };
}
