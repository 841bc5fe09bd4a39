import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { showNotSavedAlert, showPlainAlert } from '@/core/alerts/alerts';
import { t } from '@/core/i18n/translate';
import { makeUID } from '@/core/localIds';
import { removeFromOutbox } from '@/core/request/outbox';
import { answerTo, outcomeOf } from '@/core/request/outcome';
import { userId } from '@/core/session/selectors';
import { dispatch } from '@/core/store/storeRef';
import {
  KAVLO_SEND_STATUS_UPDATE_EMAIL,
  KAVLO_UPDATE_ASSET,
  sendStatusUpdateEmail,
  setStatusUpdate,
  updateAsset,
} from '@/data/asset/actions';
import { getAssetStatusLoading, getAssetStatusUpdated } from '@/data/asset/selectors';
import type { AssetStatus } from '../assetHelpers';

type Report = { status: AssetStatus; description: string; tellsHome: boolean };
/** It gets a new request id with each change. */
type Draft = Partial<Report> & { requestId?: string };

const EMPTY: Draft = {};

/** What each person has begun for an asset: it is still there when the asset is opened again. */
const drafts = new Map<string, Draft>();

const tellHome = (id: string) =>
  answerTo({}, KAVLO_SEND_STATUS_UPDATE_EMAIL, () =>
    dispatch(sendStatusUpdateEmail.fetch({ type: 'statusUpdate', payload: { id } })),
  ).catch(() => showPlainAlert({ message: t('assetView.notTold') }));

async function send(id: string, { status, description, tellsHome }: Report, requestId: string) {
  const statusUpdate = { status, description: description.trim() };
  await outcomeOf(updateAsset.fetch({ id, payload: { statusUpdate }, requestId }), KAVLO_UPDATE_ASSET);
  if (tellsHome) await tellHome(id);
  else dispatch(setStatusUpdate(false));
}

/** A report on how an asset stands. What is typed stays until the server has it. */
export function useReport(id: string, currentStatus: AssetStatus) {
  const key = `${useSelector(userId)} ${id}`;
  const [draft, setDraft] = useState(drafts.get(key) ?? EMPTY);
  const isSending = useSelector(getAssetStatusLoading);
  const isHomeTold = useSelector(getAssetStatusUpdated);
  // The store may still say of another asset's report that it is being sent, or that the home was told.
  useEffect(() => void dispatch(setStatusUpdate(false)), []);

  const report = { status: currentStatus, description: '', tellsHome: false, ...draft };

  const keep = (next: Draft) => {
    drafts.set(key, next);
    setDraft(next);
  };
  const clear = () => {
    // What was typed while the report was on its way belongs to the next one.
    if (drafts.get(key) === draft) keep(EMPTY);
  };

  const change = (changes: Partial<Report>) => {
    // The next start would send the last one as well.
    if (draft.requestId) removeFromOutbox(draft.requestId);
    keep({ ...draft, ...changes, requestId: makeUID() });
  };

  return {
    report,
    change,
    isBegun: report.status !== currentStatus || Boolean(report.description.trim()),
    isSending,
    isHomeTold,
    send: () => void send(id, report, draft.requestId ?? makeUID()).then(clear, showNotSavedAlert),
  };
}
