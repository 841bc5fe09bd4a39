const mockEntries = new Map<string, unknown>();
jest.mock('idb-keyval', () => ({
  set: async (key: string, value: unknown) => void mockEntries.set(key, value),
  entries: async () => [...mockEntries],
}));
jest.mock('./parts/database.web', () => ({ openStore: () => undefined }));

const channels: BroadcastChannel[] = [];
globalThis.BroadcastChannel = class extends BroadcastChannel {
  constructor(name: string) {
    super(name);
    channels.push(this);
  }
};
afterAll(() => {
  for (const channel of channels) channel.close();
});

/** Each has the module for itself. */
function openWindow() {
  jest.resetModules();
  return require('./uploads.web') as typeof import('./uploads.web');
}

test('a window takes up what a closed one has left, and not what another is still sending', async () => {
  mockEntries.set('left', { text: 'by a closed window', files: [] });
  const [first, second] = [openWindow(), openWindow()];
  await first.writeUpload('sending', 'by the first');
  expect(await second.readUploads(() => true)).toEqual([['left', 'by a closed window']]);
  expect(await first.readUploads(() => true)).toHaveLength(2);
});
