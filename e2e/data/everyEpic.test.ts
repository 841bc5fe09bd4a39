/*
 * Sends actions through Anna's phone to a real server and checks that they end without failure and
 * leave the expected values in her store. Two people and a furnished home are prepared once;
 * tables of rows then name a trigger and the places to look at, and one loop turns them into
 * tests. The rows share the home, the store and the server, so a row may need what earlier ones
 * left behind. The two tests at the end use the changed account and finally delete it.
 */
import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { fromJS } from 'immutable';
import { requestAction } from '@/core/actions/toolkit';
import { TAG_SEARCH_TYPES, TAG_TYPES } from '@/core/constants/lists';
import { toImmutable, untyped } from '@/core/immutable';
import { createEvent, DELETE_USER } from '@/core/session/actions';
import { userId } from '@/core/session/selectors';
import type { AppAction } from '@/core/store/types';
import { vorlaWorkTutorials } from '@/data/assistance/actions';
import * as cards from '@/data/cards/actions';
import * as general from '@/data/general/actions';
import * as homes from '@/data/homes/actions';
import * as files from '@/data/information/actions';
import * as devices from '@/data/notification/actions';
import * as pions from '@/data/pions/actions';
import * as start from '@/data/quickStart/actions';
import type { Pion } from '@/data/records';
import * as suggestions from '@/data/suggestions/actions';
import * as tasks from '@/data/tasks/actions';
import { makePdf, makeTypePlate } from '../sampleFiles';
import { PASSWORD, Person } from './parts/household';
import { eventually, serverForFile } from './parts/phone';

// Each epic that the stories do not pass is sent once. The rows are one day in a home, and build on each other.

/** Stands in for Facebook and Google, and knows everybody. */
const provider = createServer((_, answer) => {
  // `aud` and `app_id` carry the same "app" that the server is configured with below. One body
  // serves both providers, with the person at the top level and the token check under `data`.
  const person = { aud: 'app', sub: '1', email: 'cleo@example.com', email_verified: true };
  answer.end(JSON.stringify({ ...person, data: { is_valid: true, app_id: 'app', user_id: '1' } }));
});
const server = serverForFile(async () => {
  // Port 0 lets the system choose a free port, so the address can be read only after "listening".
  // The unref keeps this small server from holding the process open at the end.
  await once(provider.listen(0, '127.0.0.1').unref(), 'listening');
  const url = `http://127.0.0.1:${(provider.address() as AddressInfo).port}`;
  const ids = { GOOGLE_CLIENT_IDS: 'app', FACEBOOK_APP_ID: 'app', FACEBOOK_APP_SECRET: 'secret' };
  return { ...ids, GOOGLE_URL: url, FACEBOOK_URL: url };
});

/**
 * Filled by beforeAll, which runs after the tables below have been built. Whatever reads these
 * variables must therefore sit inside a function; read directly in a row, they would still be
 * empty.
 */
let anna: Person;
let bo: Person;
let [me, home, cabin, oven, picture, plate] = ['', '', '', '', '', ''];

/**
 * Finds the folder by its title in that person's own list, so the folder must have reached their
 * phone before something is added to it.
 */
const add = (person: Person, folder: string, type: string, payload = {}) =>
  person.does(pions.createPion.fetch({ cardId: person.folder(folder).id, home, type, payload }));

