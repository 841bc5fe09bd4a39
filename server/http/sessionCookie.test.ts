/*
 * Checks sessions that are split in two: a sealed token that the page can read and a cookie that
 * it cannot. `Browser` plays the app, remembering both halves from the answers, and `statusWith`
 * tries a chosen pair on a simple query. The tests go from HTTP requests, through a change of
 * password and signing out, to the socket, all on one server, so each signs up its own person.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { io } from 'socket.io-client';
import { PASSWORD, signUp } from '../test/accounts.ts';
import { document } from '../test/documents.ts';
import { testServer } from '../test/server.ts';
import '../test/quickPasswords.ts';

const server = await testServer();
const ME = '{ homes { id } }';

/** The app on plain http: `token` is what its scripts can read, `cookie` what they cannot. */
class Browser {
  token = '';
  cookie = '';
  setCookie = '';

  /**
   * Uses the halves that this browser holds, unless others are given.
   */
  async send(
    query: unknown,
    variables?: object,
    { token, cookie }: Pick<Browser, 'token' | 'cookie'> = this,
  ) {
    // The `x-vorla-session` header asks for the sealed kind of token. The other cookie, `theme`,
    // is there so that the server has to pick its own out of several.
    const response = await fetch(`${server.url}/graphql`, {
      method: 'POST',
      headers: {
        'content-type': 'application/json',
        'x-vorla-session': 'cookie',
        authorization: `Bearer ${token}`,
        cookie: `theme=dark; ${cookie}`,
      },
      body: JSON.stringify({ query, variables }),
    });
    this.setCookie = response.headers.get('set-cookie') ?? '';
    // Keeps only the name and value, as a browser sends them back. An answer that sets no cookie
    // gives an empty text here, and the earlier cookie stays.
    this.cookie = this.setCookie.split(';')[0] || this.cookie;
    // biome-ignore lint/suspicious/noExplicitAny: each document has its own answer
    return { status: response.status, data: ((await response.json()) as any).data };
  }

  /**
   * The cookie is stored by `send`; only the token has to be taken from the answer.
   */
  static async signedIn(email: string) {
    const browser = new Browser();
    const { data } = await browser.send(document('LoginUser'), { email, password: PASSWORD });
    browser.token = data.user.token;
    return browser;
  }
}

/**
 * A new `Browser` each time, so that a cookie set by the answer does not change the one under
 * test.
 */
const statusWith = async (token: string, cookie: string) =>
  (await new Browser().send(ME, {}, { token, cookie })).status;

test('a sealed token and its cookie open the session together, and neither does alone', async () => {
  const { email } = await signUp(server, 'anna@example.com');
  const [{ token, cookie, setCookie }, other] = [
    await Browser.signedIn(email),
    await Browser.signedIn(email),
  ];
  // Eight digits of seconds are at least 115 days, so the cookie outlives the closing of the
  // browser.
  assert.match(setCookie, /; Max-Age=\d{8}; Path=\/; HttpOnly; SameSite=Strict$/);
  assert.equal(await statusWith(token, cookie), 200);
  // Each case lacks one half or has a wrong one. The second pairs the token with a cookie of the
  // same person from another sign-in, so belonging to the same person is not enough.
  for (const [name, given, cookies] of [
    ['a copy of what the page has stored', token, ''],
    ['that in another browser', token, other.cookie],
    ['a page on another port, whose requests carry the cookie', '', cookie],
    ['a program on another port, which is sent the cookie', cookie.split('=')[1] ?? '', cookie],
    ['a token that is cut short', token.slice(0, 12), cookie],
  ] as const)
    assert.equal(await statusWith(given, cookies), 401, name);
});

test('no other origin may ask for a sealed token, or read an answer to a request with cookies', async () => {
  const { headers } = await fetch(`${server.url}/graphql`, { method: 'OPTIONS' });
  // A browser sends a header of this kind to another origin only if it is listed, and shows an
  // answer to a request with cookies only if credentials are allowed.
  assert.doesNotMatch(`${headers.get('access-control-allow-headers')}`, /session|\*/i);
  assert.equal(headers.get('access-control-allow-credentials'), null);
});

test('a new password ends the old sealed token and other browsers; signing out ends the new one', async () => {
  const { email } = await signUp(server, 'bo@example.com');
  const [browser, other] = [await Browser.signedIn(email), await Browser.signedIn(email)];
  const { token: old, cookie } = browser;
  const passwords = { oldPassword: PASSWORD, newPassword: 'red-door8', newPasswordConfirm: 'red-door8' };
  const { token } = (await browser.send(document('ChangePasswordMutation'), passwords)).data.changePassword;
  // The cookie was read before the change: the new token goes with the old cookie, while the old
  // token no longer does.
  assert.deepEqual(
    [await statusWith(token, cookie), await statusWith(token, ''), await statusWith(old, cookie)],
    [200, 401, 401],
  );
  assert.equal((await other.send(ME)).status, 401);
  // The pair is given because `browser` itself still holds the old token.
  await browser.send(document('LogoutUser'), {}, { token, cookie });
  assert.equal(await statusWith(token, cookie), 401);
});

test('the socket asks for both halves too', async (context) => {
  const anna = await signUp(server, 'cleo@example.com');
  const { token, cookie } = await Browser.signedIn(anna.email);
  const bo = server.person('Bo');
  /** The last message is one that works, so that its answer shows the first to have been looked at. */
  const timesLetIn = async (given: string, cookies: string) => {
    // `forceNew` gives each call its own connection; a shared one would keep the cookie it was
    // opened with.
    const socket = io(server.url, {
      transports: ['websocket'],
      extraHeaders: { cookie: cookies },
      forceNew: true,
    });
    context.after(() => socket.disconnect());
    let times = 0;
    // Bo's plain token always lets the socket in, and his notification can arrive only after that.
    socket.emit('authenticate', { token: given }).emit('authenticate', { token: bo.token });
    socket.on('authorized', () => {
      times += 1;
      server.services.notify.user(bo.id, 'prefetchSuggestedAction', {});
    });
    await new Promise((resolve) => socket.on('prefetchSuggestedAction', resolve));
    // Takes off Bo's own admission: the right pair gives 2 - 1 = 1, half a pair 1 - 1 = 0.
    return times - 1;
  };
  assert.deepEqual(
    [await timesLetIn(token, cookie), await timesLetIn(token, ''), await timesLetIn('', cookie)],
    [1, 0, 0],
  );
});
