/** Stands in for `expo-camera`: allowed, and ready as soon as it is shown. A test fires its events at "CameraView". */
import type { CameraPictureOptions, CameraViewProps } from 'expo-camera';
import { Component } from 'react';
import { View } from 'react-native';
import { bitmapOf, newFile, PICTURE_SIZE } from './imageManipulator';

const allowed = () => jest.fn(async () => ({ granted: true, canAskAgain: true }));

export const Camera = {
  getCameraPermissionsAsync: allowed(),
  getMicrophonePermissionsAsync: allowed(),
  requestMicrophonePermissionsAsync: allowed(),
};

export class CameraView extends Component<CameraViewProps> {
  private finishRecording?: (film: { uri: string }) => void;

  /**
   * Readiness is told once, after mounting, so a test need not fire it.
   */
  componentDidMount() {
    this.props.onCameraReady?.();
  }

  /**
   * With `pictureRef` the caller gets a bitmap that stays in `unreleased` until its `release` is
   * called; without it, the address of a new file with its size, 3000 by 4000.
   */
  async takePictureAsync({ pictureRef }: CameraPictureOptions) {
    return pictureRef ? bitmapOf(PICTURE_SIZE) : { uri: newFile('jpg'), ...PICTURE_SIZE };
  }

  recordAsync() {
    // Stays pending until `stopRecording` calls the resolver kept here.
    return new Promise((resolve) => {
      this.finishRecording = resolve;
    });
  }

  stopRecording() {
    // Without an earlier `recordAsync` there is no resolver, and then no file is made either.
    this.finishRecording?.({ uri: newFile('mp4') });
  }

  render() {
    return <View {...this.props} testID="CameraView" />;
  }
}