beforeAll(async () => {
  bo = await Person.signedIn(server(), 'Bo');
  anna = await Person.signedIn(server(), 'Anna');
  me = userId(anna.state) ?? '';
  // The cabin is made before the villa. The first row of HOMES puts the villa in front, and the
  // next one fetches the list to see that order come back.
  cabin = await anna.makeHome('Cabin');
  home = await anna.makeHome('Villa');
  // Bo has to belong to the villa before he can make a folder or add items there.
  await anna.takeIn(bo);
  // The tag Item is what the sorting row filters by, and Oven is the only folder here created with
  // it, so that row expects Oven alone.
  await anna.does(cards.createCard.fetch({ home, title: 'Oven', tags: [{ title: 'Item' }] }));
  await anna.does(cards.createCard.fetch({ home, title: 'Papers' }));
  await bo.does(cards.createCard.fetch({ home, title: 'Smoke alarm' }));
  oven = anna.folder('Oven').id;

  for (const { name, buffer } of [await makePdf(), await makeTypePlate()])
    anna.files.set(name, Buffer.from(buffer));
  // The film row uploads this by its path, "/leak.mp4", into the item of type youtube that is
  // added to Oven below.
  anna.files.set('leak.mp4', Buffer.from('\0\0\0\x10ftypisom\0\0\0\0'));
  // The stored keys also serve as image ids. After the favourite and order rows, plate is the
  // home's main image and picture the one left in `images`; deleting picture then leaves that list
  // empty.
  [picture, plate] = [await anna.stores('red.png'), await anna.stores('plate.png')];

  // The title is the model number that the "found manual" row asks for.
  await add(anna, 'Papers', 'pdf', { title: 'SMV46KX', file: await anna.stores('manual.pdf') });
  await add(anna, 'Papers', 'brand', { brand: 'Bosch', model: 'SMV46KX', productInfo: 'Dishwasher' });
  await add(anna, 'Oven', 'photo', { files: [await anna.stores('red.png')] });
  // Has no film yet: the film row looks this item up by its type and gives it one.
  await add(anna, 'Oven', 'youtube', { videoSource: 'file' });
  // This event and the bill below come from Bo and not from Anna, and the rows about news and
  // activity expect to find them on her side.
  await add(bo, 'Oven', 'timeline', { eventTitle: 'Bought', startDate: '2024-03-05T12:00:00.000Z' });
  // Without a cardId the bill lies in no folder, which is why the inbox and the unsorted items
  // both list it.
  await bo.does(pions.createPion.fetch({ home, type: 'note', payload: { title: 'Bill', source: 'email' } }));
});

/** The plain value at a place in Anna's store, such as "homes.data.homes.allIds". */
// biome-ignore lint/suspicious/noExplicitAny: whatever lies there
const at = (path: string): any => fromJS({ value: untyped(anna.state).getIn(path.split('.')) }).toJS().value;
/**
 * Works on a list that has already been fetched; with nothing at that place, the call to map
 * throws.
 */
const ids = (path: string): string[] => at(path).map(({ id }: { id: string }) => id);
/**
 * Takes the first item of that type, so a row that means a particular one relies on the folder
 * holding a single item of its type. The result is undefined if there is none, hence the fallbacks
 * to an empty id in the rows.
 */
const item = (folder: string, type: string) => anna.folder(folder).pions.find((pion) => pion.type === type);

/**
 * Order and further entries do not matter, and an entry may have more fields than are named. With
 * one empty object it asks merely for a list that has an object in it.
 */
const some = (...fields: object[]) =>
  expect.arrayContaining(fields.map((one) => expect.objectContaining(one)));
/**
 * Unlike `some`, this compares whole values, such as the titles and ids in an `allIds` list.
 */
const including = (...values: unknown[]) => expect.arrayContaining(values);
/**
 * Stands for a text whose wording is left to the server but which may not be empty.
 */
const TEXT = expect.stringMatching(/./);
/**
 * Hides the global URL class in this module; here the name is a matcher for addresses.
 */
const URL = expect.stringMatching(/^http/);

/** Its name, the trigger, and what the store then holds, by place. */
type Row = [
  name: string,
  trigger: () => AppAction | Promise<AppAction>,
  holds?: () => Record<string, unknown>,
];

/**
 * A function, since the id is unknown while the tables are built. The shortcut rows show how its
 * places move on: Oven joins the tags last, reversing them brings it to `tags.0`, and removing it
 * leaves Item and Room.
 */
const villa = () => `homes.data.homes.byId.${home}`;
/**
 * Several groups look here, because a folder's items are kept inside it: a film, a found manual or
 * a pending search shows up under `pions` of this place.
 */
const ovenFolder = () => `cards.data.cards.byId.${oven}`;

