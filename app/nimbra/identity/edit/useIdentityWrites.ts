import { showToast } from '@/core/GenericFunctions';
import type { ScreenProps } from '@/core/navigation/routes';
import { setPatientRefresh } from '@/core/store/eventSlice';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { keyboard } from '@/platform/keyboard';
import { reloadOpenPatient, SAVED_BUT_NOT_READ } from '../../patient/patientActions';
import { setPatientData } from '../../patient/patientSlice';
import { closePatientRecord } from '../../patient/patientVisit';
import { type PatientSubmit, usePatientSubmit } from '../../patient/useOpenPatient';
import { AttachmentService } from '../../services/AttachmentService';
import type { Patient } from '../../services/PatientService.types';
import { type EditedPatient, UpdatePatientService } from '../../services/UpdatePatientService';
import { useRights } from '../../user/rights';

const CHANGES_LOST =
  'Toutes les modifications effectuées sur ce patient seront perdues. \n\nSouhaitez-vous continuer ?';
const DOCUMENT_LOST = `En confirmant cette action, vous allez supprimer ce document. \n${CHANGES_LOST}`;

const service = new UpdatePatientService();

/**
 * The requests of the edit screen. Only the header's check button sends the typed changes; the
 * others send the stored patient.
 */
export function useIdentityWrites(
  screen: ScreenProps<'ChangeInformations'>,
  stored: Patient,
  edited: EditedPatient,
  isValid: boolean,
) {
  const dispatch = useCommonDispatch();
  const can = useRights();
  const account = useCommonSelector(({ userConnectionInfos }) => userConnectionInfos.idTechPsIdentifie);

  const checkRight = () => {
    const canSave = can.file('CanEditPatient') || can.file('CanModifyPatients');
    if (!canSave) showToast('Vous ne pouvez pas sauvegarder de modifications');
    return canSave;
  };
  const update = async (patient: EditedPatient) => {
    const { data } = await service.updatePatient(patient, account);
    dispatch(setPatientRefresh(true));
    return data;
  };
  const reload = () => dispatch(reloadOpenPatient(stored.Id, SAVED_BUT_NOT_READ));
  const show = (patient: Patient | null) => (patient?.Id ? dispatch(setPatientData(patient)) : reload());

  const validateInfos = (submit: PatientSubmit) => {
    if (!checkRight()) return undefined;
    if (!isValid) return showToast('Veuillez vérifier que tous les champs requis sont correctement remplis');
    return submit({ name: 'updatePatient', send: () => update(edited), onDone: show, closes: true });
  };
  const { submit, isSubmitting } = usePatientSubmit(screen, { validateInfos });

  const cancelConsent = (ConsentDeletionReason: string) => {
    if (!checkRight()) return;
    void submit({
      name: 'cancelConsent',
      send: () => update({ ...stored, IsConsenting: false, ConsentRepresentative: '', ConsentDeletionReason }),
      onDone: () => dispatch(closePatientRecord()),
    });
  };

  const cancelIdentityVerification = (keepsProofType: boolean) => {
    keyboard.dismiss();
    if (!checkRight()) return;
    const fileKey = can.file('CanDeletePatientDocument') && edited.IdentityCardFileKey;
    const verification = keepsProofType && fileKey ? {} : { IsIDCardValidated: false, IDCardType: '' };
    void submit({
      name: 'cancelIdentityVerification',
      confirm: { title: fileKey ? DOCUMENT_LOST : CHANGES_LOST, option: 'Confirmer' },
      send: async () => {
        // If the document can't be deleted, the verification is cancelled all the same.
        if (fileKey) await new AttachmentService().DeleteAttachment(fileKey, account);
        return update({ ...stored, ...verification, IdentityCardFileKey: null });
      },
      onDone: show,
      closes: true,
    });
  };

  const cancelDeath = () => void submit({ name: 'cancelDeath', send: service.cancelPatientDeath, onDone: reload });

  return { cancelConsent, cancelIdentityVerification, cancelDeath, isSubmitting };
}
