import { logCurrentAction } from '@/core/store/actionLog';
import { setReportUser } from '@/platform/services/reporting';
import { ERRORS, TAGS } from './names';
import { initErrorReporting, logError } from './report';

const send = jest.spyOn(globalThis, 'fetch');
const lastReport = () => {
  const [address, init] = send.mock.lastCall ?? [];
  const [header, , event] = String(init?.body).split('\n');
  return { address, header: JSON.parse(header ?? ''), event: JSON.parse(event ?? '') };
};

beforeEach(() => {
  send.mockReset().mockResolvedValue(new Response());
  initErrorReporting({ reportingDsn: 'https://0123abcd:9999ffff@reports.example/4711' });
});

test('a report says what failed, where and after what, and keeps its tag to itself', () => {
  logCurrentAction({ type: 'vorla/General/FETCH_USER/FETCH' });
  setReportUser({ id: 'u1', language: 'sv' });
  const error = new Error('[Card:create]: createCard: 500');
  logError(ERRORS.CARD.CREATE, error, { report: true, tag: { name: TAGS.CARD, value: 'createCard' } });

  const { address, header, event } = lastReport();
  expect(address).toBe('https://reports.example/api/4711/envelope/');
  expect(header.dsn).toBe('https://0123abcd@reports.example/4711');
  expect(error.name).toBe('[Card:create]');
  expect(event).toMatchObject({
    level: 'debug',
    user: { id: 'u1', language: 'sv' },
    tags: { partner: 'vorla', card_error: 'createCard' },
    extra: { ErrorType: 'Handle', lastKnownUserOperation: 'vorla/General/FETCH_USER/FETCH' },
    exception: { values: [{ type: '[Card:create]', value: '[Card:create]: createCard: 500' }] },
  });
  expect(event.exception.values[0].stacktrace.frames.at(-1)).toMatchObject({
    filename: expect.stringContaining('report.test.ts'),
    lineno: expect.any(Number),
  });

  logError(ERRORS.HOMES.DATA_REDUCER, { message: 'a plain object' }, { report: true });
  expect(lastReport().event.tags).toEqual({ partner: 'vorla' });
});

test.each([
  ['a text', 'went wrong', { report: true }],
  ['nothing', undefined, { report: true }],
  ['an object without a message', { message: '' }, { report: true }],
  ['an error nobody asked to report', new Error('x'), { tag: { name: 'a', value: 'b' } }],
])('%s is not reported', (_, error, options) => {
  logError('[Any:key]', error, options);
  expect(send).not.toHaveBeenCalled();
});

test('errors that cannot be changed are reported all the same', () => {
  logError('[Any:key]', Object.freeze(new Error('')), { report: true });
  expect(lastReport().event.exception.values[0].type).toBe('[Any:key]');
});

test('no address or token leaves the device, and a lost report disturbs nobody', async () => {
  send.mockRejectedValue(new TypeError('Network request failed'));
  const message =
    'User anna.berg+1@mail.example refused: Bearer abc.def, https://x.example/?token=s3cret&page=2';
  logError('[Any:key]', new Error(message), { report: true });
  expect(lastReport().event.exception.values[0].value).toBe(
    'User [e-mail] refused: [token] https://x.example/?token=[hidden]&page=2',
  );
});

test('without a data source name nothing is sent', () => {
  initErrorReporting();
  logError('[Any:key]', new Error('x'), { report: true });
  expect(send).not.toHaveBeenCalled();
});