// biome-ignore format: one row an epic
const HOMES: Row[] = [
  ['order of homes', () => homes.homes.reorderAll({ homeIds: [home, cabin] })],
  ['homes', homes.homes.fetch, () => ({ 'homes.data.homes.allIds': [home, cabin] })],
  ['options', () => homes.homeOptions.fetch({ homeId: home }), () => ({ [`homes.data.attributes.${home}.unit.values`]: some({ value: 'metric' }) })],
  ['facts', () => homes.updateHome.fetch({ id: home, city: 'Lund', settings: { currency: 'EUR' } }), () => ({ [`${villa()}.settings.currency`]: 'EUR' })],
  ['first questions', () => homes.updateHomeProperties.fetch({ id: home, apartmentNumber: '12', peopleInHome: true })],
  ['cover', () => homes.updateHomeImage.fetch({ id: home, image: picture }), () => ({ [`${villa()}.image.mediumUrl`]: URL })],
  ['favourite image', () => homes.addHomeImage.fetch({ home, image: { id: plate } })],
  ['order of images', () => homes.homeImages.reorderAll({ homeId: home, items: [{ id: plate }, { id: picture }] })],
  ['one home', () => homes.home.fetch({ id: home }), () => ({ [villa()]: { city: 'Lund', apartmentNumber: '12', image: { id: plate }, images: [{ id: picture }], users: some({ email: bo.email }) } })],
  ['no favourite', () => homes.deleteHomeImage.fetch({ home, image: { id: picture } }), () => ({ [`${villa()}.images`]: [] })],
  ['shortcut', () => homes.createShortcut.fetch({ home, tag: oven }), () => ({ [`${villa()}.tags`]: some({ title: 'Oven' }) })],
  ['order of shortcuts', () => homes.updateHomeTags.fetch({ id: home, tags: at(`${villa()}.tags`).reverse().map((tag: object, place: number) => ({ ...tag, order: place + 1 })) }), () => ({ [`${villa()}.tags.0.title`]: 'Oven' })],
  ['no shortcut', () => homes.deleteShortcut.fetch({ home, tag: oven }), () => ({ [`${villa()}.tags`]: [{ title: 'Item' }, { title: 'Room' }] })],
  ['invitation', () => homes.shareHome.fetch({ homeId: home, email: 'cleo@example.com' }), () => ({ 'homes.view.homeShared': true })],
  ['invitations', homes.pendingHomeInvites.fetch, () => ({ 'homes.data.homeInvites': [{ email: 'cleo@example.com', home: { title: 'Villa' } }] })],
  ['recalled invitation', () => homes.dismissPendingHomeInvite.fetch({ inviteId: at('homes.data.homeInvites.0.id') }), () => ({ 'homes.data.homeInvites': [] })],
  ['articles of a home', () => homes.homeFeeds.fetch({ homeId: home })],
  ['task lists', tasks.tasksLists.fetch, () => ({ 'tasks.data.tasksLists': [] })],
  ['tasks', () => tasks.fetchTasksActions.fetch({ homeId: home, crowListId: null }), () => ({ [`tasks.data.tasksWithoutList.${home}`]: [] })],
];

// biome-ignore format: one row an epic
const FOLDERS: Row[] = [
  ['sorting', () => cards.sortCards({ homeId: home, orderBy: 'pions', tags: ['Item'] }), () => ({ [`cards.data.cards.Cards:${home}:pions:ASC:Item:false:undefined.allIds`]: [oven] })],
  ['next page', () => cards.moreCards.fetch({ ...anna.list, offset: 0, limit: 2 }), () => ({ [`cards.data.cards.${anna.listKey}`]: { allIds: including(oven), hasMoreCards: true } })],
  ['visit', () => cards.viewCard.fetch({ id: oven, homeId: home })],
  ['link', () => cards.createTemporaryCardAccess.fetch({ cardId: oven, entries: { pions: { all: true, ids: [] } } }), () => ({ 'cards.data.createdTemporaryCardAccess.cardPublicUrl': URL })],
  ['one more tag', () => cards.updateCardTagsWithCard.fetch({ id: oven, tags: [{ title: 'Item' }, { title: 'Kitchen' }] }), () => ({ [`${ovenFolder()}.tags`]: [{ title: 'Item' }, { title: 'Kitchen' }] })],
  ['cover', () => cards.updateCardCoverPhoto.fetch({ id: oven, image: picture }), () => ({ [`${ovenFolder()}.image.mediumUrl`]: URL })],
  ['film', () => cards.uploadVideo.prepare({ cardId: oven, pionId: item('Oven', 'youtube')?.id ?? '', video: { path: '/leak.mp4', name: 'Leak' } }), () => ({ [`${ovenFolder()}.pions`]: some({ urlTitle: 'Leak', file: expect.objectContaining({ url: URL }) }) })],
  ['all of a home', () => cards.allHomeCards.fetch({ homeId: home }), () => ({ [`${ovenFolder()}.pions`]: some({ eventTitle: 'Bought' }) })],
];

