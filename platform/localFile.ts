/** A file on the device, as the camera, the pickers and the image tools give it. */
export interface LocalFile {
  /** `file:` or `content:` on the phone, `blob:` in a browser. */
  uri: string;
  name: string;
  mime: string;
}

/** A picture with its size in pixels, as it is shown: upright. */
export interface LocalImage extends LocalFile {
  width: number;
  height: number;
}
