/** A local file that is to be sent. In the browser an address has no ending, so pickers and the camera set all three. */
export type FileDescriptor = { path: string; name?: string; mime?: string };

/** A picture from the camera or a picker. `path` is what is sent, perhaps a smaller copy of what `uri` shows. */
export type CapturedImage = FileDescriptor & { uri?: string; width?: number; height?: number; size?: number };
