import type { ReactTestInstance as Element } from 'react-test-renderer';
import type { RouteArguments, ScreenName } from '@/core/navigation/types';
import { HomeServer } from '../homeServer';
import { makeHome, makePerson, PASSWORD, type Person } from '../seed';
import { Run } from './parts/run';
import { touchTarget } from './parts/views';

/** A text that is shown, a label that is spoken, or a field's placeholder. A string must match whole. */
type Name = string | RegExp;
/** For where several have one name: their role, and which of them, from the top (-1 is the last). */
type Which = { role?: string; index?: number };

export const HOME = 'Birch Road 12';
const BETWEEN_PRESSES = 1000;
const TOUCH = {
  nativeEvent: { pageX: 0, pageY: 0, locationX: 0, locationY: 0 },
  persist() {},
  preventDefault() {},
  stopPropagation() {},
};

let server: HomeServer | undefined;
let run: Run | undefined;
const disk = new Map<string, string>();

function app(): Run {
  if (!run) throw new Error('The app is not running. Begin with startApp() or startSignedIn().');
  return run;
}

async function stop() {
  const ending = run;
  run = undefined;
  await ending?.end();
}

afterEach(async () => {
  disk.clear();
  await stop().finally(() => server?.release());
  server = undefined;
});

async function launch(serverUrl: string) {
  run = new Run(serverUrl, disk);
  await run.launch();
}

/** The app is left, the system ends its process, and it is opened again with what it had stored. */
export async function restartApp() {
  const { serverUrl } = app();
  await emit('appStateDidChange', { app_state: 'background' });
  await stop();
  await launch(serverUrl);
}

/** A newly installed app, and a home server of its own on an empty folder. */
export async function startApp(settings?: Record<string, string>) {
  server = await HomeServer.started(settings);
  await launch(server.url);
  return server;
}

/** Another app shares something: the system opens the sheet for it. `payloads` are those of `expo-sharing`. */
export async function shareWithApp(payloads: { value: string; mimeType: string; file?: string }[]) {
  const sharing = jest.requireMock('expo-sharing');
  sharing.getSharedPayloads.mockReturnValue(payloads);
  sharing.getResolvedSharedPayloadsAsync.mockResolvedValue(
    payloads.map(({ value, mimeType, file }) => ({
      value,
      contentUri: file ? `file:${file}` : null,
      contentMimeType: mimeType,
      originalName: file?.split('/').pop(),
    })),
  );
  await app().open('vorlaShare');
}

type Household = { server: HomeServer; anna: Person; home: string };
type Start = { settings?: Record<string, string>; seed?: (household: Household) => Promise<unknown> };

/** Anna has signed in and is on the Start tab of her home. `seed` fills the home before the app sees it. */
export async function startSignedIn({ settings, seed }: Start = {}): Promise<Household> {
  const server = await startApp(settings);
  const anna = await makePerson(server, 'Anna');
  const household = { server, anna, home: await makeHome(server, anna, HOME) };
  await seed?.(household);
  await press('Log in');
  await type('E-mail', anna.email);
  await type('Password', PASSWORD, { submit: true });
  await see('Start', { role: 'tab' });
  return household;
}

function shown(name: Name, role?: string): Element[] {
  const { screen } = app().library;
  if (role) return screen.queryAllByRole(role, { name });
  return [
    ...screen.queryAllByLabelText(name),
    ...screen.queryAllByText(name),
    ...screen.queryAllByPlaceholderText(name),
  ];
}

function describeScreen() {
  const words = shown(/\S/).map(({ props, children }) => {
    const text = children.filter((child) => typeof child === 'string').join('');
    return props['aria-label'] ?? props.accessibilityLabel ?? props.placeholder ?? text;
  });
  return `On the screen: ${[...new Set(words)].map((word) => JSON.stringify(word)).join(', ')}`;
}

