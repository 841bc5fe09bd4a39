/*
 * Builds the handlers for a film's menu, keyed by action. Each film can have its link copied,
 * while a new title and a download are offered only when the source is not YouTube. Nothing runs
 * until a handler is called.
 */
import { promptAlert } from '@/core/alerts/prompt';
import { VideoPionSources } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import { toPlain } from '@/core/immutable';
import type { ImmutablePion } from '@/data/records';
import { copyToClipboard } from '@/pions/frame/copyToClipboard';
import { savePion } from '@/pions/frame/savePion';
import { saveToDevice } from '@/pions/frame/saveToDevice';
import { sourceOf } from './source';

function describe(pion: ImmutablePion) {
  void promptAlert({
    title: t('pion.menu.changeVideoTitleLabel'),
    description: t('pion.menu.changeVideoTitleDescription'),
    neutralText: t('pion.pdf.cancelLabel'),
    positiveText: t('pion.pdf.saveLabel'),
    defaultValue: pion.get('urlTitle'),
    savesUnasked: true,
    onConfirm: (text) => void savePion(pion, { urlTitle: text }),
  });
}

/** A film of the video site has its description there, and cannot be taken from it. */
export function getVideoActions(pion: ImmutablePion, address: string) {
  const copy = { copyLink: () => void copyToClipboard(address) };
  // sourceOf reads payload as a plain property, hence toPlain. A film without a stored source
  // counts as YouTube and gets the link alone.
  if (sourceOf(toPlain(pion)) === VideoPionSources.youtube) return copy;
  return {
    ...copy,
    videoTitle: () => describe(pion),
    videoDownload: () => void saveToDevice(pion.get('url'), 'video'),
  };
}
