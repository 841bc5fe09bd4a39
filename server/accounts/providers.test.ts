/*
 * Stands in for Google, Facebook and Apple with one local HTTP server, points a test server's
 * provider addresses at it and signs people in through it. Since each credential spells out the
 * app, person and address to answer with, a test decides what a provider says by the string it
 * sends. The fake has to be listening before its port is read for the settings. The tests share
 * one server and its database, so accounts made by one are still there for the next.
 */
import assert from 'node:assert/strict';
import { generateKeyPairSync, verify } from 'node:crypto';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { text } from 'node:stream/consumers';
import { after, test } from 'node:test';
import { CONSENTS, isSignedIn, PASSWORD, signIn, signUp } from '../test/accounts.ts';
import { document } from '../test/documents.ts';
import { testServer } from '../test/server.ts';

const { publicKey, privateKey } = generateKeyPairSync('ec', { namedCurve: 'P-256' });

/**
 * The signature covers the text "head.claims". It is checked as the two raw numbers side by side,
 * the form that signed web tokens use, where `verify` would otherwise expect DER. A null secret
 * leaves an empty signature, which does not verify.
 */
function isOurs(secret: string | null) {
  const [head, claims, signature = ''] = secret?.split('.') ?? [];
  const key = { key: publicKey, dsaEncoding: 'ieee-p1363' } as const;
  return verify('sha256', Buffer.from(`${head}.${claims}`), key, Buffer.from(signature, 'base64url'));
}

/** All three providers. A credential here reads "app/person/address", and says just that. */
const providers = createServer(async (request, response) => {
  const { pathname, searchParams } = new URL(request.url ?? '', 'http://localhost');
  const form = new URLSearchParams(await text(request));
  const bearer = request.headers.authorization?.replace('Bearer ', '');
  // The bearer comes last because a request to /debug_token carries "ours|secret" there, and the
  // token it asks about in `input_token`.
  const credential =
    form.get('access_token') ?? form.get('code') ?? searchParams.get('input_token') ?? bearer;
  const [aud, sub, email = ''] = credential?.split('/') ?? [];
  const verified = !email.startsWith('unverified');
  const claims = { iss: 'https://appleid.apple.com', aud, sub, email, email_verified: String(verified) };
  const answer = {
    '/oauth2/v3/tokeninfo': claims,
    '/oauth2/v3/userinfo': { given_name: 'Anna' },
    '/debug_token': bearer === 'ours|secret' && { data: { is_valid: true, app_id: aud, user_id: sub } },
    '/me': { email: verified ? email : undefined, first_name: 'Anna' },
    '/auth/token': isOurs(form.get('client_secret')) && {
      id_token: `head.${Buffer.from(JSON.stringify(claims)).toString('base64url')}.signature`,
    },
  }[pathname];
  // "down" breaks the connection without any answer. Otherwise a 200 takes a known path, a passed
  // check and a person.
  if (aud === 'down') response.destroy();
  else response.writeHead(answer && sub ? 200 : 400).end(JSON.stringify(answer || {}));
}).listen(0, '127.0.0.1');
// The port is chosen by the system, and `address()` has none to give before this event.
await new Promise((resolve) => providers.once('listening', resolve));
after(() => providers.close());

const url = `http://127.0.0.1:${(providers.address() as AddressInfo).port}`;
const server = await testServer({
  googleUrl: url,
  googleClientIds: ['ours'],
  facebookUrl: url,
  facebookAppId: 'ours',
  facebookAppSecret: 'secret',
  appleUrl: url,
  appleClientIds: ['ours'],
  applePrivateKey: privateKey.export({ type: 'pkcs8', format: 'pem' }).toString(),
});
const nobody = server.nobody();

const SENT_AS = {
  google: (token: string) => ({ googleTokens: { access_token: token } }),
  facebook: (token: string) => ({ facebookToken: token }),
  apple: (token: string) => ({ appleCode: token, firstName: 'Anna' }),
};

for (const [name, sent] of Object.entries(SENT_AS)) {
  test(`${name} makes an account only with both consents, and finds it again`, async () => {
    const email = `${name}@example.com`;
    const credential = sent(`ours/1/${email}`);
    const unknown = await nobody.refused(document('LoginUser'), { ...credential, acceptTerms: true });
    assert.deepEqual([unknown.status, unknown.details], [400, [{ reason: 'noAccount' }]]);

    // The address typed here must lose to the one that the provider confirms.
    const { user } = await nobody.call(document('LoginUser'), {
      ...credential,
      ...CONSENTS,
      email: 'other@example.com',
    });
    assert.deepEqual(
      [user.email, user.firstName, user.acceptTerms, user.acceptPrivacy],
      [email, 'Anna', true, true],
    );
    // The address has changed but the person is still 1, so the account is found by the provider's
    // id for them.
    assert.equal((await signIn(server, sent('ours/1/moved@example.com'))).id, user.id);
  });

  test(`${name} opens nothing that it does not confirm for this app`, async () => {
    const { email } = server.person('Bo');
    const unverified = server.person('Unverified').email;
    // In turn: a token for another app, one that says nothing, a provider that hangs up, and an
    // address that is not verified.
    for (const token of [`theirs/2/${email}`, 'made-up', `down/2/${email}`, `ours/2/${unverified}`])
      assert.equal(
        (await nobody.send(document('LoginUser'), { ...sent(token), ...CONSENTS, email })).status,
        400,
      );
  });
}

test('checking a sign-up tells an identity with an account from a new one', async () => {
  const { email } = server.person('Cleo');
  for (const [name, sent] of [
    ['ValidateGoogleSignUpDataQuery', SENT_AS.google],
    ['ValidateFacebookSignUpDataQuery', SENT_AS.facebook],
  ] as const) {
    assert.equal(
      (await nobody.call(document(name), sent('ours/3/new@example.com'))).validateSignUpData,
      true,
    );
    // Person 3 has not signed in before; Cleo's address alone makes this a known identity.
    const { status, message } = await nobody.refused(document(name), sent(`ours/3/${email}`));
    assert.deepEqual([status, message], [400, 'User already exists']);
  }
});

test('who signed up with the address of another is out when its owner comes through a provider', async () => {
  const squatter = await signUp(server, 'dag@example.com');
  const dag = await signIn(server, SENT_AS.google('ours/4/dag@example.com'));
  // The account stays the same one, but the session opened by password is gone, and the password
  // no longer works either.
  assert.deepEqual([dag.id, await isSignedIn(dag), await isSignedIn(squatter)], [squatter.id, true, false]);
  await nobody.refused(document('LoginUser'), { email: dag.email, password: PASSWORD });
});
