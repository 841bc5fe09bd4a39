/*
 * Plays a chain of chapters against a test server, each sending documents through an `Ask` and
 * comparing the answers with loose patterns. `moveIn` builds the household that all chapters
 * share: two people, two homes, a card and helpers for storing files and adding pions. The
 * chapters run in the order of `CHAPTERS` and lean on what earlier ones left behind, so moving
 * one, or adding a record in the middle, can change counts and lists that a later one expects. An
 * answer that fits takes its document off a set, which must be empty at the end.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { parse } from 'graphql';
import sharp from 'sharp';
import { CONSENTS, PASSWORD } from './accounts.ts';
import { document, filesWithDocuments, names } from './documents.ts';
import { takeMails } from './mailbox.ts';
import { referenceFor } from './reference.ts';
import { part, pdf, photo, site } from './samples.ts';
import { type FilePart, Person, type TestServer, testServer } from './server.ts';
import './quickPasswords.ts';

// One household's whole life, from sign-up to deletion, in which every document of the app is sent: once as text and
// once as a syntax tree. Each answer is also held against that of the `graphql` package. The finer rules are tried
// beside their code.

/** Of a record only the keys that are named count; a list counts whole; a pattern or a function decides by itself. */
function assertFits(actual: unknown, expected: unknown, path: string) {
  // `JSON.stringify` gives undefined for undefined, hence the `?.`. The cut keeps the message
  // short when a whole list does not fit.
  const found = `${path} is ${JSON.stringify(actual)?.slice(0, 300)}`;
  // Functions and patterns must come before the test for objects: a RegExp is an object too, and
  // would otherwise be compared key by key instead of being tried on the text.
  if (typeof expected === 'function') assert.ok(expected(actual), found);
  else if (expected instanceof RegExp) assert.ok(typeof actual === 'string' && expected.test(actual), found);
  else if (typeof expected !== 'object' || expected === null)
    assert.equal(actual, expected, `${found}, not ${expected}`);
  else {
    // `typeof null` is 'object' as well, so null has to be ruled out by itself before its keys are
    // read.
    assert.ok(typeof actual === 'object' && actual !== null, found);
    // Only lists are held to their length. So `[]` asks for an empty list and `[{}, {}, {}]` for
    // any three records, while `{}` alone fits every record.
    if (Array.isArray(expected)) assert.equal((actual as unknown[]).length, expected.length, found);
    for (const [key, value] of Object.entries(expected))
      assertFits((actual as Record<string, unknown>)[key], value, `${path}.${key}`);
  }
}

/** A list with such an entry. */
const having = (expected: unknown) => (list: unknown[]) =>
  list.some((entry) => {
    // Turns the assertion into a yes or no: an entry that does not fit throws, and the search goes
    // on with the next one. The path can stay empty because the message is thrown away.
    try {
      assertFits(entry, expected, '');
      return true;
    } catch {
      return false;
    }
  });

/**
 * For values that differ from run to run, such as ids, tokens and addresses, where only the shape
 * can be checked. TEXT wants at least one character that is not a space, so an empty string does
 * not fit.
 */
const TEXT = /\S/;
const ADDRESS = /^http/;
const TIME = /^\d{4}-.*Z$/;

/** Confirms every token of Google and Facebook. */
const providers = `http://${await site((_, response) =>
  response.end(
    JSON.stringify({
      aud: 'ours',
      sub: '1',
      email: 'new@example.com',
      email_verified: true,
      data: { is_valid: true, app_id: 'ours', user_id: '1' },
    }),
  ),
)}`;

/**
 * Draws the plate anew as a JPEG. Its words are the ones that `products` expects to read back,
 * ASKO and DW4860, so the two have to be changed together.
 */
const typePlate = () =>
  sharp(
    Buffer.from(`<svg xmlns="http://www.w3.org/2000/svg" width="900" height="400">
      <rect width="900" height="400" fill="#fff"/>
      <g font-family="sans-serif" font-size="60"><text x="60" y="130">ASKO</text><text x="60" y="260">Model: DW4860</text></g>
    </svg>`),
  )
    .jpeg()
    .toBuffer();

