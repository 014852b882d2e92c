import { showToast } from '@/core/GenericFunctions';
import type { ScreenProps } from '@/core/navigation/routes';
import { getAccount } from '@/core/store/currentAccount';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { ShownError } from '@/core/store/plainAction';
import { readAgain } from '@/core/store/readAgain';
import { loadConversations } from '@/messagerie/boites/inboxActions';
import { keyboard } from '@/platform/keyboard';
import { logFailure } from '@/platform/log';
import { deleteCopy } from '../../offline/patientCopies';
import { reloadChangedPatient, showSavedPatient } from '../../patient/patientActions';
import { readIdentity } from '../../patient/identityValidation.rules';
import { closePatientRecord } from '../../patient/patientVisit';
import { readPatient } from '../../patient/readPatient';
import { type PatientSubmit, usePatientSubmit } from '../../patient/useOpenPatient';
import { AttachmentService } from '../../services/AttachmentService';
import type { Patient } from '../../services/PatientService.types';
import { type EditedPatient, UpdatePatientService } from '../../services/UpdatePatientService';
import { useRights } from '../../user/rights';
import type { EditedIdentity } from './useEditedIdentity';

const CHANGES_LOST =
  'Toutes les modifications effectuées sur ce patient seront perdues. \n\nSouhaitez-vous continuer ?';
const DOCUMENT_LOST = `En confirmant cette action, vous allez supprimer ce document. \n${CHANGES_LOST}`;

const PROOF = ['IsIDCardValidated', 'IDCardType', 'IdentityCardFileKey'] as const;
const NEW_PROOF =
  'La vérification de l’identité du patient vient d’être modifiée. Rien n’a été annulé. Veuillez rouvrir cet écran pour la consulter.';

const service = new UpdatePatientService();

/**
 * The requests of the edit screen. Only the header's check button sends the typed changes; the
 * others change the newest stored patient.
 */
export function useIdentityWrites(
  screen: ScreenProps<'ChangeInformations'>,
  { Id, FullName }: Patient,
  { form, stored, mistake, save }: Pick<EditedIdentity, 'form' | 'stored' | 'mistake' | 'save'>,
) {
  const dispatch = useCommonDispatch();
  const can = useRights();
  const account = useCommonSelector(getAccount);

  const checkRight = () => {
    const canSave = can.file('CanEditPatient') || can.file('CanModifyPatients');
    if (!canSave) showToast('Vous ne pouvez pas sauvegarder de modifications');
    return canSave;
  };
  const update = async (patient: EditedPatient) => (await service.updatePatient(patient, account)).data;
  const readNewest = () => readAgain(() => readPatient(Id));
  const reload = (isDone: boolean) => dispatch(reloadChangedPatient(Id, isDone));
  const show = (patient: Patient | null) => (patient?.Id ? dispatch(showSavedPatient(patient)) : reload(true));
  // Tasks and the inbox name their patient, and the identity document is one of the record's. After a success `show` is
  // called.
  const refreshes = [
    'patientRefresh',
    'taskRefresh',
    'documentRefresh',
    () => void dispatch(loadConversations()),
    (isDone: boolean) => isDone || void reload(false),
  ] as const;

  const validateInfos = (submit: PatientSubmit) => {
    if (!checkRight()) return undefined;
    if (mistake) return showToast(mistake);
    return submit({
      name: 'updatePatient',
      refreshes,
      send: () => save((identity, stored) => update({ ...readIdentity(identity, stored), Id, Sex: identity.Sexe })),
      onDone: show,
      closes: true,
    });
  };
  const { submit, isSubmitting } = usePatientSubmit(screen, { validateInfos });

  const cancelConsent = (ConsentDeletionReason: string) => {
    if (!checkRight()) return;
    void submit({
      name: 'cancelConsent',
      refreshes,
      send: async () =>
        update({ ...(await readNewest()), IsConsenting: false, ConsentRepresentative: '', ConsentDeletionReason }),
      onDone: () => {
        void dispatch(deleteCopy(Id, 'everybody'));
        dispatch(closePatientRecord());
      },
    });
  };

  const cancelIdentityVerification = (keepsProofType: boolean) => {
    keyboard.dismiss();
    if (!checkRight()) return;
    const fileKey = can.file('CanDeletePatientDocument') && form.identity.IdentityCardFileKey;
    const verification = keepsProofType && fileKey ? {} : { IsIDCardValidated: false, IDCardType: '' };
    void submit({
      name: 'cancelIdentityVerification',
      refreshes,
      confirm: { title: fileKey ? DOCUMENT_LOST : CHANGES_LOST, option: 'Confirmer' },
      send: async () => {
        const newest = await readNewest();
        if (PROOF.some((name) => (newest[name] || null) !== (stored[name] || null))) throw new ShownError(NEW_PROOF);
        // The verification is cancelled even if the document can't be deleted.
        if (fileKey) {
          const deletion = new AttachmentService().DeleteAttachment(fileKey, account);
          await deletion.catch(logFailure('DeleteAttachment'));
        }
        return update({ ...newest, ...verification, IdentityCardFileKey: null });
      },
      onDone: show,
      closes: true,
    });
  };

  const cancelDeath = () =>
    void submit({
      name: 'cancelDeath',
      confirm: { title: `Voulez-vous annuler la déclaration de décès de ${FullName ?? ''} ?`, option: 'Confirmer' },
      send: service.cancelPatientDeath,
      refreshes: ['patientRefresh', (isDone) => void reload(isDone)],
    });

  return { cancelConsent, cancelIdentityVerification, cancelDeath, isSubmitting };
}