// biome-ignore format: one row an epic
const ITEMS: Row[] = [
  ['one item', () => pions.pion.fetch({ id: item('Papers', 'pdf')?.id ?? '' }), () => ({ 'pions.data.pion': { cardInfo: { title: 'Papers' }, file: { pages: 1 } } })],
  ['tips', () => pions.tipPions.fetch({ card: bo.folder('Smoke alarm').id }), () => ({ [`pions.data.tipPions.${bo.folder('Smoke alarm').id}`]: some({ content: TEXT }) })],
  ['turned photo', () => pions.updateFileRotation.fetch({ cardId: oven, pion: toImmutable(item('Oven', 'photo') as Pion), fileId: item('Oven', 'photo')?.photos?.[0]?.id ?? '' })],
  ['found manual', () => pions.findAndCreatePdfPion.fetch({ card: oven, type: 'pdf', payload: { model: 'SMV46KX' } }), () => ({ [`${ovenFolder()}.pions`]: some({ title: 'SMV46KX', confirmed: false }) })],
  ['search', () => pions.createCardTask.fetch({ card: oven, type: 'manual', payload: { model: 'Unheard' } }), () => ({ [`${ovenFolder()}.pions`]: some({ type: 'pending' }) })],
  ['search given up', () => pions.deleteCardTask.fetch({ pendingPionId: item('Oven', 'pending')?.id ?? '', cardId: oven, type: 'pending' }), () => ({ [`${ovenFolder()}.pions`]: expect.not.arrayContaining([expect.objectContaining({ type: 'pending' })]) })],
  ['receipt from a document', () => pions.convertPion.fetch({ id: item('Papers', 'pdf')?.id ?? '', type: 'receipt', payload: { files: [item('Papers', 'pdf')?.file?.id] } }), () => ({ [`cards.data.cards.byId.${anna.folder('Papers').id}.pions`]: some({ type: 'receipt' }) })],
  ['words', () => pions.recognizeTypePlate.fetch({ remoteKey: plate }), () => ({ [`pions.data.recognizedImage.${plate}.detectedWords`]: some({ DetectedText: 'BOSCH' }) })],
  ['brand', () => pions.detectBrand.fetch({ remoteKey: plate }), () => ({ [`pions.data.recognizedBrand.${plate}`]: 'Bosch' })],
  ['model', () => pions.detectModel.fetch({ remoteKey: plate, brand: 'Bosch' }), () => ({ [`pions.data.recognizedModel.${plate}`]: 'SMV46KX' })],
  ['kind of product', () => pions.detectProductType.fetch({ remoteKey: plate, brand: 'Bosch', model: 'SMV46KX' }), () => ({ [`pions.data.recognizedProductType.${plate}`]: 'Dishwasher' })],
  ['type plate', () => pions.detectTypePlateContent.fetch({ remoteKey: plate }), () => ({ [`pions.data.typePlateContent.${plate}.serialNumber`]: '123456789' })],
];

/**
 * Builds the `holds` part of a row. The "#" stands for the villa, so "mostUsedTagsForHome.#"
 * becomes suggestions.data.mostUsedTagsForHome.Home:<id>.allIds. The inner function delays this
 * until the test runs and the id is known. The title may also be a matcher such as TEXT.
 */
