import { getDocumentAsync } from 'expo-document-picker';
import {
  launchCameraAsync,
  launchImageLibraryAsync,
  type ImagePickerAsset,
  type ImagePickerResult,
  UIImagePickerPreferredAssetRepresentationMode,
} from 'expo-image-picker';
import { Platform } from 'react-native';

import { DOCUMENT_TYPES } from './documentTypes';
import type { FilePicker, PickedPhoto } from './types';

export type { PhotoOptions, PickedFile, PickedPhoto } from './types';

// iOS also offers every image and every text.
const TYPES = Platform.OS === 'ios' ? ['image/*', 'text/*', ...DOCUMENT_TYPES] : DOCUMENT_TYPES;

/** How every JPEG begins, in base64. */
const JPEG_START = '/9j/';

/** The library turns a photo into JPEG but keeps the name and type of the original: they are corrected here. */
function toPhoto({ uri, width, height, fileName, mimeType, fileSize, base64 }: ImagePickerAsset): PickedPhoto {
  const isConverted = base64?.startsWith(JPEG_START) && mimeType !== 'image/jpeg';
  return {
    uri,
    width,
    height,
    fileName: isConverted ? fileName?.replace(/(\.\w+)?$/, '.jpg') : (fileName ?? undefined),
    type: isConverted ? 'image/jpeg' : mimeType,
    fileSize,
    base64: base64 ?? undefined,
  };
}

const toPhotos = ({ assets }: ImagePickerResult): PickedPhoto[] => (assets ?? []).map(toPhoto);

export const filePicker: FilePicker = {
  async pickDocuments({ isMultiple = false, isAnyType = false } = {}) {
    const { assets } = await getDocumentAsync({ type: isAnyType ? '*/*' : TYPES, multiple: isMultiple });
    return (assets ?? []).map(({ uri, name, mimeType, size }) => ({ uri, name, type: mimeType, size }));
  },
  async pickPhotos(options) {
    // An iPhone would give its photos as HEIC files, which most recipients can't open.
    const preferredAssetRepresentationMode = UIImagePickerPreferredAssetRepresentationMode.Compatible;
    // Otherwise the pages of a photographed letter may come in another order than they were chosen in.
    const orderedSelection = options?.allowsMultipleSelection;
    return toPhotos(
      await launchImageLibraryAsync({
        mediaTypes: 'images',
        preferredAssetRepresentationMode,
        orderedSelection,
        ...options,
      }),
    );
  },
  async takePhoto({ base64, quality } = {}) {
    return toPhotos(await launchCameraAsync({ mediaTypes: 'images', base64, quality }));
  },
};
