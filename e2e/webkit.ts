import { spawn, spawnSync } from 'node:child_process';
import { writeFileSync } from 'node:fs';
import { test as base, expect } from './fixtures';
import { claimPort } from './homeServer';

export const hasWebKit = spawnSync('which', ['WebKitWebDriver', 'xvfb-run', 'xauth']).status === 0;

/** As the driver takes it, among the letters of a text. */
export const [BACKSPACE, ENTER] = ['\uE003', '\uE007'];

/** The editor's library does other things for an iPhone. */
const IPHONE =
  'Mozilla/5.0 (iPhone; CPU iPhone OS 18_5 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) Version/18.5 Mobile/15E148 Safari/604.1';
const OPTIONS = { 'webkitgtk:browserOptions': { args: ['--automation', `--user-agent=${IPHONE}`] } };

/** The driver's name for the id of an element. */
const ELEMENT = 'element-6066-11e4-a52e-4f735466cecf';
/** A press as long as a person's. The driver's own click leaves no time for what the app draws meanwhile. */
const PRESS = [
  { type: 'pointerDown', button: 0 },
  { type: 'pause', duration: 80 },
  { type: 'pointerUp', button: 0 },
];
/** Where an element is, unless another lies over it. */
const PLACE = `
  const { x, y, width, height } = arguments[0].getBoundingClientRect();
  const isOnTop = arguments[0].contains(document.elementFromPoint(x + width / 2, y + height / 2));
  return isOnTop ? [x, y].join() : '';`;

/** A window of Debian's WebKit, steered through the driver that listens at this address. */
async function openWebKit(driver: string) {
  const call = async (path: string, body?: object) => {
    const method = body ? 'POST' : 'GET';
    const response = await fetch(`${driver}${path}`, { method, body: JSON.stringify(body) });
    const { value } = await response.json();
    if (!response.ok) throw new Error(`${value.error}: ${path} ${JSON.stringify(body)}`);
    return value;
  };
  const untilDone = (act: () => Promise<unknown>) =>
    expect(act).toPass({ intervals: [300], timeout: 20_000 });

  await untilDone(() => call('/status'));
  const { sessionId } = await call('/session', { capabilities: { alwaysMatch: OPTIONS } });
  const session = `/session/${sessionId}`;
  await call(`${session}/window/rect`, { width: 390, height: 844 });

  /** By its text, label or test id. What lies on top comes last in the page. */
  const find = async (name: string) => {
    const value = `(//*[text()="${name}" or @aria-label="${name}" or @placeholder="${name}" or @data-testid="${name}"])[last()]`;
    return call(`${session}/element`, { using: 'xpath', value });
  };
  return {
    open: (url: string) => call(`${session}/url`, { url }),
    back: () => call(`${session}/back`, {}),
    see: (name: string) => untilDone(() => find(name)),
    type: (name: string, text: string) =>
      untilDone(async () => call(`${session}/element/${(await find(name))[ELEMENT]}/value`, { text })),
    /** Once it has come to rest. */
    press: (name: string) => {
      let before: string | undefined;
      return untilDone(async () => {
        const origin = await find(name);
        const last = before;
        before = await call(`${session}/execute/sync`, { script: PLACE, args: [origin] });
        expect(before && before === last).toBe(true);
        const actions = [{ type: 'pointerMove', x: 0, y: 0, origin }, ...PRESS];
        await call(`${session}/actions`, { actions: [{ type: 'pointer', id: 'mouse', actions }] });
      });
    },
    screen: async () => Buffer.from(await call(`${session}/screenshot`), 'base64'),
  };
}

export type WebKit = Awaited<ReturnType<typeof openWebKit>>;

/** The story has the app open in `webkit`, on a screen that nobody sees. */
export const test = base.extend<{ webkit: WebKit }>({
  webkit: async ({ server }, use, testInfo) => {
    const { port, claim } = await claimPort();
    const driver = spawn('xvfb-run', ['-a', 'WebKitWebDriver', `--port=${port}`], {
      detached: true,
      stdio: 'ignore',
      // Without a graphics card, drawing on one is only played by a driver that now and then takes the browser down.
      env: { ...process.env, WEBKIT_SKIA_ENABLE_CPU_RENDERING: '1' },
    });
    try {
      const webkit = await openWebKit(`http://127.0.0.1:${port}`);
      await webkit.open(server.url);
      await use(webkit);
      if (testInfo.status !== testInfo.expectedStatus)
        writeFileSync(testInfo.outputPath('screen.png'), await webkit.screen());
    } finally {
      if (driver.pid) process.kill(-driver.pid);
      claim.close();
    }
  },
});
