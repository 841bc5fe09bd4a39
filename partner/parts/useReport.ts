import { useState } from 'react';
import { useSelector } from 'react-redux';
import { showNotSavedAlert } from '@/core/alerts/alerts';
import { dispatch } from '@/core/store/storeRef';
import { sendStatusUpdateEmail, setStatusUpdate } from '@/data/asset/actions';
import { getAssetStatusLoading, getAssetStatusUpdated } from '@/data/asset/selectors';
import type { AssetStatus } from '../assetHelpers';
import { changeAsset } from './useAsset';

type Report = { status?: AssetStatus; description?: string; tellsHome?: boolean };

const EMPTY: Report = {};

/** What was begun for each asset: it is still there when its screen is opened again. */
const drafts = new Map<string, Report>();

async function send(id: string, { status, description, tellsHome }: Required<Report>) {
  await changeAsset({ id, payload: { statusUpdate: { status, description: description.trim() } } });
  drafts.delete(id);
  if (tellsHome) dispatch(sendStatusUpdateEmail.fetch({ type: 'statusUpdate', payload: { id } }));
  else dispatch(setStatusUpdate(false));
}

/** A report on how an asset stands. What is typed stays until the server has it. */
export function useReport(id: string, currentStatus: AssetStatus) {
  const [draft, setDraft] = useState(drafts.get(id) ?? EMPTY);
  const isSending = useSelector(getAssetStatusLoading);
  const isHomeTold = useSelector(getAssetStatusUpdated);
  const report = { status: currentStatus, description: '', tellsHome: false, ...draft };

  const change = (changes: Report) => {
    const next = { ...draft, ...changes };
    drafts.set(id, next);
    setDraft(next);
  };

  return {
    report,
    change,
    isBegun: report.status !== currentStatus || Boolean(report.description.trim()),
    isSending,
    isHomeTold,
    send: () => {
      send(id, report).then(() => setDraft(EMPTY), showNotSavedAlert);
    },
  };
}
