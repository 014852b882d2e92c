import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';

import { serverMessageOr } from '@/core/answers';
import { COLORS } from '@/core/config/colors';
import { FilterDatePatientSlash } from '@/core/dates';
import { type Id, isSameId } from '@/core/ids';
import { getAccount } from '@/core/store/currentAccount';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { visitAccount } from '@/core/store/visitAccount';
import { IconButton } from '@/ui/buttons/IconButton';
import { RetryNotice } from '@/ui/load/RetryNotice';
import { useLoad } from '@/ui/load/useLoad';
import { BLACK, fill, row, WHITE } from '@/ui/styles/shared';
import { useSubmit } from '@/ui/submit/useSubmit';
import { DocumentHelper, getOpeningKey } from '../../files/DocumentHelper';
import { identityDocumentDeleted } from '../../patient/patientSlice';
import { AttachmentService } from '../../services/AttachmentService';
import type { AttachmentFile } from '../../services/AttachmentService.types';
import type { IdentityDocument } from '../../services/CreatePatientService.types';
import { getRightsOnDocTypes, useRights } from '../../user/rights';
import { ButtonRow } from './formParts';
import { askIdCard, askIdCardCategory, chooseIdentityFile, takeIdentityPhoto, uploadIdCard } from './identityDocument';
import type { IdentityForm } from './identityForm.rules';

export interface ExistingPatient {
  id: Id;
  removeFileAndSave: () => void;
}

interface AddPIDProps {
  form: Pick<IdentityForm, 'identity' | 'change'>;
  /**
   * Missing while the patient is being created: the rights in the open record, which is another
   * patient's, then don't count.
   */
  existing?: ExistingPatient;
}

const describeAuthor = ({ CreatorFirstName, CreatorLastName, CreationDate }: IdentityDocument) =>
  [CreatorFirstName, CreatorLastName, CreationDate && `le ${FilterDatePatientSlash(CreationDate)}`]
    .filter(Boolean)
    .join(' ');

/** Adds or shows the document that proves an identity. The form keeps its key and sends it with the identity. */
export function AddPIDComponent({ form: { identity, change }, existing }: AddPIDProps) {
  const dispatch = useCommonDispatch();
  const can = useRights();
  const account = useCommonSelector(getAccount);
  const rightsOnDocTypes = useCommonSelector(getRightsOnDocTypes);
  // The screen sends one thing at a time: while the document is uploaded, the form can't be sent.
  const { submit, isSubmitting } = useSubmit();
  const { IDCardType: proofType, IdentityCardFileKey: fileKey, documentFetched: picked } = identity;
  const canSee = !existing || can.file('CanSeePatientDocument');
  const storedKey = picked ? null : fileKey;

  const load = useLoad({
    name: 'loadIdentityDocument',
    subject: storedKey,
    isEnabled: canSee,
    ask: async () => {
      const { category, canWrite } = await askIdCardCategory(existing ? rightsOnDocTypes : null);
      const isWritable = canWrite || Boolean(category.CanWrite);
      return {
        category,
        canWrite,
        stored: existing && storedKey ? await askIdCard(existing.id, storedKey, isWritable) : null,
      };
    },
  });

  if (!canSee || !proofType) return null;
  if (!load.value && (load.status === 'failed' || load.isOffline)) {
    return <RetryNotice text="La pièce d’identité n’a pas pu être chargée." onRetry={load.reload} />;
  }
  if (!load.value || isSubmitting) return <ActivityIndicator color={COLORS.PRIMARY_COLOR} />;
  const { category, canWrite, stored } = load.value;

  const upload = (file: AttachmentFile) => {
    change({ documentFetched: file });
    void submit({
      name: 'uploadIdentityDocument',
      send: () => uploadIdCard(file, proofType, category.Id ?? category.Key),
      failure: serverMessageOr('Le document n’a pas pu être envoyé.'),
      onDone: (IdentityCardFileKey) => change({ IdentityCardFileKey }),
    });
  };
  const pick = async (source: typeof chooseIdentityFile) => {
    const author = visitAccount();
    const outcome = await dispatch(source());
    if (outcome.ok && outcome.value && author.isCurrent()) upload(outcome.value);
  };
  const remove = () =>
    void submit({
      name: 'deleteIdentityDocument',
      confirm: { title: 'Souhaitez-vous supprimer ce document ?', option: 'Confirmer' },
      send: () => new AttachmentService().DeleteAttachment(fileKey),
      success: 'Le document a bien été supprimé',
      failure: serverMessageOr('Le document n’a pas pu être supprimé. Veuillez réessayer.'),
      onDone: () => void (fileKey && dispatch(identityDocumentDeleted(fileKey))),
    });

  if (!fileKey) {
    if (!canWrite) return null;
    return (
      <>
        {picked && <RetryNotice text={`Fichier non envoyé : ${picked.name}`} onRetry={() => upload(picked)} />}
        <ButtonRow
          buttons={[
            { label: 'Choisir un fichier', icon: 'upload', onPress: () => void pick(chooseIdentityFile) },
            { label: 'Prendre une photo', icon: 'camera', onPress: () => void pick(takeIdentityPhoto) },
          ]}
        />
      </>
    );
  }

  const document: IdentityDocument | null = picked ?? stored;
  if (!document) return null;
  const author = describeAuthor(document);
  const sentOn = document.Metadata?.find((entry) => entry.Code === 'synchroDate')?.Value;
  if (sentOn) return <Band text={`Associé par ${author}.\nTransmis au SRIR le ${FilterDatePatientSlash(sentOn)}.`} />;
  if (!canWrite) return <Band text={`Un document a été associé par ${author}`} />;

  const creator = document.creator?.CreatorId ?? document.CreatorId;
  return (
    <>
      {creator && !isSameId(creator, account) ? <Band text={`Document associé par ${author}`} /> : null}
      <View style={styles.file}>
        <Text style={styles.name}>Fichier : {document.name ?? document.FileName}</Text>
        <IconButton
          label="Ouvrir le document"
          name="eye"
          color={COLORS.PRIMARY_COLOR}
          opening={getOpeningKey(document)}
          onPress={() => void new DocumentHelper().openDocument(document, dispatch)}
        />
        {(!existing || can.file('CanDeletePatientDocument')) && (
          <IconButton
            label="Supprimer le document"
            name="trash"
            color={COLORS.DANGER_COLOR}
            onPress={existing?.removeFileAndSave ?? remove}
          />
        )}
      </View>
    </>
  );
}

function Band({ text }: { text: string }) {
  return <Text style={styles.band}>{text}</Text>;
}

const styles = StyleSheet.create({
  band: { margin: 10, padding: 10, borderRadius: 5, color: WHITE, backgroundColor: COLORS.DANGER_COLOR },
  file: { ...row, alignItems: 'center', marginLeft: 10 },
  name: { ...fill, color: BLACK },
});