const suggested = (list: string, title: unknown) => () => ({
  [`suggestions.data.${list.replace('#', `Home:${home}`)}.allIds`]: including(title),
});

// biome-ignore format: one row an epic
const SUGGESTIONS: Row[] = [
  ['tags that begin so', () => suggestions.searchTagsBeginWith.fetch({ home, query: 'Ov' }), suggested('searchTagsBeginWith', 'Oven')],
  ['tags that contain it', () => suggestions.searchTagsContain.fetch({ home, query: 'aper' }), suggested('searchTagsContain', 'Papers')],
  ['first titles', () => suggestions.priorityTitles.fetch({ home }), suggested('priorityTitles', 'Bathroom')],
  ['titles that begin so', () => suggestions.searchTitlesBeginWith.fetch({ home, query: 'Gar' }), suggested('searchTitlesBeginWith', 'Garage')],
  ['titles that contain it', () => suggestions.searchTitlesContain.fetch({ home, query: 'washer' }), suggested('searchTitlesContain', 'Dishwasher')],
  ['related titles', () => suggestions.titles.fetch({ home, title: 'Kitchen' }), suggested('titles', 'Dishwasher')],
  ['special cases', () => suggestions.specialCases.fetch({ home }), suggested('specialCases', TEXT)],
  ['brands', () => suggestions.brands.fetch({ query: 'bos' }), suggested('brands', 'Bosch')],
  ['first rooms', () => suggestions.onBoarding.fetch({ mode: 'rooms' }), suggested('onBoarding.rooms', 'Kitchen')],
  ['documents', () => suggestions.pionSuggestions.fetch({ home, pionType: 'pdf' }), suggested('pions.pdf', TEXT)],
  ['most used tags', () => suggestions.suggestionTags.fetch({ homeId: home, type: TAG_TYPES.MOST_USED }), suggested('mostUsedTagsForHome.#', TEXT)],
  ['searched tags', () => suggestions.searchSuggestionTags.fetch({ homeId: home, type: TAG_SEARCH_TYPES.MOST_USED, query: 'Pap', title: 'Oven' }), suggested('searchResultMostUsedTagsForCard.#', TEXT)],
  ['dismissed', () => suggestions.dismissSuggestions.dismiss({ homeId: home, suggestions: ['Bathroom'] })],
  ['without the dismissed', () => suggestions.priorityTitles.fetch({ home }), () => ({ 'suggestions.data.priorityTitles.allIds': expect.not.arrayContaining(['Bathroom']) })],
  ['tutorials', vorlaWorkTutorials.fetch, () => ({ 'assistance.vorlaWorkTutorials': some({}) })],
];

/**
 * The lists of the start page are kept per home, so the id is the last part of the path.
 */
const ofStart = (list: string) => `quickStart.data.${list}.${home}`;
/**
 * Used twice, to read the favourites back from the server after they were added and again after
 * they were changed. Added as Oven, photo, Chores, they are reversed to Chores, photo, Oven;
 * without the photo, Chores and Oven are left in that order.
 */
const fetchFavourites = () => start.homeFavorites.fetch({ homeId: home });
/**
 * Fetched before and after the "seen" row, so that the second answer can be checked for the
 * missing note.
 */
const fetchWhatsNew = () => start.whatsNew.fetch({ homeId: home });
/**
 * The rows hand in things of different shapes, a folder with its type set to card, an item as it
 * lies in the store, or merely an id and a type.
 */
const like = (thing: object) => start.favorites.add({ item: thing, homeId: home });

/**
 * Makes the list by a direct query and not through an action. The action that is returned knows
 * its id and type alone, so the title Chores and the home's title must come from the server when
 * the favourites are fetched.
 */
async function likeNewList() {
  const { list } = await anna.ask(
    'mutation ($home: ID) { list: createCrowList(home: $home, type: "tasksList", payload: { title: "Chores" }) { id } }',
    { home },
  );
  return like({ id: list.id, type: 'TasksList' });
}

