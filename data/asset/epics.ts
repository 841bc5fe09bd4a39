/*
 * Turns asset actions into requests, and their outcomes into success or error actions. Each
 * requestEpic names what it listens to, picks its variables from the payload and maps the outcome
 * through done or failed. Failures are logged on their way out, except those of a folder's list,
 * which go out unlogged.
 */
import { combineEpics } from 'redux-observable';
import { logError } from '@/core/errors/report';
import { requestEpic, requireRecord } from '@/core/request/epics';
import type { AppAction } from '@/core/store/types';
import { CardsActionTypes } from '../cards/actionTypes';
import {
  type AssetChange,
  type AssetQuery,
  assetExists,
  cardAssets,
  getAsset,
  KAVLO_ASSET_EXISTS,
  KAVLO_CARD_ASSETS,
  KAVLO_GET_ASSET,
  KAVLO_SEND_STATUS_UPDATE_EMAIL,
  KAVLO_UPDATE_ASSET,
  sendStatusUpdateEmail,
  updateAsset,
} from './actions';
import {
  AssetDetails,
  AssetExists,
  Assets,
  SendStatusUpdateEmailMutation,
  UpdateAssetMutation,
} from './documents';

/** The failure is reported under the name of the action that tells of it. */
const reported = (action: AppAction) => {
  logError(action.type, action.payload.error, { report: true });
  // The action is handed back so that failed can log it and emit it in one expression.
  return action;
};

const fetchAsset = requestEpic({
  on: KAVLO_GET_ASSET.FETCH,
  document: AssetDetails,
  variables: ({ id, payload }: AssetQuery) => ({ id, payload }),
  // An answer without an asset becomes an error here, and so leaves through failed.
  done: ({ asset }) => getAsset.success({ asset: requireRecord(asset) }),
  failed: ({ error }) => reported(getAsset.error({ error })),
});

const changeAsset = requestEpic({
  on: KAVLO_UPDATE_ASSET.FETCH,
  document: UpdateAssetMutation,
  variables: ({ id, homeId, cards, payload }: AssetChange) => ({ id, homeId, cards, payload }),
  // The requestId is kept out of the variables and sent as a header, by which a server can
  // recognise a repeat of the same change. Both outcomes carry it too.
  options: ({ requestId }) => ({ headers: { 'Idempotency-Key': requestId } }),
  done: ({ updateAsset: asset }, { requestId }) =>
    updateAsset.success({ asset: requireRecord(asset), requestId }),
  failed: ({ error }, { requestId }) => reported(updateAsset.error({ error, requestId })),
});

const sendUpdateStatusEmail = requestEpic({
  on: KAVLO_SEND_STATUS_UPDATE_EMAIL.FETCH,
  document: SendStatusUpdateEmailMutation,
  variables: ({ payload, type }) => ({ payload, type }),
  done: sendStatusUpdateEmail.success,
  failed: ({ error }) => reported(sendStatusUpdateEmail.error({ error })),
});

type OfCard = { card?: string; cardId?: string };
/**
 * An empty card falls through to cardId. The cast hides that both may be absent, so a caller has
 * to send one of them.
 */
const idOfCard = ({ card, cardId }: OfCard) => (card || cardId) as string;

/** A notice of the server asks for the same as the folder's own screen. */
const fetchCardAssets = requestEpic({
  on: [KAVLO_CARD_ASSETS.FETCH, CardsActionTypes.CARD_CROWS.FETCH],
  document: Assets,
  variables: (payload: OfCard) => ({ cardId: idOfCard(payload) }),
  // The id is taken from the payload again, so the list is stored under the folder that was asked
  // for; the reducer ignores a list without one.
  done: (answer, payload) => cardAssets.success({ cardAssets: answer.cardAssets, card: idOfCard(payload) }),
  failed: cardAssets.error,
});

const findAsset = requestEpic({
  on: KAVLO_ASSET_EXISTS.FETCH,
  document: AssetExists,
  variables: ({ id, payload }: AssetQuery) => ({ id, payload }),
  done: ({ assetExists: found }) => assetExists.success({ assetExists: found }),
  failed: ({ error }) => reported(assetExists.error({ error })),
});

/**
 * The epics above are not exported, so one that is left out of this call never runs.
 */
export const assetEpic = combineEpics(
  fetchAsset,
  changeAsset,
  sendUpdateStatusEmail,
  fetchCardAssets,
  findAsset,
);
