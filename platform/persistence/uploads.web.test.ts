const mockEntries = new Map<string, unknown>();
jest.mock('idb-keyval', () => ({
  /** As in a private window of WebKit. */
  set: async (key: string, value: { files: [string, unknown][] }) => {
    if (value.files.some(([, content]) => content instanceof Blob)) throw new Error('No Blob is stored');
    mockEntries.set(key, value);
  },
  keys: async () => [...mockEntries.keys()],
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
  expect(await first.readUploads(() => true)).toEqual([['sending', 'by the first']]);
});

test('of several windows that look at once, one takes up what a closed one has left', async () => {
  mockEntries.clear();
  mockEntries.set('left since', { text: 'by a closed window', files: [] });
  const windows = [openWindow(), openWindow(), openWindow()];
  const found = await Promise.all(windows.map((one) => one.readUploads(() => true)));
  expect(found.flat()).toHaveLength(1);
});

test('a photo outlasts its page also where the browser stores no Blob', async () => {
  mockEntries.clear();
  const photo = new Blob(['red'], { type: 'image/png' });
  jest.spyOn(globalThis, 'fetch').mockResolvedValue({ blob: async () => photo } as Response);
  const renew = jest.spyOn(URL, 'createObjectURL').mockReturnValue('blob:new');
  await openWindow().writeUpload('photo', 'blob:old');
  channels.at(-1)?.close();

  expect(await openWindow().readUploads(() => true)).toEqual([['photo', 'blob:new']]);
  const kept = renew.mock.lastCall?.[0] as Blob;
  expect([await kept.text(), kept.type]).toEqual(['red', 'image/png']);
});