// biome-ignore format: one row an epic
const START_AND_FILES: Row[] = [
  ['what is new', fetchWhatsNew, () => ({ [ofStart('whatsNew')]: some({ title: 'Bill', source: 'email' }, { __typename: 'FeedArticle', url: URL }, { type: 'action', cardInfo: expect.objectContaining({ title: 'Oven' }) }) })],
  ['favourite folder', () => like({ ...anna.folder('Oven'), type: 'card' })],
  ['favourite item', () => like(item('Oven', 'photo') as Pion)],
  ['favourite list', likeNewList],
  ['favourites', fetchFavourites, () => ({ [ofStart('favorites')]: [{ __typename: 'Card', title: 'Oven' }, { cardInfo: { title: 'Oven' }, photos: [{ url: URL }] }, { title: 'Chores', homeInfo: { title: 'Villa' } }] })],
  ['order of favourites', () => start.favorites.reorderAll({ items: at(ofStart('favorites')).reverse(), homeId: home })],
  ['no favourite', () => start.favorites.remove({ id: item('Oven', 'photo')?.id, homeId: home })],
  ['favourites that are left', fetchFavourites, () => ({ [ofStart('favorites')]: [{ title: 'Chores' }, { title: 'Oven' }] })],
  ['suggested actions', () => start.suggestedActions.fetch({ homeId: home }), () => ({ [`${ofStart('suggestedActions')}.0`]: { title: TEXT, read: false } })],
  ['tapped action', () => start.tapSuggestedAction.fetch({ suggestedAction: at(`${ofStart('suggestedActions')}.0`) }), () => ({ [ofStart('suggestedActions')]: some({ readCount: 1 }) })],
  ['unsorted items', () => files.cardlessPions.fetch({ homeId: home }), () => ({ [`information.data.cardlessPions.${home}`]: [{ title: 'Bill' }], [`information.view.shortcuts.${home}`]: some({ title: 'note', active: true, cardlessCount: 1 }, { title: 'photo', count: 1 }) })],
  ['seen', async () => { await add(bo, 'Papers', 'note', { title: 'Seen' }); return start.removeWhatsNew.fetch({ ids: [bo.item('Papers', 'Seen').id], homeId: home }); }],
  ['no longer new', fetchWhatsNew, () => ({ [ofStart('whatsNew')]: expect.not.arrayContaining([expect.objectContaining({ title: 'Seen' })]) })],
];

/**
 * The ids are read when the trigger runs, after the "activity" row has filled the lists. Both
 * kinds are dismissed before the "counts" row, which then expects 0 new, 0 to do and still 1 in
 * the inbox.
 */
const dismissAll = (type: string) => () =>
  general.activity.dismissAll({ type, ids: ids(`general.activity.items.${type}.items`), cards: [oven] });

// biome-ignore format: one row an epic
const ACTIVITY: Row[] = [
  ['timeline', () => general.fetchHomeTimeline.fetch({ homeId: home }), () => ({ [`general.timelines.${home}`]: [{ title: '2024', data: [{ cardTitle: 'Oven' }] }] })],
  ['articles', general.generalFeed.fetch, () => ({ 'general.generalFeed': some({ url: URL }) })],
  ['inbox', general.inbox.fetch, () => ({ 'general.activity.items.inbox.items': [{ title: 'Bill' }] })],
  ['activity', general.activity.fetch, () => ({ 'general.activity.items': { new: { items: some({ eventTitle: 'Bought' }) }, todo: { items: some({ card: oven }) } } })],
  ['all seen', dismissAll('new')],
  ['all to-dos dropped', dismissAll('todo')],
  ['counts', general.badgesCount.fetch, () => ({ 'general.activity.items': { new: { count: 0 }, todo: { count: 0 }, inbox: { count: 1 } } })],
  ['usage', () => createEvent.fetch({ type: 'opened', objecttype: 'card', home, object: { id: oven } })],
];

/**
 * Stays Anna's address from the "address" row on: the profile row and the last test both expect
 * it.
 */