/** Sends a document, checks the value of its one root field, and answers that. */
type Ask = (
  name: string,
  variables: Record<string, unknown>,
  expected: unknown,
  files?: Record<string, FilePart>,
  // biome-ignore lint/suspicious/noExplicitAny: each document has its own answer
) => Promise<any>;

/**
 * What exists before anybody has signed up. `as` binds an `Ask` to one person, so a chapter can
 * switch between Anna, Bo and somebody who is not signed in.
 */
interface Story {
  server: TestServer;
  as(person: Person): Ask;
}

async function signUp({ server, as }: Story, firstName: string) {
  const ask = as(server.nobody());
  const email = `${firstName.toLowerCase()}@example.com`;
  const login = { email, password: PASSWORD };
  await ask('ValidateSignUpData', login, true);
  await ask('ValidateFacebookSignUpDataQuery', { facebookToken: 'token' }, true);
  await ask('ValidateGoogleSignUpDataQuery', { googleTokens: { access_token: 'token' } }, true);
  await ask('SignupUser', { ...login, firstName, ...CONSENTS }, { email, firstName, ...CONSENTS });
  // The id and token of this answer make the `Person`; everything before it is asked as nobody.
  const { id, token } = await ask('LoginUser', login, { email, token: TEXT, homesCount: 0 });
  return new Person(server.url, id, email, token);
}

/**
 * Not a chapter but the ground for all of them. What it returns is the only way in which ids reach
 * the chapters.
 */
async function moveIn(story: Story) {
  const { server, as } = story;
  const [anna, bo] = [await signUp(story, 'Anna'), await signUp(story, 'Bo')];
  const ask = as(anna);
  const home = { title: 'Villa', lat: 59.3, lon: 18.1 };
  const { id: homeId } = await ask(
    'CreateHome',
    { ...home, timeScreenOpened: 1 },
    { ...home, email: null, owner: { id: anna.id } },
  );
  // A second home, needed for the invitation that is declined, for the order of homes and as the
  // place that a card moves to.
  const { id: cottage } = await ask('CreateHome', { title: 'Cottage' }, { title: 'Cottage' });

  const invite = (home: string, email: string) =>
    ask('ShareHome', { homeId: home, email, firstName: 'Bo' }, { email, expirationTime: TIME });
  // This invitation is listed and declined before Bo's is sent, since the list of pending ones is
  // expected to hold exactly one entry.
  const mistaken = await invite(cottage, 'wrong@example.com');
  await ask('PendingShareHomeInvites', {}, [{ id: mistaken.id, home: { id: cottage } }]);
  await ask('DeclineShareHomeInvite', { inviteId: mistaken.id }, true);
  const { id: inviteId } = await invite(homeId, bo.email);
  server.services.db.update('users', bo.id, { email_confirmed: true }); // as the link in the mail does
  await as(bo)('ShareHomeInvites', {}, [{ id: inviteId, inviteOwner: { email: anna.email } }]);
  await as(bo)(
    'AcceptShareHomeInvite',
    { inviteId },
    { home: { id: homeId, users: [{ id: anna.id }, { id: bo.id }] } },
  );

  // A tag sent with the id null is a new one and comes back with an id of its own.
  const cardId: string = (
    await ask(
      'CreateCard',
      { home: homeId, title: 'Kitchen', tags: [{ id: null, title: 'Room' }] },
      { title: 'Kitchen', home: homeId, tags: [{ id: TEXT, title: 'Room' }], placeholderImageSvg: ADDRESS },
    )
  ).id;
  // `upload` is null among the variables because the content travels beside them as a part of a
  // form.
  const store = async (content: FilePart['content']): Promise<string> =>
    (await ask('CreateFile', { upload: null }, { id: TEXT }, part(content))).id;
  // Adds to the kitchen unless another card is given. For the person who adds it, a pion counts as
  // read from the start.
  const add = async (type: string, payload: object, card: string = cardId): Promise<string> =>
    (await ask('CreatePion', { cardId: card, type, payload }, { type, card, read: true, confirmed: true }))
      .id;
  return { ...story, anna, bo, ask, homeId, cottage, cardId, store, add };
}
/**
 * Taken from what `moveIn` returns, so a value added there is known to every chapter without being
 * declared again.
 */
