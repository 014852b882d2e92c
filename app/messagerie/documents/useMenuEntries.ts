import type { ConversationDocument, ConversationLight } from '@/api/conversation.types';
import {
  _isAccessPatientFolder,
  _isCourrier,
  _isEnableRemoveImportantQuestion,
} from '@/core/config/featureSwitchboard';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { createAppSelector, getConfigurationFrontSelector, getFeaturesSelector } from '@/core/store/selectors';
import type { AppThunk } from '@/core/store/storeReference';
import type { MenuEntry } from '@/ui/menu/MenuEntry';
import { type AnyConversation, isImportant, isQuestion } from '../boites/inbox.rules';
import { changeStatutImportantConversation, changeStatutQuestionConversation } from '../boites/statutActions';
import { statutEntriesSelector } from '../boites/statutEntries';
import { setMenuOpened } from '../conversation/conversationSlice';
import { showPatientOfRow } from '../conversation/patientFileActions';
import {
  repondreACourrierWithMSS,
  sendDocumentToLogicielMetier,
  sendDocumentToPatientFolder,
  transfererDocument,
} from '../envoi/reponseActions';

const answer = (doc: ConversationDocument, light: ConversationLight) => {
  const date = doc.date ? ' daté du {document_date}' : '';
  return repondreACourrierWithMSS({ messageResponse: `En réponse au document {document_libelle}${date}`, doc, light });
};

const offersSelector = createAppSelector(
  [getConfigurationFrontSelector, statutEntriesSelector, getFeaturesSelector],
  (front, statuts) => ({
    statuts,
    hasMarkers: _isEnableRemoveImportantQuestion(),
    hasRecord: _isAccessPatientFolder(),
    // Where letters are switched off, no box would show this one.
    hasForward: _isCourrier() && front?.boites?.items?.courrier,
    hasLogicielMetier: front?.workflows?.courrierShareOptions?.logicielMetier?.showCheckbox,
    hasPatientFolder: front?.documents?.shareToPatientFolder?.showButton,
  }),
);

type Entry = Omit<MenuEntry, 'onPress'> & { run: (conversation: AnyConversation) => AppThunk<unknown> };

/** The entries in the order of the menu. Without a row, the menu belongs to the open conversation. */
function listEntries(
  offers: ReturnType<typeof offersSelector>,
  row: ConversationLight | undefined,
  doc: ConversationDocument | undefined,
): Entry[] {
  const markers = offers.hasMarkers ? row?.indicateursNonLu : null;
  const sourdine = offers.statuts.find(({ type }) => type === 'TOGGLE_SOURDINE');
  const statuts = offers.statuts.filter((statut) => statut !== sourdine);
  const send = (label: string, start: typeof transfererDocument): Entry | undefined =>
    doc && { label, run: (conversation) => start({ conversation, doc }) };
  const entries: (Entry | false | '' | null | undefined)[] = [
    ...statuts.map(({ getLabel, toggle }) => row && { label: getLabel(row), run: toggle }),
    isImportant(markers) && { label: 'Retirer marqueur important', run: changeStatutImportantConversation },
    isQuestion(markers) && { label: 'Marquer comme répondu', run: changeStatutQuestionConversation },
    row && sourdine && { label: sourdine.getLabel(row), icon: row.mutee ? 'bell' : 'bell-slash', run: sourdine.toggle },
    offers.hasForward && send('Transférer à…', transfererDocument),
    row && doc && { label: 'Répondre', run: () => answer(doc, row) },
    offers.hasRecord && row?.patientIppr && { label: 'Accéder au dossier', run: () => showPatientOfRow(row) },
    !row &&
      offers.hasLogicielMetier &&
      send('Envoyer une copie dans mon logiciel métier', sendDocumentToLogicielMetier),
    offers.hasPatientFolder && send('Envoyer une copie vers mon dossier patient', sendDocumentToPatientFolder),
  ];
  return entries.filter((entry) => !!entry);
}

const choose =
  ({ run }: Entry, row: ConversationLight | undefined): AppThunk =>
  (dispatch, getState) => {
    const conversation = row ?? getState().messagerie.selectedConversation;
    // A message's menu shows a copy of it with the same document: the menu closes first.
    if (getState().conversation.menuOpened) dispatch(setMenuOpened(false));
    if (conversation) dispatch(run(conversation));
  };

/** The actions for a row of the inbox, for one of its documents, or for a document of the open conversation. */
export function useMenuEntries(row: ConversationLight | undefined, doc?: ConversationDocument): MenuEntry[] {
  const dispatch = useCommonDispatch();
  const offers = useCommonSelector(offersSelector);
  return listEntries(offers, row, doc).map((entry) => ({
    label: entry.label,
    icon: entry.icon,
    onPress: () => dispatch(choose(entry, row)),
  }));
}
