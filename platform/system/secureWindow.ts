import { allowScreenCaptureAsync, preventScreenCaptureAsync } from 'expo-screen-capture';

/** A secure window is blank in screenshots and in the app switcher. It lasts no longer than the window. */
export const setWindowSecure = (secure: boolean): Promise<void> =>
  secure ? preventScreenCaptureAsync() : allowScreenCaptureAsync();
