import { _isMuteAvailable } from '@/core/config/featureSwitchboard';
import { createAppSelector, getFeaturesSelector } from '@/core/store/selectors';
import type { AnyConversation } from './inbox.rules';
import {
  changeStatutArchiverConversation,
  changeStatutATraiterConversation,
  changeStatutFavorisConversation,
  changeStatutMutedConversation,
  marquerCommeLuNonLu,
} from './statutActions';

/** A menu entry that switches one status of a conversation. */
interface StatutEntry {
  type: string;
  getLabel: (conversation: AnyConversation) => string;
  /** The action to dispatch. */
  toggle: (conversation: AnyConversation) => ReturnType<typeof marquerCommeLuNonLu>;
}

const ENTRIES: StatutEntry[] = [
  {
    type: 'MARK_AS_READ_UNREAD',
    getLabel: ({ estLue }) => `Marquer comme ${estLue ? 'non lu' : 'lu'}`,
    toggle: (conversation) => marquerCommeLuNonLu(conversation, !conversation.estLue),
  },
  {
    type: 'ADDREMOVE_FAVORITE',
    getLabel: ({ favorite }) => `${favorite ? 'Retirer des' : 'Ajouter aux'} favoris`,
    toggle: (conversation) => changeStatutFavorisConversation(conversation, !conversation.favorite),
  },
  {
    type: 'ADDREMOVE_ATRAITER',
    getLabel: ({ aTraiter }) => (aTraiter ? 'Marquer comme traité' : 'Ajouter aux messages à traiter'),
    toggle: (conversation) => changeStatutATraiterConversation(conversation, !conversation.aTraiter),
  },
  {
    type: 'ARCHIVE_UNARCHIVE',
    getLabel: ({ archivee }) => (archivee ? 'Replacer dans la boîte de réception' : 'Archiver'),
    toggle: (conversation) => changeStatutArchiverConversation(conversation, !conversation.archivee),
  },
  {
    type: 'TOGGLE_SOURDINE',
    getLabel: ({ mutee }) => (mutee ? 'Activer les notifications' : 'Désactiver les notifications'),
    toggle: (conversation) => changeStatutMutedConversation(conversation, !conversation.mutee),
  },
];

/** The entries that the switches allow, in the order of the menus. */
export const statutEntriesSelector = createAppSelector([getFeaturesSelector], () =>
  ENTRIES.filter(({ type }) => type !== 'TOGGLE_SOURDINE' || _isMuteAvailable()),
);