const newEmail = 'anna.new@example.com';
/**
 * Asks the server for a code, waits for the mail and returns the action that completes the change.
 * The password is the one set by the "password" row just before, so the two rows cannot change
 * places.
 */
async function withMailedCode() {
  await anna.ask('mutation ($newEmail: String) { changeEmail(newEmail: $newEmail) }', { newEmail });
  const [confirmationCode] = await eventually(async () => {
    // The mails are joined into one text and the first number of exactly six digits is taken,
    // because the word boundaries rule out longer ones.
    const code = /\b\d{6}\b/.exec((await server().mailsTo(newEmail)).join());
    // A rejection makes `eventually` try again until the mail is there. The match is an array,
    // from which the destructuring outside takes the code.
    return code ?? Promise.reject(new Error('No code was mailed'));
  });
  return general.completeChangeEmail.fetch({ id: me, newEmail, confirmationCode, password: 'maple5678' });
}
/**
 * The three ways to sign up share this expectation, as they set the same flag.
 */
const isValid = () => ({ 'general.isSignUpDataValidated': true });

// biome-ignore format: one row an epic
const ACCOUNT: Row[] = [
  ['device', () => devices.setDevice.set({ deviceId: 'phone', deviceType: 'android', deviceToken: 'push' })],
  ['badge', devices.resetDeviceBadge.fetch, () => ({ 'notification.badge': 0 })],
  ['no device', devices.unsetDevice.fetch],
  ['free address', () => general.validateSignUpData.fetch({ email: 'cleo@example.com', password: PASSWORD }), isValid],
  ['Facebook', () => general.validateFacebookSignUpData.fetch({ facebookToken: 'token' }), isValid],
  ['Google', () => general.validateGoogleSignUpData.fetch({ googleTokens: { access_token: 'token' } }), isValid],
  ['consent', () => general.updateUser.fetch({ id: me, acceptTerms: true }), () => ({ general: { acceptTerms: true, acceptPrivacy: true } })],
  ['portrait', async () => general.updateUserImage.fetch({ id: me, image: await anna.stores('red.png') }), () => ({ 'general.userData.image.url': URL })],
  ['push settings', () => general.updatePushNotificationSettings.update({ receivePushInfoAddedByUser: false }), () => ({ 'general.userData.settings.receivePushInfoAddedByUser': false })],
  ['password', () => general.changePassword.fetch({ id: me, email: anna.email, oldPassword: PASSWORD, newPassword: 'maple5678', newPasswordConfirm: 'maple5678' })],
  ['address', withMailedCode],
  ['language', () => general.setLanguage.request({ userId: me, language: 'sv' }), () => ({ 'general.language': 'sv' })],
  ['profile', () => general.fetchUser.fetch({ id: me }), () => ({ general: { email: newEmail, hasPassword: true } })],
];

/**
 * Pairs the type with the error's body, so a failing comparison prints the reason and not just the
 * name of the action.
 */
const outcomes = (actions: AppAction[], ending: RegExp) =>
  actions.filter(({ type }) => ending.test(type)).map(({ type, payload }) => [type, payload?.error?.body]);
/**
 * The `$` ties the match to the end of the type, so an action that merely has ERROR somewhere in
 * its name is not counted as failed.
 */
const FAILED = /(ERROR|FAILURE|APP_ERROR\/SET)$/;