type Household = Awaited<ReturnType<typeof moveIn>>;

async function homes({ ask, homeId, cottage, cardId, store }: Household) {
  const id = homeId;
  // Anna made the villa first; from here on the cottage leads, as the next two answers show.
  await ask('ReorderHomes', { homeIds: [cottage, id] }, true);
  await ask('Homes', {}, [{ id: cottage }, { id, tags: [{ title: 'Room' }, { title: 'Item' }] }]);
  await ask('ShareUserQuery', {}, { homes: [{ id: cottage }, { id }], language: { label: 'en' } });
  await ask(
    'HomeOptions',
    { id },
    { attributes: { fuseSize: { values: having({ value: 'noElectricity' }) } } },
  );
  const facts = { city: 'Visby', roomsAndFloors: { floors: 2 } };
  // The title is not sent, yet 'Villa' is expected back: fields that are left out keep their
  // value.
  await ask('UpdateHome', { id, ...facts }, { title: 'Villa', ...facts });
  await ask(
    'UpdateHomeProperties',
    { id, type: ['house'], peopleInHome: true, apartmentNumber: '1101' },
    { id },
  );

  const [front, garden, porch] = [
    await store(await photo()),
    await store(await photo()),
    await store(await photo()),
  ];
  await ask('UpdateHomeImage', { id, image: front }, { image: { id: front, largeUrl: ADDRESS } });
  for (const image of [garden, porch]) await ask('AddToHomeImages', { home: id, image }, { id });
  await ask('deleteFromHomeImages', { home: id, image: porch }, { id });
  // Of front, garden and porch only the first two are left. With garden moved to the front it
  // becomes the image of the home, and the other images count from 0, so `Home` then shows front
  // with `orderInHome` 0.
  await ask('ReorderHomeImages', { homeId, imageIds: [garden, front], knownImageIds: [front, garden] }, true);
  const { tags } = await ask(
    'Home',
    { id },
    { apartmentNumber: '1101', image: { id: garden }, images: [{ id: front, orderInHome: 0 }] },
  );

  const shortcut = { id: cardId, title: 'Kitchen', order: 1 };
  // `knownTags` names all tags that `Home` just answered, and `tags` only the kitchen. Those known
  // but not wanted are gone afterwards, which leaves a list of one.
  await ask(
    'UpdateHomeTags',
    { id, tags: [shortcut], knownTags: tags.map((tag: { id: string }) => tag.id) },
    { tags: [shortcut] },
  );
  await ask('DeleteShortcut', { home: id, tag: cardId }, { tags: [] });
  await ask('CreateShortcut', { home: id, tag: cardId }, { tags: [shortcut] });

  const article = { title: TEXT, url: ADDRESS, image: { url: ADDRESS } };
  // `having` only checks that one article fits; `ask` still answers the whole list, so all of them
  // are marked as read below.
  const articles: { id: string }[] = await ask('GeneralFeed', {}, having(article));
  await ask('HomeFeed', { homeId }, []);
  await ask('ReadHomeFeedArticles', { homeId, feedArticleIds: articles.map((one) => one.id) }, true);
  await ask('HowVorlaWorks', {}, having({ name: 'tasks' }));
}

