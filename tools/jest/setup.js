// Stand-ins for device facilities that a test machine does not have.
jest.mock('@/platform/input/backButton', () => require('./backButton'));
jest.mock('@/platform/lifecycle/presence', () => require('./presence'));
// A string serves as a component: React draws it as a host element of that name, with its props
// there for a test to read.
jest.mock('@/platform/viewers/backgroundVideo', () => ({ BackgroundVideo: 'BackgroundVideo' }));
jest.mock('expo-media-library', () => ({
  getPermissionsAsync: async () => ({ granted: false, status: 'denied' }),
}));
jest.mock('expo-camera', () => require('./camera'));
// Permission is undetermined at first, and asking gives fine accuracy, so code can go all the way
// from the question to a fixed position.
jest.mock('expo-location', () => ({
  Accuracy: { High: 4 },
  getForegroundPermissionsAsync: jest.fn(async () => ({ status: 'undetermined' })),
  requestForegroundPermissionsAsync: jest.fn(async () => ({ android: { accuracy: 'fine' } })),
  getCurrentPositionAsync: jest.fn(async () => ({ coords: { latitude: 59.3293, longitude: 18.0686 } })),
}));
jest.mock('expo-image-manipulator', () => require('./imageManipulator'));
jest.mock('expo-image-picker', () => require('./pickers'));
// The same module as for the image picker; each library finds its own functions in it by name.
jest.mock('expo-document-picker', () => require('./pickers'));
jest.mock('@/platform/system/haptics', () => ({ playHaptic: jest.fn() }));
jest.mock('@/platform/system/sound', () => ({ playOnce: jest.fn(async () => {}) }));
jest.mock('@/platform/system/secureWindow', () => ({ setWindowSecure: jest.fn(async () => {}) }));
jest.mock('@react-native-community/netinfo', () =>
  require('@react-native-community/netinfo/jest/netinfo-mock'),
);
jest.mock('react-native-share', () => ({ open: jest.fn() }));
jest.mock('expo-contacts', () => ({
  Contact: { create: jest.fn() },
  getPermissionsAsync: jest.fn(),
  requestPermissionsAsync: jest.fn(),
}));
jest.mock('expo-video', () => require('./videoPlayer'));
jest.mock('react-native-pdf-renderer', () => 'PdfRendererView');
jest.mock('react-native-webview', () => ({ WebView: 'WebView' }));
jest.mock('expo-notifications', () => require('./pushService'));
// Shares one module instance with `expo-notifications`. That is how a task defined through this
// library is the one that `phone.receive` runs.
jest.mock('expo-task-manager', () => require('./pushService'));
jest.mock('expo-sharing', () => ({
  getSharedPayloads: jest.fn(() => []),
  getResolvedSharedPayloadsAsync: jest.fn(async () => []),
  clearSharedPayloads: jest.fn(),
}));
// The flag makes a default import take the mock's `default` instead of the whole object.
jest.mock('@gorhom/bottom-sheet', () => ({ __esModule: true, ...require('@gorhom/bottom-sheet/mock') }));
jest.mock('react-native-keyboard-controller', () => require('react-native-keyboard-controller/jest'));
// Who follows a scroll view's offset asks for its native tag, and warns if it has none.
jest.mock('react-native/Libraries/Components/ScrollView/ScrollView', () => {
  // The preset's mock is loaded for real and extended, so the rest of its behaviour stays.
  const mock = jest.requireActual('@react-native/jest-preset/jest/mocks/ScrollView');
  mock.default.prototype.getScrollableNode = () => 1;
  return mock;
});
// The preset's text input lacks a method of the real one.
jest.mock('react-native/Libraries/Components/TextInput/TextInput', () => {
  const TextInput = jest.requireActual('@react-native/jest-preset/jest/mocks/TextInput').default;
  // One mock on the prototype serves all text inputs, so its calls do not tell by themselves which
  // field was meant; a test can look at the mock's instances.
  TextInput.prototype.setSelection = jest.fn();
  return { __esModule: true, default: TextInput };
});