// The groups run in the order they are written here, which matters: ACCOUNT comes last because it
// changes Anna's password, address and language, and ITEMS leaves things behind that later groups
// can see.
describe.each(Object.entries({ HOMES, FOLDERS, ITEMS, SUGGESTIONS, START_AND_FILES, ACTIVITY, ACCOUNT }))(
  '%s',
  (_, rows) => {
    for (const [name, trigger, holds] of rows) {
      test(name, async () => {
        // The action is made inside the test and not while the table is read, so it sees the ids
        // and the store as the earlier rows left them.
        const action = await trigger();
        await anna.idle();
        // Counting starts only after the phone has come to rest. A trigger may have caused traffic
        // itself, as "seen" does by letting Bo add a note, and that must not pass for the outcome
        // of this action.
        const from = anna.actions.length;
        anna.dispatch(action);
        // An ERROR ends the wait as well as a SUCCESS, so a refused action fails on the next
        // comparison, with its reason, and not by running out of time.
        await eventually(() =>
          expect(outcomes(anna.actions.slice(from), /(SUCCESS|ERROR)$/)).not.toEqual([]),
        );
        await anna.idle();
        // Looks once more after the phone is idle, since a failure can follow the first success.
        // Rows without `holds` are judged by this line alone.
        expect([outcomes(anna.actions.slice(from), FAILED), anna.flags]).toEqual([[], []]);
        // `holds` is called now, after the action, so ids inside it are current. Wrapping both
        // sides in an object under the same key makes a failure name the place in the store.
        for (const [place, value] of Object.entries(holds?.() ?? {}))
          expect({ [place]: at(place) }).toMatchObject({ [place]: value });
      });
    }
  },
);

test('after a new password and address the socket still tells, and what has no answer is done too', async () => {
  // Bo must not start before Anna is listening, or the news of his folder could pass her by. Her
  // credentials were changed by the rows before, so this also shows that the connection survived
  // it.
  await eventually(() => expect(anna.isListening).toBe(true));
  await bo.does(cards.createCard.fetch({ home, title: 'Fridge', tags: [{ title: 'Item' }] }));
  // Nothing is fetched for this on Anna's phone here; the new folder and its count have to reach
  // her by themselves.
  await eventually(() => expect(anna.folder('Fridge')?.actionPionsCount).toBe(1));
  const { id } = anna.folder('Fridge');
  // Tiles are asked for at most once in two seconds.
  await eventually(async () => {
    // The request is repeated inside the loop, because one that is sent too early brings no tiles
    // and waiting alone would not help.
    await anna.does(pions.actionPions.fetch({ card: id }));
    expect(at(`pions.data.actionPions.${id}`)).toMatchObject([{ actionType: 'enterBrandAndModel' }]);
  });

  // The entries are awaited one after another, and each gives the actions that it led to. The
  // folder is fetched last, so that it comes back without the dismissed tile.
  const happened = [
    await anna.does(
      requestAction(pions.TOGGLE_ACTION_PION)({ id, actionPionType: 'enterBrandAndModel', dismiss: true }),
    ),
    await anna.does(requestAction(general.DELETE_FILE)({ id: picture })),
    await anna.does(requestAction(general.SEND_EMAIL)({ type: 'statusUpdate' })),
    await anna.does(cards.card.fetch({ id })),
  ];
  // The lists are flattened and searched for failures alone, since some of these requests have no
  // success to wait for.
  expect(outcomes(happened.flat(), FAILED)).toEqual([]);
  // It was 1 when the folder arrived, and its single tile has been dismissed.
  expect(anna.folder('Fridge').actionPionsCount).toBe(0);
  // Oven got this picture as its cover in FOLDERS. Deleting the file must clear the cover, and it
  // is polled because the requests above fetch Fridge and not Oven.
  await eventually(() => expect(anna.folder('Oven').image).toBeNull());
});

test('a home is left and an account deleted', async () => {
  // Bo leaves while the home still exists; deleting Anna comes afterwards, as her store is needed
  // to see him go.
  await bo.does(homes.leaveHome.fetch({ id: home, userId: userId(bo.state) ?? '' }));
  expect([bo.homes, bo.folder('Oven')]).toEqual([[], undefined]);
  // Anna's phone learns of the departure on its own time, so the list of users is polled until she
  // alone is left.
  await eventually(() => expect(at(`${villa()}.users`)).toHaveLength(1));

  const happened = await anna.does(requestAction(DELETE_USER)({ id: me }));
  // The whole list is compared, so a further action of whatever kind after the deletion would fail
  // here.
  expect(happened.map(({ type }) => type)).toEqual([DELETE_USER.SUCCESS]);
  // These are the address and password that were set last, so the refusal comes from the missing
  // account and not from outdated credentials.
  await expect(anna.app.login({ email: newEmail, password: 'maple5678' })).rejects.toMatchObject({
    type: 'wrongCombination',
  });
});
