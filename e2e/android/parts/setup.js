const { readdirSync } = require('node:fs');
const { join } = require('node:path');

// The unit tests' stand-ins for packages stay. Those for our own files go: here the phone's files run.
for (const file of readdirSync(join(__dirname, '../../../platform'), { recursive: true })) {
  const [, name] = /^(\w+\/\w+)\.tsx?$/.exec(file) ?? [];
  if (name) jest.unmock(`@/platform/${name}`);
}

jest.mock('expo-audio', () => ({
  setAudioModeAsync: async () => {},
  createAudioPlayer: () => ({ addListener() {}, play() {} }),
}));
// The preset's own never call a listener. These talk to `system.tsx`.
jest.unmock('react-native/Libraries/AppState/AppState');
jest.unmock('react-native/Libraries/Linking/Linking');

// Answers and timers reach React when they come, as on a phone, and not inside `act`.
globalThis.IS_REACT_ACT_ENVIRONMENT = false;

// The preset's stand-in reaches no server, and the home server is asked before there is a phone.
const { fetch } = require('node:vm').runInThisContext('globalThis');
Object.defineProperty(globalThis, 'fetch', { value: fetch, configurable: true, writable: true });
