/*
 * Plays one long story of a shared home three times: over a good line, over one that is down, and
 * over one that loses the answers. Most edits go through `step`, which on a cut line tries the
 * edit there first, then compares Anna's phone, the server and Bo's phone with one expected list.
 * The steps build on each other's result, so their order is fixed. At the end Anna's app restarts
 * from its disk and she signs out, and memory, disk and server are checked for what is left of
 * her.
 */
import { requestAction } from '@/core/actions/toolkit';
import { DEAUTHENTICATE } from '@/core/session/actions';
import { isAuthenticated } from '@/core/session/selectors';
import type { AppAction } from '@/core/store/types';
import * as folders from '@/data/cards/actions';
import { CardsActionTypes } from '@/data/cards/actionTypes';
import { getUploadProgressByRequestId } from '@/data/cards/selectors';
import { createHome, home } from '@/data/homes/actions';
import { createPion, deletePion, updatePion } from '@/data/pions/actions';
import type { Card } from '@/data/records';
import { describeFolder, Person } from './parts/household';
import type { Cut } from './parts/line';
import { eventually, serverForFile } from './parts/phone';

const server = serverForFile();

/** The folders as the server has them, without those that are the home's tabs. */
async function savedFolders(person: Person) {
  const { cards, home: saved } = await person.ask(
    `query ($home: ID) {
      home(id: $home) { tags { id } }
      cards(homeId: $home) { items {
        id title tags { title }
        pions { type order ... on NotePion { title } ... on PhotoPion { photos { id } } }
      } }
    }`,
    { home: person.homeId },
  );
  const isTab = (folder: Card) => saved.tags.some(({ id }: Card) => id === folder.id);
  return (cards.items as Card[]).filter((folder) => !isTab(folder)).map(describeFolder);
}

/** Sends a photo, and when half of it has gone lets the rest go, or cancels. */
async function sendPhoto(person: Person, then: 'finish' | 'cancel') {
  const { id: pionId, cardId } = person.item('Kitchen', 'photo');
  // The hold has to be in place before the upload starts, or the photo could be through before its
  // progress is read.
  const release = person.line.holdUploads();
  person.dispatch(folders.uploadPhoto.prepare({ cardId, pionId, image: { path: `/${then}/red.png` } }));
  // With the line down there is no half-way point to wait for, so the progress check is skipped
  // and no cancel is sent either.
  if (person.line.cut !== 'down') {
    const { requestId } =
      person.actions.findLast(({ type }) => type === CardsActionTypes.UPLOAD_PHOTO.START)?.payload ?? {};
    await eventually(() => expect(getUploadProgressByRequestId(person.state, requestId)).toBeCloseTo(0.5));
    expect(person.flags).toEqual(['"upload":true']);
    if (then === 'cancel') person.dispatch(folders.uploadPhoto.cancel({ cardId, pionId, requestId }));
  }
  release();
}

/** What the folder's screen sends for "move up" on its second item. */
function moveSecondUp(person: Person) {
  // The first two items swap their order and the rest keep theirs: 0 becomes 1, 1 becomes 0, and
  // for 2 the lookup gives undefined, so it stays 2.
  const { id, pions } = person.folder('Kitchen');
  const newOrderedPionsList = pions.map((pion) => ({
    ...pion,
    order: [1, 0][pion.order ?? 0] ?? pion.order,
  }));
  const pion = pions.find(({ order }) => order === 1)?.id ?? '';
  return folders.movePion.fetch({ cardId: id, pion, order: 0, newOrderedPionsList });
}

/**
 * Status 0 stands for a request that got no answer. An error with another status does not count,
 * so a refusal by the server cannot pass for a cut line.
 */
const isCutOff = ({ payload }: AppAction) => payload?.error?.status === 0;