/** Waits for `check` to give something. The error is made here, where the story's own line is on the stack. */
async function waitFor<Found>(check: () => Found | undefined, complaint: () => string): Promise<Found> {
  const failure = new Error();
  try {
    return await app().until(() => check() ?? Promise.reject(failure));
  } catch (error) {
    if (error === failure) failure.message = `${complaint()}\n${describeScreen()}`;
    throw error;
  }
}

/** The one element that `use` makes of those with the name. Which of several is meant is never guessed. */
function one(kind: string, name: Name, { role, index }: Which, use: (found: Element) => Element | undefined) {
  const all = () => [...new Set(shown(name, role).flatMap((found) => use(found) ?? []))];
  const chosen = (found: Element[]) =>
    index === undefined && found.length > 1 ? undefined : found.at(index ?? 0);
  return waitFor(
    () => chosen(all()),
    () => `Wanted one ${kind} "${name}", found ${all().length}.`,
  );
}

/** Waits until it is shown, and gives it. What is covered or belongs to another screen is not shown. */
export const see = (name: Name, { role, index = 0 }: Which = {}) =>
  one('element', name, { role, index }, (found) => found);

export const gone = (name: Name, { role }: Which = {}) =>
  waitFor(
    () => (shown(name, role).length ? undefined : true),
    () => `"${name}" is still shown.`,
  );

/** Any event of an element from `see`: `fire(await see('Sounds', { role: 'switch' }), 'valueChange', true)`. */
export async function fire(element: Element, event: string, ...values: unknown[]) {
  app().library.fireEvent(element, event, ...values);
  await app().settle();
}

const pressed = new WeakSet<Element>();

const touch =
  (handler: 'onPress' | 'onLongPress') =>
  async (name: Name, which: Which = {}) => {
    const target = await one('thing to press', name, which, (found) => touchTarget(found, handler));
    // The clock has stood still since the last press, and a guarded button would take the two for a double tap.
    if (pressed.has(target)) jest.setSystemTime(Date.now() + BETWEEN_PRESSES);
    pressed.add(target);
    app().library.act(() => void target.props[handler](TOUCH));
    await app().settle();
  };

/** Waits until it can be pressed, presses, and waits for the answers to all that this asked of the server. */
export const press = touch('onPress');
export const longPress = touch('onLongPress');

/** Puts `text` in place of what the field held, and gives the field, which keeps the focus. `submit` presses Enter. */
export async function type(
  name: Name,
  text: string,
  { submit, ...which }: Which & { submit?: boolean } = {},
) {
  const isField = ({ type, props }: Element) => String(type) === 'TextInput' && props.editable !== false;
  const field = await one('field', name, which, (found) => (isField(found) ? found : undefined));
  const event = { nativeEvent: { text }, persist() {} };
  await fire(field, 'focus', event);
  await fire(field, 'changeText', text);
  if (submit) await fire(field, 'submitEditing', event);
  return field;
}

/** From the first step of a new home to its Start tab. The home is called by the street that is typed. */
export async function createHome(street: string) {
  await press('Enter address manually');
  await type('Street address and number', street);
  await press('Done');
  await press('Ok, continue');
  await press('Done');
  await press('Use this image');
  await see(street, { role: 'heading' });
}

/** Opens a screen by its route, where no short way leads to it. */
export async function openRoute<Name extends ScreenName>(...to: RouteArguments<Name>) {
  const { NavigationService } = require('@/core/navigation/NavigationService');
  const { RouteActions } = require('@/core/navigation/RouteActions');
  app().library.act(() => NavigationService.dispatch(RouteActions.navigate(...to)));
  await app().settle();
}

/** The phone's Back. */
export async function goBack() {
  app().library.act(app().system.pressBack);
  await app().settle();
}

/** What Android tells the app: `emit('url', { url })`, `emit('appStateDidChange', { app_state: 'background' })`. */
export async function emit(event: string, value?: unknown) {
  app().library.act(() => void app().system.emit(event, value));
  await app().settle();
}

/** Lets the app's clock run until `check` no longer throws: for what is seen on the server and not on the screen. */
export const eventually = <Result>(check: () => Result | Promise<Result>) => app().until(check);
