import type { HomeServer } from './homeServer';
import type { SampleFile } from './sampleFiles';

export const PASSWORD = 'birch1234';

export type Person = { id: string; email: string; token: string };

/** An account, made as another device would make it. */
export async function makePerson(server: HomeServer, firstName: string): Promise<Person> {
  const email = `${firstName.toLowerCase()}@example.com`;
  const account = { email, password: PASSWORD, firstName };
  await server.ask(
    `mutation ($email: String, $password: String, $firstName: String) {
      createUser(email: $email, password: $password, firstName: $firstName, acceptTerms: true, acceptPrivacy: true) { email }
    }`,
    account,
  );
  return signInElsewhere(server, email);
}

/** A session on another device. */
export async function signInElsewhere(server: HomeServer, email: string): Promise<Person> {
  const { loginUser } = await server.ask(
    'mutation ($email: String, $password: String) { loginUser(email: $email, password: $password) { id token } }',
    { email, password: PASSWORD },
  );
  return { ...loginUser, email };
}

/** Answers the home's id. */
export async function makeHome(server: HomeServer, { token }: Person, title: string): Promise<string> {
  const query = 'mutation ($title: String) { createHome(title: $title) { id } }';
  return (await server.ask(query, { title }, token)).createHome.id;
}

/** Answers the folder's id. A tag is the title of another folder, which is made when it is missing. */
export async function makeFolder(
  server: HomeServer,
  { token }: Person,
  home: string,
  title: string,
  tags: string[] = [],
): Promise<string> {
  const query = `mutation ($home: ID!, $title: String, $tags: JSON) {
    createCard(home: $home, title: $title, tags: $tags) { id }
  }`;
  const card = { home, title, tags: tags.map((tag) => ({ title: tag })) };
  return (await server.ask(query, card, token)).createCard.id;
}

/** Many at once, without tags. */
export async function makeFolders(server: HomeServer, { token }: Person, home: string, titles: string[]) {
  const query =
    'mutation ($home: ID, $cards: [CardToCreate]) { createCards(home: $home, cards: $cards) { id } }';
  for (let begin = 0; begin < titles.length; begin += 100) {
    const cards = titles.slice(begin, begin + 100).map((title) => ({ title }));
    await server.ask(query, { home, cards }, token);
  }
}

type Item = { home: string; card?: string; type: string; payload: object };

/** Answers the item's id. */
export async function makeItem(server: HomeServer, { token }: Person, item: Item): Promise<string> {
  const query = `mutation ($home: ID, $card: ID, $type: PionTypes, $payload: JSON) {
    createPion(home: $home, card: $card, type: $type, payload: $payload) { id }
  }`;
  return (await server.ask(query, item, token)).createPion.id;
}

/** Puts a file into an item. */
export async function attachFile(server: HomeServer, { token }: Person, id: string, file: SampleFile) {
  const query =
    'mutation ($id: ID, $upload: UploadType) { createAndAssociateFile(pionId: $id, upload: $upload) { id } }';
  await server.ask(query, { id }, token, file);
}

/** A file that lies nowhere yet: an item or a cover takes it by the id that this answers. */
export async function storeFile(
  server: HomeServer,
  { token }: Pick<Person, 'token'>,
  file: SampleFile,
  notes?: object[],
): Promise<string> {
  const query = `mutation ($upload: UploadType, $notes: JSON) {
    createFile(upload: $upload, notes: $notes) { id }
  }`;
  return (await server.ask(query, { notes }, token, file)).createFile.id;
}

/** Gives the password on the page of the newest invitation's link, which shows whose the address is. */
export async function confirmInvited(server: HomeServer, email: string, password = PASSWORD) {
  const link = await server.printedLink(email, '/public/invitation/');
  const { ok, status } = await fetch(link, {
    method: 'POST',
    headers: { 'content-type': 'application/x-www-form-urlencoded' },
    body: `${new URLSearchParams({ password })}`,
  });
  if (!ok) throw new Error(`The page of the invitation refused (${status}).`);
}

