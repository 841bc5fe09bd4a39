import { act } from '@testing-library/react-native';
import { DeviceEventEmitter } from 'react-native';

const tell = (event: string, height: number) =>
  act(() => {
    DeviceEventEmitter.emit(event, {
      endCoordinates: { height, width: 390, screenX: 0, screenY: 844 - height },
    });
  });

/** What Android tells of its keyboard. As there, the focus stays where it is. */
export const showKeyboard = (height = 300) => tell('keyboardDidShow', height);
export const hideKeyboard = () => tell('keyboardDidHide', 0);
