export interface Jpeg {
  uri: string;
  width: number;
  height: number;
  base64: string;
}

export interface ImageTools {
  /** Makes a JPEG copy of a picture with that width and the same proportions; `quality` goes from 0 to 1. */
  toJpeg(uri: string, width: number, quality: number): Promise<Jpeg>;
}
