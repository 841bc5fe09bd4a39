import { document } from './documents.ts';
import { doneBy, photo } from './samples.ts';
import { Person, type TestServer } from './server.ts';

export const PASSWORD = 'blue-door7';
export const CONSENTS = { acceptTerms: true, acceptPrivacy: true };

export async function signIn(server: TestServer, variables: Record<string, unknown>) {
  const { user } = await server.nobody().call(document('LoginUser'), variables);
  return new Person(server.url, user.id, user.email, user.token);
}

/** Somebody with a password, made the way the app does it. Their address is not confirmed. */
export async function signUp(server: TestServer, email: string, headers: Record<string, string> = {}) {
  await server.nobody().send(document('SignupUser'), { email, password: PASSWORD, ...CONSENTS }, headers);
  return signIn(server, { email, password: PASSWORD });
}

export const isSignedIn = async (person: Person) =>
  (await person.send(document('FetchUser'), { id: person.id })).status === 200;

/** Opens a page as a browser would, or sends its form. */
export async function visit(
  url: string,
  form?: Record<string, string>,
  headers: Record<string, string> = {},
) {
  const answer = await fetch(url, {
    headers,
    ...(form && { method: 'POST', body: new URLSearchParams(form) }),
  });
  return { status: answer.status, text: await answer.text() };
}

/** A picture that lies nowhere yet. Answers its id. */
export const uploadPicture = async (person: Person): Promise<string> =>
  (await doneBy(person).store(await photo())).id;
