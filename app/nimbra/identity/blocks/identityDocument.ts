import { answered } from '@/core/answers';
import { canReadFiles, chooseDocuments, readDocument, takePhoto } from '@/core/files/pickers';
import { showActionSheet } from '@/core/GenericFunctions';
import { type Id, isSameId } from '@/core/ids';
import { plainAction } from '@/core/store/plainAction';
import { openAppSettings } from '@/platform/appSettings';
import { permissions } from '@/platform/permissions';
import { optionImagePickerPatient } from '../../patient/constants';
import { toAttachmentFile } from '../../patient/toAttachmentFile';
import { AttachmentService } from '../../services/AttachmentService';
import type { AttachmentFile } from '../../services/AttachmentService.types';
import { PatientService } from '../../services/PatientService';
import type { DocTypeRight } from '../../user/rights';

const CAMERA_REFUSED =
  "Vous devez autoriser l'application à utiliser la caméra pour pouvoir utiliser cette fonctionnalité. Voulez-vous vous rendre dans les réglages du téléphone ?";

export const chooseIdentityFile = () =>
  plainAction(
    { name: 'chooseIdentityFile', failure: "Une erreur s'est produite lors de l'ouverture de la gallerie." },
    async (dispatch) => {
      const [file] = (await canReadFiles()) ? await chooseDocuments(false) : [];
      const picked = file && (await dispatch(readDocument(file)));
      return picked ? toAttachmentFile(picked) : undefined;
    },
  );

const openSettings = () =>
  plainAction({ name: 'openSettings', failure: 'Les réglages n’ont pas pu être ouverts.' }, () => openAppSettings());

export const takeIdentityPhoto = () =>
  plainAction({ name: 'takeIdentityPhoto', failure: 'Erreur lors de la prise de photo' }, async (dispatch) => {
    if (!(await permissions.askCamera())) {
      showActionSheet('Accéder', CAMERA_REFUSED, () => void dispatch(openSettings()));
      return undefined;
    }
    const [photo] = await takePhoto(optionImagePickerPatient);
    return photo ? toAttachmentFile(photo) : undefined;
  });

/**
 * Loads the category of identity documents with the user's right on it. The right on the open
 * record counts, if it is known.
 */
export async function askIdCardCategory(rightsOnDocTypes: readonly DocTypeRight[] | null) {
  const service = new AttachmentService();
  const category = answered(await service.getCategoriesAttachmentForIdCard()).data;
  const right = rightsOnDocTypes
    ? rightsOnDocTypes.find(({ CategoryId }) => isSameId(CategoryId, category.Id))
    : answered(await service.getCategoriesAttachment()).data.find(({ Key }) => Key === category.Key);
  return { category, canWrite: Boolean(right?.CanWrite) };
}

/** Loads an identity document. Without the right to write, the platform only tells who added it. */
export async function askIdCard(patientId: Id, fileKey: string, isWritable: boolean) {
  const { GetAttachmentLightByPatientIdAndFileKey: whole, GetAttachmentLightInfosByPatientIdAndFileKey: infos } =
    new PatientService();
  return (await (isWritable ? whole : infos)(patientId, fileKey)).data ?? null;
}

/**
 * Uploads an identity document and gives its key. It belongs to no patient until an identity is saved with that key.
 */
export async function uploadIdCard(file: AttachmentFile, proofType: string, categoryId: Id | null | undefined) {
  const answer = await new AttachmentService().CreateAttachment(
    proofType,
    '',
    categoryId,
    null,
    file,
    false,
    false,
    'Public',
    null,
    null,
    false,
    true,
  );
  return answer.data?.FileKey ?? undefined;
}