/** Lets `guest` into the home, as an accepted invitation does. */
export async function addMember(server: HomeServer, owner: Person, home: string, guest: Person) {
  const invite = 'mutation ($home: ID, $email: String) { shareHome(homeId: $home, email: $email) { id } }';
  const { shareHome } = await server.ask(invite, { home, email: guest.email }, owner.token);
  await confirmInvited(server, guest.email);
  const accept = 'mutation ($id: ID) { acceptShareHomeInvite(inviteId: $id) { home { id } } }';
  await server.ask(accept, shareHome, guest.token);
}

type NewTask = { title: string; crow_list_id?: string; due_date?: string; done?: boolean };

/** Answers the task's id. */
export async function makeTask(
  server: HomeServer,
  { token }: Person,
  home: string,
  payload: NewTask,
  cards?: string[],
): Promise<string> {
  const query = `mutation ($home: ID, $cards: JSON, $payload: JSON) {
    createCrow(homeId: $home, cards: $cards, payload: $payload) { id }
  }`;
  return (await server.ask(query, { home, cards, payload }, token)).createCrow.id;
}

type NewList = { title: string; color?: string; icon?: string; description?: string; tasks?: string[] };

/** Answers the list's id. */
export async function makeTaskList(
  server: HomeServer,
  person: Person,
  home: string,
  { tasks = [], ...payload }: NewList,
): Promise<string> {
  const query = `mutation ($home: ID, $payload: JSON) {
    createCrowList(home: $home, type: "tasksList", payload: $payload) { id }
  }`;
  const { id } = (await server.ask(query, { home, payload }, person.token)).createCrowList;
  for (const title of tasks) await makeTask(server, person, home, { title, crow_list_id: id });
  return id;
}

/** The person's lists as the server has them. A task is its title, after a "✓ " when it is done. */
export async function readTaskLists(server: HomeServer, { token }: Person) {
  const query = `{ crowLists { home { title } ... on TasksList {
    title description color icon tasks { ... on CrowTask { title done } }
  } } }`;
  const lists: { title: string; tasks: NewTask[] }[] = (await server.ask(query, {}, token)).crowLists;
  return lists.map((list) => ({
    ...list,
    tasks: list.tasks.map(({ title, done }) => (done ? `✓ ${title}` : title)),
  }));
}

/** The home's tasks as the server has them, by title. A tag is its folder's title. */
export async function readTasks(server: HomeServer, { token }: Person, home: string) {
  const query = `query ($home: ID) { tasks(homeId: $home) { ... on CrowTask {
    title description done dueDate reminder tasksList cards { title }
  } } }`;
  const tasks: { title: string; cards: { title: string }[] }[] = (await server.ask(query, { home }, token))
    .tasks;
  return tasks
    .map((task) => ({ ...task, cards: task.cards.map(({ title }) => title) }))
    .sort((a, b) => a.title.localeCompare(b.title));
}

type NewAsset = { assetId: string; title?: string; space?: string; product?: string };

/** A thing that the partner keeps track of. Answers the asset's id. */
export async function makeAsset(
  server: HomeServer,
  { token }: Person,
  home: string,
  payload: NewAsset,
): Promise<string> {
  const query = `mutation ($home: ID, $payload: JSON) {
    createCrow(homeId: $home, type: "asset", payload: $payload) { id }
  }`;
  return (await server.ask(query, { home, payload }, token)).createCrow.id;
}

/** An item with notes that were placed in a room, each with its picture. Answers the item's id. */
export async function makeRoom(
  server: HomeServer,
  person: Person,
  place: Pick<Item, 'home' | 'card'>,
  notes: { caption: string; description?: string; picture: SampleFile }[],
): Promise<string> {
  const list = [];
  for (const [order, { picture, ...texts }] of notes.entries())
    list.push({
      ...texts,
      order,
      noteAnchorId: `note-${order}`,
      pointerAnchorId: `pointer-${order}`,
      file: await storeFile(server, person, picture),
    });
  const map = { name: 'map', mimeType: 'application/octet-stream', buffer: Buffer.from('a map of the room') };
  const file = await storeFile(server, person, map, list);
  return makeItem(server, person, { ...place, type: 'arNote', payload: { file } });
}
