/*
 * Runs an HTTP server on a free local port, with one path that trades a signed claim for an access
 * token and one that takes messages bearing that token. Both run through `answer`, which leaves
 * the first to `grant`. The arrays of messages, failures and tokens are shared by the request
 * handler and the returned object, so a test steers and reads the running server through them. The
 * key file ties it together: it holds the private half of the key pair and the address of the
 * token path.
 */
import { generateKeyPairSync, verify } from 'node:crypto';
import { once } from 'node:events';
import { mkdtemp, rm, writeFile } from 'node:fs/promises';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import os from 'node:os';
import path from 'node:path';
import { text } from 'node:stream/consumers';
import { after } from 'node:test';
import type { Message } from '../start/parts/provider.ts';
import { document } from './documents.ts';
import type { Person } from './server.ts';

type Answer = [status: number, body: object];

/**
 * Stands in for the push provider: hands out access tokens for a rightly signed key, and keeps the messages.
 * Give its `settings` to `testServer`, `register` people, and `take` what came once the server has settled.
 */
export async function pushProvider() {
  const { publicKey, privateKey } = generateKeyPairSync('rsa', { modulusLength: 2048 });
  const messages: Message[] = [];
  /** The next messages are answered with these, one each, and are not kept. */
  const failures: Answer[] = [];
  const accessTokens: string[] = [];

  // `url` is set further down, once the port is known. That is early enough, since this runs only
  // for a request, and requests need the address.
  function grant(form: URLSearchParams): Answer {
    const [head, claims = '', signature = ''] = form.get('assertion')?.split('.') ?? [];
    const { aud, scope, exp } = JSON.parse(Buffer.from(claims, 'base64url').toString());
    // The signature covers the first two parts as they were sent, still encoded. `aud` must equal
    // the `token_uri` of the key file, and `exp` counts seconds, hence the division.
    const good =
      form.get('grant_type') === 'urn:ietf:params:oauth:grant-type:jwt-bearer' &&
      verify('sha256', Buffer.from(`${head}.${claims}`), publicKey, Buffer.from(signature, 'base64url')) &&
      aud === `${url}/token` &&
      scope.endsWith('.messaging') &&
      exp > Date.now() / 1000;
    if (!good) return [400, { error: 'invalid_grant' }];
    accessTokens.push(`access-${accessTokens.length}`);
    return [200, { access_token: accessTokens.at(-1), expires_in: 3600 }];
  }

  function answer(address: string | undefined, authorization: string | undefined, body: string): Answer {
    if (address === '/token') return grant(new URLSearchParams(body));
    if (address !== '/v1/projects/household/messages:send') return [404, {}];
    // Only the newest token counts: once `access-1` is handed out, `access-0` gets a 401. This
    // stands before the failures, so a turned-down token uses none of them up.
    if (authorization !== `Bearer ${accessTokens.at(-1)}`) return [401, {}];
    const failure = failures.shift();
    if (!failure) messages.push(JSON.parse(body).message);
    return failure ?? [200, {}];
  }

  const server = createServer(async (request, response) => {
    const [status, body] = answer(request.url, request.headers.authorization, await text(request));
    response.writeHead(status, { 'content-type': 'application/json' }).end(JSON.stringify(body));
  });
  await once(server.listen(0, '127.0.0.1'), 'listening');
  const url = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;

  const folder = await mkdtemp(path.join(os.tmpdir(), 'push-'));
  const keyFile = path.join(folder, 'account.json');
  await writeFile(
    keyFile,
    JSON.stringify({
      project_id: 'household',
      client_email: 'server@example.com',
      private_key: privateKey.export({ type: 'pkcs8', format: 'pem' }),
      token_uri: `${url}/token`,
    }),
  );
  // `close` stops new connections; those still open are cut, so that none keeps the process alive.
  after(async () => {
    server.close().closeAllConnections();
    await rm(folder, { recursive: true });
  });

  return {
    settings: { pushServiceAccount: keyFile, pushUrl: url },
    failures,
    accessTokens,
    /** Gives somebody a phone. Its name is its id and its token. */
    register: (person: Person, phone: string) =>
      person.call(document('SetDevice'), { deviceId: phone, deviceToken: phone, deviceType: 'android' }),
    /** What has come since the last call, by phone. */
    take: () =>
      messages
        .splice(0)
        .map(({ token, data, notification }) => ({
          to: token,
          payload: JSON.parse(data.payload ?? ''),
          ...notification,
        }))
        .sort((a, b) => a.to.localeCompare(b.to)),
  };
}
