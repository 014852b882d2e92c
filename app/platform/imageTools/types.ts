export interface Jpeg {
  uri: string;
  width: number;
  height: number;
  base64: string;
}

export interface ImageTools {
  /** A copy of a picture at that width, its proportions kept; `quality` goes from 0 to 1. */
  toJpeg(uri: string, width: number, quality: number): Promise<Jpeg>;
}
