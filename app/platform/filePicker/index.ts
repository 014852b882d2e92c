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

// On iOS every image and every text can be chosen, beside the documents made of several parts.
const TYPES = Platform.OS === 'ios' ? ['image/*', 'text/*', ...DOCUMENT_TYPES] : DOCUMENT_TYPES;

/** How every JPEG begins, in base64. */
const JPEG_START = '/9j/';

/** The library turns the content into JPEG, yet gives the name and type of the original. */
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
    // An iPhone would hand over its HEIC files, which most readers of a message can't open.
    const preferredAssetRepresentationMode = UIImagePickerPreferredAssetRepresentationMode.Compatible;
    return toPhotos(
      await launchImageLibraryAsync({ mediaTypes: 'images', preferredAssetRepresentationMode, ...options }),
    );
  },
  async takePhoto({ base64, quality } = {}) {
    return toPhotos(await launchCameraAsync({ mediaTypes: 'images', base64, quality }));
  },
};
