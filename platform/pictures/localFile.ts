/** A file on the device, as the camera, the pickers and the image tools give it. */
export interface LocalFile {
  /** `file:` or `content:` on the phone, `blob:` or `data:` in a browser. It says nothing of name or type. */
  uri: string;
  name: string;
  mime: string;
  /** In bytes, where the device tells. */
  size?: number;
}

/** The person has chosen a file of another kind than was asked for. */
export class WrongKindError extends Error {}

/** A picture with its size in pixels, as it is shown: upright. */
export interface LocalImage extends LocalFile {
  width: number;
  height: number;
}

export interface LocalVideo extends LocalFile {
  /** In milliseconds, where the device tells. */
  duration?: number;
}