// `down` stops a request before it reaches the server, while `deaf` lets the server carry it out
// and loses the answer. The branches on `cut` below rest on this difference.
test.each<[string, Cut | null]>([
  ['with a good line', null],
  ['when each step first finds no network', 'down'],
  ['when each step first loses its answer', 'deaf'],
])('two people keep a home, %s', async (_, cut) => {
  const bo = await Person.signedIn(server(), 'Bo');
  const anna = await new Person(server(), 'Anna').start();

  // The line is mended in `finally` because some of the work is expected to reject, as the first
  // sign-up does.
  async function whileCut<Result>(work: () => Promise<Result>) {
    anna.line.cut = cut;
    return work().finally(() => {
      anna.line.cut = null;
    });
  }

  type Act = () => AppAction | Promise<void>;
  const hasFailed = async (act: Act) => {
    // Counted before `act` runs, since `sendPhoto` dispatches on its own and gives back no action.
    // Its failures have to fall into the slice too.
    const from = anna.actions.length;
    const action = await act();
    if (action) anna.dispatch(action);
    await anna.idle();
    expect(anna.flags).toEqual([]);
    return anna.actions.slice(from).some(isCutOff);
  };

  /**
   * Anna does something, after which both phones and the server hold `expected`. On a cut line she first hears that
   * it failed and sees no change; then she tries again, unless that would make a second one of what she has `added`.
   */
  async function step(act: Act, expected: string[], { added = false } = {}) {
    if (cut) {
      // `expected` must be written in sorted order. Anna's folders are sorted before they are
      // compared, but Bo's and the server's are taken as they come.
      const before = [...anna.folders].sort();
      const failed = await whileCut(() => hasFailed(act));
      // A step that is meant to change nothing, such as the cancelled photo, need not fail on the
      // cut line.
      if (`${before}` !== `${expected}`) expect(failed).toBe(true);
      expect([...anna.folders].sort()).toEqual(before);
      expect(await savedFolders(anna)).toEqual(cut === 'down' ? before : expected);
    }
    // After a lost answer the server already has the new item, so Anna only fetches. Folders are
    // not marked `added`: asking for Shed twice must still leave one Shed.
    if (cut === 'deaf' && added) await anna.looksAround();
    else expect(await hasFailed(act)).toBe(false);

    expect([...anna.folders].sort()).toEqual(expected);
    expect(await savedFolders(anna)).toEqual(expected);
    await eventually(() => expect([bo.folders, bo.flags]).toEqual([expected, []]));
  }

  // An account and a home

  if (cut) await expect(whileCut(() => anna.signUp())).rejects.toThrow('could not be reached');
  // A sign-up whose answer was lost has still made the account, so only the other two cases sign
  // up here.
  if (cut !== 'deaf') await anna.signUp();
  if (cut) await expect(whileCut(() => anna.signIn())).rejects.toThrow('could not be reached');
  expect(isAuthenticated(anna.state)).toBe(false);
  await anna.signIn();

  if (cut) expect(await whileCut(() => hasFailed(() => createHome.fetch({ title: 'Villa' })))).toBe(true);
  expect(anna.homes).toEqual([]);
  // The same holds for the home: after a lost answer it exists already, and `looksAround` below
  // has to find it.
  if (cut !== 'deaf') await anna.makeHome('Villa');
  await anna.looksAround();
  const villa = anna.homeId;
  const cabin = await anna.makeHome('Cabin');
  // Villa is chosen again before Bo is taken in, and he ends up with Villa alone.
  await anna.does(home.set({ id: villa }));
  await anna.takeIn(bo);
  expect([anna.homes, bo.homes]).toEqual([['Villa', 'Cabin'], ['Villa']]);

  // Folders and tags

  const idOf = (title: string) => anna.folder(title).id;
  // These helpers return functions, so ids are looked up when a step runs, and again on its second
  // try.
  const newFolder = (title: string) => () => folders.createCard.fetch({ home: villa, title }, anna.listKey);
  const tagged = (tags: string[]) => () =>
    folders.updateCardTags.fetch({ id: idOf('Kitchen'), tags: tags.map((title) => ({ title })) });

  await step(newFolder('Shed'), ['Shed']);
  await step(newFolder('Kitchen'), ['Kitchen', 'Shed']);
  await step(tagged(['Room', 'Shed']), ['Kitchen #Room #Shed', 'Shed']);
  // Renaming the folder Shed also renames the tag Shed on Kitchen, so both lines change.
  await step(
    () => folders.updateCardTitle.fetch({ cardId: idOf('Shed'), title: 'Attic' }),
    ['Attic', 'Kitchen #Room #Attic'],
  );
  await step(tagged([]), ['Attic', 'Kitchen']);

  // Notes and photos

  const added = { added: true };
  const newItem = (type: string, title?: string) => () =>
    createPion.fetch({ cardId: idOf('Kitchen'), home: villa, type, payload: { title } });
  const kitchen = (items: string) => ['Attic', `Kitchen: ${items}`];

  await step(newItem('note', 'Paint'), kitchen('Paint'), added);
  await step(newItem('note', 'Taps'), kitchen('Paint, Taps'), added);
  await step(newItem('photo'), kitchen('Paint, Taps, 0 photos'), added);
  await step(() => sendPhoto(anna, 'finish'), kitchen('Paint, Taps, 1 photos'), added);
  await step(() => sendPhoto(anna, 'cancel'), kitchen('Paint, Taps, 1 photos'));
  // A leading space and a small letter do not make a new name: Kitchen stays the only folder of
  // that name.
  await step(newFolder(' kitchen'), kitchen('Paint, Taps, 1 photos'));
  await step(
    () => updatePion.fetch({ ...anna.item('Kitchen', 'Taps'), payload: { title: 'Water' } }),
    kitchen('Paint, Water, 1 photos'),
  );

  // Moving and deleting

  await step(() => moveSecondUp(anna), kitchen('Water, Paint, 1 photos'));
  await step(
    () => updatePion.fetch({ ...anna.item('Kitchen', 'Water'), cardId: idOf('Attic') }),
    ['Attic: Water', 'Kitchen: Paint, 1 photos'],
  );
  await step(() => deletePion.fetch(anna.item('Kitchen', 'Paint')), ['Attic: Water', 'Kitchen: 1 photos']);
  await step(newItem('note', 'Oven'), ['Attic: Water', 'Kitchen: 1 photos, Oven'], added);
  await step(
    () => folders.moveCard.fetch({ cardId: idOf('Attic'), oldHomeId: villa, newHomeId: cabin }),
    ['Kitchen: 1 photos, Oven'],
  );
  await step(newFolder('Porch'), ['Kitchen: 1 photos, Oven', 'Porch']);
  await step(() => folders.deleteCard.fetch({ id: idOf('Porch'), home: villa }), ['Kitchen: 1 photos, Oven']);
  // Attic went to Cabin, where Bo is no member, and Porch was deleted. His phone must have dropped
  // both.
  expect([bo.folder('Attic'), bo.folder('Porch')]).toEqual([undefined, undefined]);

  // A restart without a network, and signing out

  // Photos that she has not given up wait there for her, and for which home.
  const onDisk = () => [...anna.disk].filter(([entry]) => entry !== 'vorla.uploads').join();
  // The disk is written with a delay. Once Porch is gone from it, the last state has been saved
  // and the app may stop.
  await eventually(() => expect(onDisk()).not.toContain('Porch'));
  await anna.stop();
  await whileCut(() => anna.start());
  // On a cut line no answer arrives after the start, so these folders can only come from the disk.
  expect(anna.folders).toEqual(['Kitchen: 1 photos, Oven']);
  await eventually(() => expect(anna.isListening).toBe(true));

  // Read before the sign-out, which clears it, so that the device and the server can be checked
  // for it afterwards.
  const token = await anna.app.token.getToken();
  // Her id stays, and under it which tips she has put away.
  const hers = RegExp([anna.email, token, villa, cabin, 'Villa', 'Kitchen"', 'Oven'].join('|'));
  await whileCut(() => anna.does(requestAction(DEAUTHENTICATE)()));
  expect(JSON.stringify(anna.state)).not.toMatch(hers);
  await eventually(() => expect(onDisk()).not.toMatch(hers));
  expect([await anna.app.token.getToken(), anna.app.socket.isInitialized()]).toEqual([null, false]);
  // With the line down the server never heard of the sign-out, so the token is expected to be
  // refused only in the other two cases.
  if (cut !== 'down') await expect(server().ask('{ homes { id } }', {}, token ?? '')).rejects.toThrow('401');
});
