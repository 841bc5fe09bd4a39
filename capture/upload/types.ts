/** A local file that is to be sent. In the browser an address has no ending, so pickers and the camera set all three. */
export type FileDescriptor = { path: string; name?: string; mime?: string };
