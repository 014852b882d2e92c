import { useCallback, useEffect, useRef, useState } from 'react';

import { serverMessageOr } from '@/core/answers';
import { showToast } from '@/core/GenericFunctions';
import { useCommonDispatch } from '@/core/store/hooks';
import { transfererMSSDocumentFromNimbra } from '@/messagerie/envoi/reponseActions';
import { FileService } from '../files/FileService';
import { useOpenPatient, usePatientSubmit } from '../patient/useOpenPatient';
import { AttachmentService } from '../services/AttachmentService';
import type { Attachment } from '../services/AttachmentService.types';
import { getMailSubject, type SendOption } from './document.rules';
import { createSendCopies, type SendCopies } from './sendCopies';

const MOST_IN_A_MAIL = 5;
const NONE: ReadonlySet<number> = new Set();

/**
 * Selects documents and sends them. The selection and the downloaded files are kept as long as `view` stays the same.
 */
export function useSendMode(displayed: readonly Attachment[], view: object) {
  const dispatch = useCommonDispatch();
  const patient = useOpenPatient();
  const { submit } = usePatientSubmit();
  const [sendOption, setSendOption] = useState<SendOption | null>(null);
  const [choice, setChoice] = useState({ view, ids: NONE });
  const copies = useRef<SendCopies>(null);

  useEffect(() => {
    const current = createSendCopies();
    copies.current = current;
    return current.end;
  }, [view]);

  const selectedIds = choice.view === view ? choice.ids : NONE;
  const selected = displayed.filter(({ Id }) => selectedIds.has(Id));
  const choose = (ids: number[]) => setChoice({ view, ids: new Set(ids) });
  const resetSelectedDocuments = () => choose([]);
  const startSendWithFabButton = (option: SendOption) => {
    resetSelectedDocuments();
    setSendOption(option);
  };
  const leaveSendMode = () => {
    resetSelectedDocuments();
    setSendOption(null);
  };

  const addToMail = (doc: Attachment, kept: SendCopies) => {
    const select = () => choose([...selectedIds, doc.Id]);
    if (kept.has(doc.Id)) return select();
    void submit({
      name: 'getSendCopy',
      failure: 'Une erreur est survenue en ajoutant ce document',
      send: async () => {
        // `getTempUri` has already shown its own failure.
        const copy = await new FileService().getTempUri(doc, dispatch);
        if (copy)
          kept.keep(doc.Id, { uri: copy.uri, name: doc.FileName ?? undefined, type: doc.MimeType ?? copy.type });
        return Boolean(copy);
      },
      onDone: (hasCopy) => hasCopy && select(),
    });
  };

  const press = (doc: Attachment) => {
    if (sendOption === 'DMP') choose([doc.Id]);
    else if (selectedIds.has(doc.Id)) choose([...selectedIds].filter((id) => id !== doc.Id));
    else if (selectedIds.size >= MOST_IN_A_MAIL) showToast('Vous ne pouvez sélectionner que 5 documents');
    else if (copies.current) addToMail(doc, copies.current);
  };
  // Every card gets this function: a new one after each tick would render all of them again.
  const lastPress = useRef(press);
  useEffect(() => {
    lastPress.current = press;
  });
  const selectDoc = useCallback((doc: Attachment) => lastPress.current(doc), []);

  const sendToDmp = () =>
    submit({
      name: `sendToDmp ${selected[0].Id}`,
      creates: true,
      send: (patientId) => new AttachmentService().SendDocumentToDMP(patientId, selected[0].Id),
      success: 'Le document a bien été transmis au DMP',
      failure: serverMessageOr('Le document n’a pas pu être transmis au DMP. Veuillez réessayer.'),
      onDone: leaveSendMode,
    });

  const startMssWithDocs = async () => {
    const kept = copies.current;
    if (!patient || !kept) return;
    const documents = kept.give(selected.map(({ Id }) => Id));
    const objet = getMailSubject(selected, patient);
    if (await dispatch(transfererMSSDocumentFromNimbra({ objet, documents }))) leaveSendMode();
  };

  const sendDocument = () => {
    if (selected.length === 0) return;
    if (sendOption === 'DMP') void sendToDmp();
    else void startMssWithDocs();
  };

  return { sendOption, selectedIds, startSendWithFabButton, leaveSendMode, selectDoc, sendDocument };
}
