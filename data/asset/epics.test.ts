/*
 * Runs the asset epic against prepared answers and checks the requests and actions that come of
 * it. A test hands startEpics its answers by name, dispatches fetch actions, and then reads
 * app.requests and app.actions. Error reporting is mocked, so that a failure that is logged can be
 * told from one that is not.
 */
import { Subject } from 'rxjs';
import { logError } from '@/core/errors/report';
import { startEpics } from '@/tools/jest/epics';
import { cardCrows } from '../cards/actions';
import {
  assetExists,
  cardAssets,
  getAsset,
  KAVLO_ASSET_EXISTS,
  KAVLO_GET_ASSET,
  KAVLO_SEND_STATUS_UPDATE_EMAIL,
  KAVLO_UPDATE_ASSET,
  sendStatusUpdateEmail,
  updateAsset,
} from './actions';
import { assetEpic } from './epics';

jest.mock('@/core/errors/report');
// Without this, the calls from the failure cases would still count when a later test expects
// logError not to have been called.
beforeEach(jest.clearAllMocks);

const chair = { id: 'chair', assetId: 'AB12' };

test('a notice of the server asks for the assets of its folder, as the folder itself does', () => {
  const app = startEpics(assetEpic, { Assets: { cardAssets: [chair] } });
  app.dispatch(cardCrows.fetch({ cardId: 'hall' }));
  // Both ids are given and differ, so the second request shows that card wins over cardId.
  app.dispatch({ type: cardAssets.fetch({ card: 'hall' }).type, payload: { card: 'hall', cardId: 'shed' } });
  expect(app.requests.map(({ variables }) => variables)).toEqual([{ cardId: 'hall' }, { cardId: 'hall' }]);
  const listed = cardAssets.success({ cardAssets: [chair], card: 'hall' });
  expect([app.actions[1], app.actions[3]]).toEqual([listed, listed]);
});

// In the first case the request itself succeeds with a null asset; the error comes from
// requireRecord in the epic.
test.each([
  [
    KAVLO_GET_ASSET.ERROR,
    getAsset.fetch({ payload: { assetId: 'AB12' } }),
    { AssetDetails: { asset: null } },
  ],
  [
    KAVLO_UPDATE_ASSET.ERROR,
    updateAsset.fetch({ id: 'chair', payload: {}, requestId: 'r' }),
    { Mutations: new Error('Down') },
  ],
  [
    KAVLO_SEND_STATUS_UPDATE_EMAIL.ERROR,
    sendStatusUpdateEmail.fetch({ type: 'statusUpdate', payload: { id: 'chair' } }),
    { Mutations: new Error('Down') },
  ],
  [
    KAVLO_ASSET_EXISTS.ERROR,
    assetExists.fetch({ payload: { assetId: '' } }),
    { AssetExists: new Error('Gone') },
  ],
])('a failure is told and reported as %s', (type, action, answers) => {
  // The action is dispatched twice because an epic that ended at its first failure would leave the
  // second one unanswered.
  const app = startEpics(assetEpic, answers);
  app.dispatch(action);
  app.dispatch(action);
  const failed = { type, payload: expect.objectContaining({ error: expect.any(Error) }) };
  expect(app.actions).toEqual([action, failed, action, failed]);
  expect(logError).toHaveBeenCalledWith(type, expect.any(Error), { report: true });
});

test('a list that cannot be fetched is no news', () => {
  const app = startEpics(assetEpic, { Assets: new Error('Down') });
  app.dispatch(cardAssets.fetch({ card: 'hall' }));
  expect(app.actions[1]).toEqual(cardAssets.error({ error: expect.any(Error) }));
  expect(logError).not.toHaveBeenCalled();
});

test('two searches at once are both answered', () => {
  const answers = [new Subject(), new Subject()];
  // A request is recorded before its answer is looked up, so the first search gets answers[0] and
  // the second answers[1].
  const app = startEpics(assetEpic, { AssetExists: () => answers[app.requests.length - 1] });
  for (const assetId of ['1', '2']) app.dispatch(assetExists.fetch({ payload: { assetId } }));
  // The later search is answered first, and the earlier one must still get its own answer.
  answers[1]?.next({ assetExists: { id: 'b' } });
  answers[0]?.next({ assetExists: null });
  expect(app.actions.slice(2)).toEqual([
    assetExists.success({ assetExists: { id: 'b' } }),
    assetExists.success({ assetExists: null }),
  ]);
});
