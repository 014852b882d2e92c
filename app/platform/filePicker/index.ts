import { getDocumentAsync } from 'expo-document-picker';
import { launchCameraAsync, launchImageLibraryAsync, type ImagePickerResult } from 'expo-image-picker';
import { Platform } from 'react-native';

import { DOCUMENT_TYPES } from './documentTypes';
import type { FilePicker, PickedPhoto } from './types';

export type { PhotoOptions, PickedFile, PickedPhoto } from './types';

// On iOS every image and every text can be chosen, beside the documents made of several parts.
const TYPES = Platform.OS === 'ios' ? ['image/*', 'text/*', ...DOCUMENT_TYPES] : DOCUMENT_TYPES;

const toPhotos = ({ assets }: ImagePickerResult): PickedPhoto[] =>
  (assets ?? []).map(({ uri, width, height, fileName, mimeType, fileSize, base64 }) => ({
    uri,
    width,
    height,
    fileName: fileName ?? undefined,
    type: mimeType,
    fileSize,
    base64: base64 ?? undefined,
  }));

export const filePicker: FilePicker = {
  async pickDocuments({ isMultiple = false, isAnyType = false } = {}) {
    const { assets } = await getDocumentAsync({ type: isAnyType ? '*/*' : TYPES, multiple: isMultiple });
    return (assets ?? []).map(({ uri, name, mimeType, size }) => ({ uri, name, type: mimeType, size }));
  },
  async pickPhotos(options) {
    return toPhotos(await launchImageLibraryAsync({ mediaTypes: 'images', ...options }));
  },
  async takePhoto({ base64, quality } = {}) {
    return toPhotos(await launchCameraAsync({ mediaTypes: 'images', base64, quality }));
  },
};
