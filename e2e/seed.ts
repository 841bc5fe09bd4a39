import type { HomeServer } from './homeServer';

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
  const { loginUser } = await server.ask(
    'mutation ($email: String, $password: String) { loginUser(email: $email, password: $password) { id token } }',
    account,
  );
  return { ...loginUser, email };
}

/** Answers the home's id. */
export async function makeHome(server: HomeServer, { token }: Person, title: string): Promise<string> {
  const query = 'mutation ($title: String) { createHome(title: $title) { id } }';
  return (await server.ask(query, { title }, token)).createHome.id;
}

/** Answers the folder's id. */
export async function makeFolder(
  server: HomeServer,
  { token }: Person,
  home: string,
  title: string,
): Promise<string> {
  const query = 'mutation ($home: ID!, $title: String) { createCard(home: $home, title: $title) { id } }';
  return (await server.ask(query, { home, title }, token)).createCard.id;
}

type Item = { home: string; card?: string; type: string; payload: object };

/** Answers the item's id. */
export async function makeItem(server: HomeServer, { token }: Person, item: Item): Promise<string> {
  const query = `mutation ($home: ID, $card: ID, $type: PionTypes, $payload: JSON) {
    createPion(home: $home, card: $card, type: $type, payload: $payload) { id }
  }`;
  return (await server.ask(query, item, token)).createPion.id;
}