async function cards({ ask, homeId, cottage, cardId, store }: Household) {
  const titles = [{ title: 'Boat' }, { title: 'Shed' }];
  // The same titles serve as input and as expectation, so the cards must also come back in the
  // order in which they were sent.
  const [boat, shed] = await ask('CreateCards', { home: homeId, cards: titles }, titles);
  await ask('UpdateCard', { id: shed.id, title: 'Barn' }, { title: 'Barn' });
  const tag = { id: cardId, title: 'Kitchen' };
  // The tag is sent twice and expected once, so duplicates must be dropped.
  await ask('UpdateCardTags', { id: shed.id, tags: [tag, tag], knownTags: [] }, { tags: [tag] });
  const image = await store(await photo());
  await ask(
    'CardSetCoverPhoto',
    { id: shed.id, image },
    { image: { id: image }, headerImage: { id: image } },
  );
  // The tag just set on the other card makes that card appear as a pion of the kitchen. It has to
  // be the only one, which is why this chapter runs before `pions` fills the kitchen with notes.
  await ask('Card', { id: cardId }, { pions: [{ type: 'card', cardReference: { id: shed.id } }] });
  await ask('CardExists', { homeId, title: 'Barn' }, true);
  await ask('CardView', { id: shed.id, homeId }, true);
  const page = { orderBy: 'recent', orderDirection: 'ASC' };
  // With a limit of 1 and more cards in the home, `hasNextPage` must be true.
  await ask(
    'Cards',
    { homeId, ...page, limit: 1, offset: 0 },
    { ...page, items: [{ id: shed.id }], hasNextPage: true },
  );
  await ask(
    'CreateTemporaryCardAccess',
    { cardId, entries: { pions: { all: true } } },
    { cardPublicUrl: /\/public\//, expirationTime: TIME },
  );

  await ask('moveCardsToHome', { home: cottage, ids: [boat.id] }, [{ id: boat.id }]);
  // Any record fits `{}`, so just the number of cards left is checked. It relies on the boat
  // having moved to the cottage one step earlier.
  await ask('DeleteCard', { id: shed.id }, { id: homeId, cards: [{}, {}, {}] });
  // The kitchen has no pions again, since the card that it referred to was deleted above. Asked
  // earlier, the list would still hold that reference.
  await ask(
    'AllHomeCards',
    { homeId, changedSince: '1' },
    { items: having({ id: cardId, pions: [] }), ids: having(cardId), time: TEXT },
  );

  const { id: card } = await ask('CreateCard', { home: homeId, title: 'Roof' }, { title: 'Roof' });
  await ask('CardTipPions', { card }, having({ type: 'tip', title: TEXT }));
  const tiles = await ask('CardActionPions', { card: cardId }, [{ actionType: 'takeRoomPhotos' }]);
  await ask('ActivityCountsQuery', {}, { items: { todo: { count: 1 } } });
  await ask('DeletePions', { ids: [tiles[0].id] }, [{ id: tiles[0].id }]);
  // Either answer will do here; only its type is checked.
  await ask(
    'SendDismissActionPionPushNotification',
    { cardId, actionPionType: 'takeRoomPhotos' },
    (sent: unknown) => typeof sent === 'boolean',
  );
}

async function pions({ ask, as, bo, homeId, cardId, add }: Household) {
  const note = await add('note', { title: 'Paint', content: 'Linseed' });
  // Only the title is sent, and the content must stay 'Linseed'.
  await ask(
    'UpdatePion',
    { id: note, payload: { title: 'Wall paint' } },
    { title: 'Wall paint', content: 'Linseed', card: cardId },
  );
  await ask('FetchPion', { id: note }, { title: 'Wall paint', cardInfo: { id: cardId } });

  const payload = { content: 'Plumber', source: 'shareExtension' };
  // Shared to a home without naming a card, so the note has no card and lies in the inbox. The
  // next two checks need it there, and `MovePion` then takes it into the kitchen.
  const { id: shared } = await ask(
    'ShareCreatePionMutation',
    { home: homeId, type: 'note', payload },
    { type: 'note' },
  );
  await ask('Pions', { homeId, cardless: true }, { count: 1, items: [{ id: shared, card: null }] });
  await ask(
    'InboxActivityQuery',
    {},
    { items: { inbox: { count: 1, items: [{ id: shared, ...payload }] } } },
  );
  await ask('MovePion', { cardId, pionIds: [shared] }, [{ id: shared, card: cardId }]);
  await ask('ReorderUserPion', { pion: shared, order: 0 }, { pion: shared, order: 0 });
  // A copy must have an id of its own; the original stays where it is.
  const [copy] = await ask('CopyPions', { cardId, pionIds: [shared] }, [
    { id: (id: string) => id !== shared, type: 'note' },
  ]);
  await ask('DeletePion', { id: copy.id }, { id: copy.id });

  const event = { eventTitle: 'New oven', startDate: '2021-05-01', showOnTimeline: true };
  const eventId = await add('timeline', event);
  await ask('TimelinesQuery', { homeId }, [{ ...event, cardTitle: 'Kitchen' }]);

  // Anna made all of this, so it is new to Bo. He views the two notes one by one, which leaves the
  // event as the single new entry; after the whole card is viewed, the count is 0.
  await as(bo)('PionView', { id: note }, true);
  await as(bo)('PionsView', { ids: [shared], homeId }, true);
  await as(bo)(
    'Activity',
    {},
    { items: { new: { items: [{ id: eventId }] }, tips: { items: having({ read: false }) } } },
  );
  await as(bo)('NewContentByHome', { homeId }, { items: having({ id: eventId }) });
  await as(bo)('SetAllCardPionsViewed', { cardId }, true);
  await as(bo)('ActivityCountsQuery', {}, { items: { new: { count: 0 } } });
}

async function files({ ask, store, add }: Household) {
  const pionId = await add('photo', {});
  const { photos } = await ask(
    'CreateAndAssociateFile',
    { pionId, order: 0, upload: null },
    { photos: [{ name: 'Tap.jpg', tinyUrl: ADDRESS }] },
    part(await photo(), 'Tap.jpg'),
  );
  // The address is kept in order to see below that the turned picture gets another one.
  const [{ id, url }] = photos;
  // The order is 1, so the new file stands behind the first, and only its id is unknown
  // beforehand.
  await ask('UploadToPion', { pionId, order: 1 }, { payload: { files: [id, TEXT] } }, part(await photo()));
  await ask('UpdateImageFile', { id, caption: 'Tap' }, { caption: 'Tap' });
  await ask('RotateImage', { id }, { width: 40, height: 60, url: (turned: string) => turned !== url });
  await ask('DeleteFile', { id }, true);

  const page = { name: 'page.jpg', content: await photo() };
  // Two uploads are two nulls, and each part is named by the path of the null that it fills. The
  // joined file has a page for each picture, so the annotation on page 2 below has a page to lie
  // on.
  const joined = await ask(
    'CreatePDF',
    { upload: [null, null] },
    { id: TEXT },
    { 'variables.upload.0': page, 'variables.upload.1': page },
  );
  const annotations = [{ page: 2, caption: 'Warranty', bookmarked: true }];
  await ask('UpdatePDFFile', { id: joined.id, annotations }, { pages: 2, annotations });

  const { id: scene } = await ask('CreateFile', { notes: [] }, { id: TEXT }, part('a map of the room'));
  const file = await store(await photo());
  // A note is sent with the id of a file and comes back with that file as its `image`.
  await ask(
    'UpdateFile',
    { id: scene, notes: [{ caption: 'Valve', file }] },
    { notes: [{ caption: 'Valve', image: { id: file } }] },
  );
}

async function products({ ask, homeId, store, add }: Household) {
  const product = { brand: 'Asko', model: 'DW4860' };
  const remoteKey = await store(await typePlate());
  await ask('RecognizeTypePlate', { remoteKey }, { detectedWords: having({ DetectedText: 'ASKO' }) });
  await ask('DetectTypePlateContent', { remoteKey }, { brand: /asko/i, model: product.model });
  await ask('DetectBrand', { remoteKey }, /asko/i);
  await ask('DetectModel', { remoteKey, brand: product.brand }, having({ model: product.model }));

  // Must be stored before the two questions that follow: they expect its 'Dishwasher' as the type
  // of product and its one picture as the only photo.
  await add('brand', { ...product, productInfo: 'Dishwasher', file: await store(await photo()) });
  await ask('DetectProductType', { ...product, remoteKey }, 'Dishwasher');
  await ask('productPhotos', product, [{ mediumUrl: ADDRESS }]);

  // The manual lies on the kitchen card first, so that `FindAndCreatePDFPion` has a file to find
  // for the same model and can add it to a card without a title.
  await add('pdf', { title: 'Manual DW4860', file: await store(await pdf('Manual DW4860')) });
  const { id: card } = await ask('CreateCard', { home: homeId, title: null }, { title: null });
  await ask(
    'FindAndCreatePDFPion',
    { card, type: 'pdf', payload: product },
    { card, autoCreated: true, file: { pages: 1 } },
  );
  // No manual is stored for this model, so what comes back is a pending pion, which can then be
  // deleted by its id.
  const { id } = await ask(
    'CreateCardTask',
    { card, type: 'manual', payload: { brand: 'Asko', model: 'Unknown' } },
    { type: 'pending', card },
  );
  await ask('DeleteCardTask', { pendingPionId: id }, { id });
}

async function search({ ask, homeId, cardId, add }: Household) {
  // Written with a capital and searched for without one, so case must not matter. The word may
  // occur in no other pion of the home, as the counts of 1 show.
  const note = await add('note', { content: 'Stopcock' });
  await ask(
    'SearchStatsQuery',
    { homeId, searchType: 'stats', searchText: 'stopcock' },
    { stats: having({ type: 'note', count: 1 }) },
  );
  await ask(
    'SearchResultsQuery',
    { homeId, searchText: 'stopcock' },
    { pions: [{ id: note }], cards: [], allPionsCount: 1 },
  );

  const context = [{ home: homeId }];
  // `context` comes before the spread, so a single call can replace it, as the one for onboarding
  // does with an empty list. Suggestions need only contain the expected entry.
  const suggest = (name: string, variables: object, expected: object) =>
    ask(name, { context, ...variables }, having(expected));
  await suggest('SearchTagsSuggestionsQuery', { type: 'searchTags', query: 'Kit' }, { id: cardId });
  await suggest(
    'SuggestionTagsQuery',
    { type: 'mostUsed', query: '' },
    { id: TEXT, title: 'Room', cardCount: 1 },
  );
  await suggest(
    'TitleSuggestionsQuery',
    { type: 'titles', title: 'Kitchen' },
    { tags: having({ id: cardId }) },
  );
  await suggest(
    'SearchTitlesSuggestionsQuery',
    { type: 'searchTitles', query: 'Bath' },
    { title: 'Bathroom' },
  );
  await suggest(
    'PriorityTitlesSuggestionsQuery',
    { type: 'priorityTitles' },
    { placeholderImageSvg: ADDRESS },
  );
  await suggest('SpecialCasesSuggestionsQuery', { type: 'specialCases', multilang: true }, { title: 'Rum' });
  await suggest(
    'OnBoardingSuggestionsQuery',
    { type: 'onBoarding', mode: 'rooms', context: [] },
    { title: 'Kitchen' },
  );
  await suggest(
    'PionSuggestionsQuery',
    { type: 'pions', pionType: 'pdf' },
    { payload: { _key: 'will', text: TEXT } },
  );
  await suggest('BrandSuggestionsQuery', { query: 'ask' }, { title: /asko/i });
  // Dismisses the suggestion with the key 'will', so it has to come after the query that expects
  // to find it.
  await ask('DismissSuggestionsMutation', { homeId, suggestions: ['will'] }, true);
}

async function tasks({ ask, as, bo, homeId, cardId }: Household) {
  const type = 'tasksList';
  const list = await ask(
    'CreateCrowList',
    { home: homeId, type, payload: { title: 'Spring' } },
    { title: 'Spring', type, tasks: [] },
  );
  const crowListId = list.id;
  // Only the icon is sent; the title stays 'Spring'.
  await ask(
    'UpdateCrowList',
    { id: crowListId, home: homeId, payload: { icon: '🌱' } },
    { title: 'Spring', icon: '🌱' },
  );
  await ask('reorderCrowLists', { type, homeId, crowListIds: [crowListId] }, true);
  await ask(
    'CreateTemporaryCrowListAccess',
    { crowListId },
    { crowListPublicUrl: /\/public\//, expirationTime: TIME },
  );

  // The list is named twice under different names, as `crow_list_id` going in and as `tasksList`
  // coming out. Null means a task without a list.
  const add = async (title: string, tasksList: string | null, cards: string[] = []) =>
    (
      await ask(
        'CreateCrow',
        { homeId, type: 'task', cards, payload: { title, crow_list_id: tasksList } },
        { title, tasksList, type: 'task', done: false },
      )
    ).id;
  const [sweep, oil, loose] = [
    await add('Sweep', crowListId),
    await add('Oil', crowListId, [cardId]),
    await add('Call', null),
  ];
  // New tasks go to the end, so the order was sweep, oil. Turned round, oil comes first and is the
  // `prevTask` of sweep.
  await ask('ReorderCrows', { type: 'task', homeId, crowListId, crowIds: [oil, sweep] }, true);
  await ask('CrowLists', { type }, [{ id: crowListId, tasks: [{ id: oil }, { id: sweep, prevTask: oil }] }]);
  // Null asks for the tasks without a list, not for all tasks, so the two of the list must be
  // absent.
  await ask('Tasks', { crowListId: null }, [{ id: loose }]);
  await ask('CardCrows', { card: cardId }, [{ id: oil, cards: [{ id: cardId }] }]);
  await as(bo)('ViewCrows', { ids: [oil] }, true);

  await ask(
    'UpdateTask',
    { id: loose, homeId, payload: { reminder: 'week' } },
    { title: 'Call', reminder: 'week' },
  );
  // Has to come before the deletion in bulk, which takes done tasks only and would otherwise
  // answer an empty list. The loose task is outside the list and stays, so it is deleted by
  // itself.
  await ask('UpdateTasks', { homeId, crowListId, payload: { done: true } }, [{ done: true }, { done: true }]);
  await ask('DeleteTasks', { homeId, crowListId, condition: 'done' }, [{ id: oil }, { id: sweep }]);
  await ask('DeleteTask', { id: loose }, { id: loose });
  // The record that `CreateCrowList` answered is passed whole as the variables.
  await ask('DeleteCrowList', list, { id: crowListId });
}

async function assets({ ask, homeId, cardId }: Household) {
  const payload = { assetId: '4711' };
  const { id } = await ask(
    'CreateCrow',
    { homeId, type: 'asset', cards: [cardId], payload },
    { type: 'asset' },
  );
  await ask('AssetExists', { payload }, { id });
  await ask(
    'UpdateAssetMutation',
    { id, payload: { statusUpdate: { status: 'broken' } } },
    { status: 'broken' },
  );
  // The update is shown with the name of the person who made it. `account` later renames Anna to
  // Ann, so this chapter has to run before that one.
  await ask('AssetDetails', { id }, { ...payload, statusUpdates: [{ status: 'broken', userName: 'Anna' }] });
  await ask('Assets', { cardId }, [{ id, cards: [{ id: cardId }] }]);
  await ask('SendStatusUpdateEmailMutation', { type: 'statusUpdate', payload: { id } }, true);
  // Without a payload the request still succeeds, but its answer is false.
  await ask('sendEmail', { type: 'statusUpdate' }, false);
}

async function start({ ask, anna, homeId, cardId, add }: Household) {
  const note = await add('note', { title: 'Wi-Fi' });
  await ask('AddToFavorites', { objectId: cardId, objectType: 'card' }, true);
  await ask('AddToFavorites', { objectId: note }, true);
  // Names only the note, which was added last. It moves to the front, and the card that is not
  // mentioned stays behind it.
  await ask('ReorderFavorites', { homeId, reorderData: [{ id: note, type: 'pion' }] }, true);
  await ask('Favorites', { homeId }, { items: [{ id: note }, { id: cardId, __typename: 'Card' }] });
  await ask('DeleteFromFavorites', { objectId: note }, true);

  // Checked for one fitting entry, but the tap below goes to the first of the whole list, which
  // may be another.
  const [suggestedAction] = await ask(
    'SuggestedActions',
    { home: homeId },
    having({ pinToBottom: true, action: { type: 'deeplink' } }),
  );
  await ask(
    'SuggestedActionTap',
    { suggestedAction },
    { taskId: suggestedAction.taskId, read: true, readCount: 1 },
  );
  await ask(
    'CreateEvent',
    { type: 'open', objecttype: 'app' },
    { type: 'open', objectType: 'app', user: { id: anna.id } },
  );

  const device = { deviceId: 'phone', deviceType: 'android', deviceToken: 'token' };
  await ask('SetDevice', device, { ...device, user: anna.id });
  await ask('ResetDeviceBadge', device, true);
  await ask('UnsetDevice', device, device);
}

async function account({ server, ask, as, anna, store }: Household) {
  const { id } = anna;
  await ask('UpdateUser', { id, language: 'sv' }, { language: { label: 'sv' } });
  await ask(
    'UpdateUserNamesMutation',
    { id, firstName: 'Ann', lastName: '' },
    { firstName: 'Ann', lastName: '' },
  );
  const image = await store(await photo());
  await ask('UpdateUserImage', { id, image }, { image: { id: image } });
  const settings = { receivePushNewTodoAndTip: false };
  await ask('UpdateUserSettings', { settings }, { settings });
  await as(server.nobody())('ResetPassword', { email: anna.email }, true);

  const [password, newEmail] = ['green-gate8', 'ann@example.com'];
  const change = { oldPassword: PASSWORD, newPassword: password, newPasswordConfirm: password };
  // The change of password answers a new token. `ask` is bound to this `Person` object, so the
  // token is replaced on it and not kept in a variable.
  anna.token = (await ask('ChangePasswordMutation', change, { token: TEXT })).token;
  await ask('CheckPassword', { password }, true);
  await ask('ChangeEmail', { newEmail }, true);
  const [mail] = await takeMails(server, newEmail);
  // The code is the first run of six digits in the mail. If no mail came, it is undefined and the
  // next document fails.
  const confirmationCode = mail?.text.match(/\d{6}/)?.[0];
  anna.token = (
    await ask('CompleteChangeEmailMutation', { newEmail, confirmationCode, password }, { token: TEXT })
  ).token;
  await ask('FetchUser', { id }, { email: newEmail, hasPassword: true, settings, createdAt: TIME });
}

/**
 * Runs last, since it takes away what the others use. Bo leaves the home while he is still signed
 * in, and Anna deletes her account only after the home, for she needs it to send both.
 */
async function moveOut({ ask, as, anna, bo, homeId }: Household) {
  await as(bo)('removeUserFromHome', { id: homeId, userId: bo.id }, { id: homeId });
  await as(bo)('LogoutUser', {}, { id: bo.id });
  await ask('DeleteHome', { id: homeId }, { id: homeId });
  await ask('DeleteUser', { id: anna.id }, { id: anna.id });
}

/**
 * `homes` and `cards` come first because they expect lists that the later chapters would lengthen.
 */
const CHAPTERS = [homes, cards, pions, files, products, search, tasks, assets, start, account, moveOut];
const FORMS = { text: (text: string) => text, 'a syntax tree': (text: string) => parse(text) };

test('every document of the app lies in a file named documents.ts', () => {
  // `names` is filled from the files named documents.ts alone, so a document elsewhere would never
  // be missed by the count below. The pattern passes over those files and tests: `home.tsx` is
  // looked at, `home.test.tsx` is not.
  assert.deepEqual(filesWithDocuments(/(?<!\/documents|\.test)\.tsx?$/), []);
});

for (const [kind, form] of Object.entries(FORMS)) {
  test(`every document, sent as ${kind}, gets its answer`, async (t) => {
    // Each form gets a server and a household of its own. 'ours' has to match the ids that
    // `providers` answers with.
    const server = await testServer({
      googleUrl: providers,
      googleClientIds: ['ours'],
      facebookUrl: providers,
      facebookAppId: 'ours',
      facebookAppSecret: 'secret',
    });
    const unsent = new Set(names);
    const as =
      (person: Person): Ask =>
      async (name, variables, expected, parts) => {
        const query = form(document(name));
        // The reference always gets the text, whatever form is sent, so both forms are held to the
        // same answer.
        const reference = referenceFor(document(name));
        const { status, message, data } = await (parts
          ? person.sendForm(query, variables, parts)
          : person.send(query, variables));
        assert.equal(status, 200, `${name}: ${message}`);
        // As text, since the order of the keys is promised too.
        assert.equal(JSON.stringify({ data }, null, 1), JSON.stringify(reference(), null, 1), name);
        // Only the first root field is compared with the expectation.
        const [answer] = Object.values(data);
        assertFits(answer, expected, name);
        // Reached only when all checks have passed, so a document whose answer was wrong still
        // counts as unsent.
        unsent.delete(name);
        return answer;
      };

    const household = await moveIn({ server, as });
    // A chapter that fails does not stop the loop, so the later ones run on whatever it left, and
    // failures after the first may be mere consequences.
    for (const chapter of CHAPTERS) await t.test(chapter.name, () => chapter(household));
    // Compared as a list, so that a failure prints the names of the documents that no chapter
    // sends.
    assert.deepEqual([...unsent], []);
  });
}
