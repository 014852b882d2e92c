import { StyleSheet, Text, View } from 'react-native';

import { choosePhotos, DOCUMENT_TOO_LARGE, isTooLargeToPick, type PhotoSource } from '@/core/files/pickers';
import { useCommonDispatch } from '@/core/store/hooks';
import { plainAction, ShownError } from '@/core/store/plainAction';
import { files } from '@/platform/files';
import { WideButton } from '@/ui/buttons/WideButton';
import { TEXT_GREY } from '@/ui/styles/shared';
import { FileService } from '../files/FileService';
import { optionImagePickerPatient } from '../patient/constants';
import { toAttachmentFile } from '../patient/toAttachmentFile';
import type { AttachmentFile } from '../services/AttachmentService.types';
import { hasPhotoLibraryButton } from './hasPhotoLibraryButton';

const failure = 'Une erreur est survenue lors de la lecture du fichier';

async function readPhoto(source: PhotoSource): Promise<AttachmentFile | undefined> {
  const [photo] = await choosePhotos(source, optionImagePickerPatient);
  if (!photo) return undefined;
  const data = photo.base64 ?? (await files.readBase64(photo.uri));
  if (isTooLargeToPick(data.length * 0.75)) throw new ShownError(DOCUMENT_TOO_LARGE);
  return toAttachmentFile({ ...photo, name: photo.fileName, base64: data });
}

/** The buttons that choose a file of the device. `onDocLoaded` isn't called when the choice is cancelled or refused. */
export function FileButtons({ onDocLoaded }: { onDocLoaded: (file: AttachmentFile) => void }) {
  const dispatch = useCommonDispatch();

  const pickFile = () =>
    dispatch(
      plainAction({ name: 'openFilePicker', failure }, () =>
        new FileService().addFile(({ base64, ...file }) => onDocLoaded({ ...file, data: base64 }), dispatch),
      ),
    );
  const pickPhoto = (source: PhotoSource) =>
    dispatch(
      plainAction({ name: 'openPhotoPicker', failure }, async () => {
        const photo = await readPhoto(source);
        if (photo) onDocLoaded(photo);
      }),
    );

  const or = <Text style={styles.or}>Ou</Text>;
  return (
    <View style={styles.buttons}>
      {hasPhotoLibraryButton && (
        <WideButton icon="image" text="Choisir une image sur mon téléphone" onPress={() => pickPhoto('library')} />
      )}
      {hasPhotoLibraryButton && or}
      <WideButton icon="file" text="Choisir un fichier sur mon téléphone" onPress={pickFile} />
      {or}
      <WideButton icon="camera" text="Prendre une photo" onPress={() => pickPhoto('camera')} />
    </View>
  );
}

const styles = StyleSheet.create({ buttons: { gap: 4 }, or: { textAlign: 'center', color: TEXT_GREY } });
