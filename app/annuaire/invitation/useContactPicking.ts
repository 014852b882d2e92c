import { useRef } from 'react';

import { _isInvitationSMS } from '@/core/config/featureSwitchboard';
import { showActionSheet } from '@/core/GenericFunctions';
import { textMatch } from '@/core/helpers/textMatch';
import { useCommonDispatch } from '@/core/store/hooks';
import { plainAction } from '@/core/store/plainAction';
import { useVisit } from '@/core/useVisit';
import { openAppSettings } from '@/platform/appSettings';
import { contacts } from '@/platform/contacts';
import { readText, type SearchCriteria } from '@/ui/list/criterias';
import { openSelectableList } from '@/ui/list/openSelectableList';
import { type ContactItem, getContactItems } from './invitation.rules';

const REFUSED =
  "Vous devez autoriser l'application à accéder à vos contacts pour pouvoir utiliser cette fonctionnalité. Voulez-vous vous rendre dans les réglages du téléphone ?";

/** Gives the action of the contacts button. The address book is read once per screen. */
export function useContactPicking(onChosen: (item: ContactItem) => void): () => void {
  const dispatch = useCommonDispatch();
  const visit = useVisit();
  const known = useRef<ContactItem[]>([]);

  const readItems = async () => {
    if (!(await contacts.askPermission())) return undefined;
    if (known.current.length === 0) known.current = getContactItems(await contacts.getAll(), _isInvitationSMS());
    return known.current;
  };

  const pick = async () => {
    const answer = await visit.ask('contacts', readItems());
    if (!answer) return;
    const items = answer.value;
    if (!items) {
      showActionSheet('Accéder', REFUSED, () => void dispatch(plainAction({ name: 'openSettings' }, openAppSettings)));
      return;
    }
    openSelectableList({
      listToDisplay: items,
      search: true,
      searchCriterias: [{ type: 'input', placeholder: 'Nom du contact' }],
      searchFunction: (criteria: SearchCriteria) =>
        items.filter((item) => textMatch(item, readText(criteria), 'Label')),
      validateFunction: ([item]) => onChosen(item),
    });
  };

  return () => void dispatch(plainAction({ name: 'pickContact' }, pick));
}
