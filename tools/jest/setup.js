// Stand-ins for device facilities that a test machine does not have.
jest.mock('@/platform/backButton', () => require('./backButton'));
jest.mock('expo-media-library', () => ({}));
jest.mock('@/platform/haptics', () => ({ playHaptic: jest.fn() }));
