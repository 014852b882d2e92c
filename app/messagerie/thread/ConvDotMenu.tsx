import { _isAccessPatientFolder, _isShowGroupSection } from '@/core/config/featureSwitchboard';
import { NavigationService } from '@/core/navigation/NavigationService';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import type { DestinataireConversation } from '@/api/conversation.types';
import type { GlyphName } from '@/ui/icons/Glyph';
import { MenuButton } from '@/ui/menu/MenuButton';
import type { MenuEntry } from '@/ui/menu/MenuEntry';
import { WHITE } from '@/ui/styles/shared';
import type { AnyConversation } from '../boites/inbox.rules';
import { setEditionSujet } from '../boites/messagerieSlice';
import { statutEntriesSelector } from '../boites/statutEntries';
import { editerSynthese, leaveConversation } from '../conversation/conversationActions';
import { showPatientRecord } from '../conversation/patientFileActions';
import { isStandBySelector } from '../conversation/loadConversation';
import { keepUnread } from '../conversation/opening';

interface ConvDotMenuProps {
  /** The member in whose inbox the conversation lies; false for conversations without members. */
  participateToThisConversation?: DestinataireConversation | false;
}

const ICONS: Partial<Record<string, (conversation: AnyConversation) => GlyphName>> = {
  MARK_AS_READ_UNREAD: () => 'envelope',
  ADDREMOVE_FAVORITE: () => 'star',
  ADDREMOVE_ATRAITER: () => 'check',
  ARCHIVE_UNARCHIVE: () => 'archive',
  TOGGLE_SOURDINE: ({ mutee }) => (mutee ? 'bell' : 'bell-slash'),
};

function createGroup(membres: DestinataireConversation[]): void {
  const userGroupMemberIds = membres.flatMap(({ idTechPs }) => idTechPs ?? []);
  NavigationService.push({ name: 'UserGroupEdit', params: { userGroupMemberIds, returnToMessagerie: true } });
}

/** The menu with the actions on the open conversation. */
export function ConvDotMenu({ participateToThisConversation }: ConvDotMenuProps) {
  const dispatch = useCommonDispatch();
  // If the conversation couldn't be loaded, its state isn't known and the menu has no entries.
  const conversation = useCommonSelector((state) =>
    isStandBySelector(state) ? null : state.messagerie.selectedConversation,
  );
  const statuts = useCommonSelector(statutEntriesSelector);
  const hasAccess = useCommonSelector(_isAccessPatientFolder);
  const hasGroups = useCommonSelector(_isShowGroupSection);

  const listEntries = (): MenuEntry[] => {
    if (!conversation) return [];
    const { type, patientIppr, listeDestinataires } = conversation;
    const isMembre = type !== 'EchangePatient' && Boolean(participateToThisConversation);
    return [
      ...statuts.map((entry) => ({
        label: entry.getLabel(conversation),
        icon: ICONS[entry.type]?.(conversation),
        onPress: () => {
          if (entry.type === 'MARK_AS_READ_UNREAD') keepUnread(Boolean(conversation.estLue));
          void dispatch(entry.toggle(conversation));
        },
      })),
      ...(isMembre
        ? [{ label: 'Éditer la synthèse de la conversation', onPress: () => dispatch(editerSynthese()) }]
        : []),
      ...(patientIppr && hasAccess
        ? [{ label: 'Accéder au dossier', onPress: () => dispatch(showPatientRecord(patientIppr, 'Conversation')) }]
        : []),
      ...(isMembre
        ? [
            { label: 'Renommer cette conversation', onPress: () => dispatch(setEditionSujet(true)) },
            { label: 'Se retirer de la conversation', onPress: () => void dispatch(leaveConversation(false)) },
          ]
        : []),
      ...(hasGroups
        ? [
            {
              label: 'Créer un groupe de favoris à partir de cette conversation',
              onPress: () => createGroup(listeDestinataires ?? []),
            },
          ]
        : []),
    ];
  };
  return <MenuButton label="Actions de la conversation" entries={listEntries()} color={WHITE} />;
}
