import { files } from '../files';
import type { ImageTools } from './types';

export type { Jpeg } from './types';

export const imageTools: ImageTools = {
  async toJpeg(source, width, quality) {
    const picture = await createImageBitmap(await (await fetch(source)).blob());
    const height = Math.round((picture.height * width) / picture.width);
    const canvas = Object.assign(document.createElement('canvas'), { width, height });
    const pen = canvas.getContext('2d');
    if (!pen) throw new Error('The browser gives no canvas.');
    // JPEG has no transparency: without a white ground, transparent parts would turn black.
    pen.fillStyle = 'white';
    pen.fillRect(0, 0, width, height);
    pen.drawImage(picture, 0, 0, width, height);
    picture.close();

    const content = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg', quality));
    if (!content) throw new Error('The browser cannot write the picture.');
    const uri = URL.createObjectURL(content);
    return { uri, width, height, base64: await files.readBase64(uri) };
  },
};
