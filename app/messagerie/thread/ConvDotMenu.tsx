import { _isAccessPatientFolder, isNimbra } from '../../core/config/featureSwitchboard';
import { useCommonDispatch, useCommonSelector } from '../../core/store/hooks';
import type { DestinataireConversation } from '../../api/conversation.types';
import type { GlyphName } from '../../ui/icons/Glyph';
import { MenuButton } from '../../ui/menu/MenuButton';
import type { MenuEntry } from '../../ui/menu/MenuEntry';
import { WHITE } from '../../ui/styles/shared';
import type { AnyConversation } from '../inbox/inbox.rules';
import { setEditionSujet } from '../inbox/messagerieSlice';
import { statutEntriesSelector } from '../inbox/statutEntries';
import { leaveConversation } from '../conversation/conversationActions';
import { isStandBySelector } from './loadConversation';
import { openPatientPage } from './screen/openPatientPage';

interface ConvDotMenuProps {
  /** The member in whose box the conversation lies; false where members don't count. */
  participateToThisConversation?: DestinataireConversation | false;
}

const ICONS: Partial<Record<string, (conversation: AnyConversation) => GlyphName>> = {
  MARK_AS_READ_UNREAD: () => 'envelope',
  ADDREMOVE_FAVORITE: () => 'star',
  ADDREMOVE_ATRAITER: () => 'check',
  ARCHIVE_UNARCHIVE: () => 'archive',
  TOGGLE_SOURDINE: ({ mutee }) => (mutee ? 'bell' : 'bell-slash'),
};

/** What can be done with the open conversation. */
export function ConvDotMenu({ participateToThisConversation }: ConvDotMenuProps) {
  const dispatch = useCommonDispatch();
  // Of a conversation that could not be loaded nobody knows the state.
  const conversation = useCommonSelector((state) =>
    isStandBySelector(state) ? null : state.messagerie.selectedConversation,
  );
  const statuts = useCommonSelector(statutEntriesSelector);
  const hasAccess = useCommonSelector(_isAccessPatientFolder);

  const listEntries = (): MenuEntry[] => {
    if (!conversation) return [];
    const { type, patientIppr } = conversation;
    const isMembre = type !== 'EchangePatient' && Boolean(participateToThisConversation);
    return [
      ...statuts.map((entry) => ({
        label: entry.getLabel(conversation),
        icon: ICONS[entry.type]?.(conversation),
        onPress: () => void dispatch(entry.toggle(conversation)),
      })),
      // The other editions show the record in their patient area.
      ...(patientIppr && hasAccess && !isNimbra
        ? [{ label: 'Accéder au dossier', onPress: () => dispatch(openPatientPage(patientIppr)) }]
        : []),
      ...(isMembre
        ? [
            { label: 'Renommer cette conversation', onPress: () => dispatch(setEditionSujet(true)) },
            { label: 'Se retirer de la conversation', onPress: () => void dispatch(leaveConversation(false)) },
          ]
        : []),
    ];
  };
  return <MenuButton label="Actions de la conversation" entries={listEntries()} color={WHITE} />;
}
