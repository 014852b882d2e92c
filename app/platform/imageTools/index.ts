import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';

import type { ImageTools } from './types';

export type { Jpeg } from './types';

export const imageTools: ImageTools = {
  async toJpeg(uri, width, quality) {
    const picture = await ImageManipulator.manipulate(uri).resize({ width }).renderAsync();
    const saved = await picture.saveAsync({ format: SaveFormat.JPEG, compress: quality, base64: true });
    if (!saved.base64) throw new Error('The device gives no content for the picture.');
    return { ...saved, base64: saved.base64 };
  },
};
