import { saveWithRetry } from '@/core/alerts/saveWithRetry';
import { PionTypes, type VideoPionSources } from '@/core/constants/pions';
import { isURL, isYT } from '@/core/links';
import { makeUID } from '@/core/localIds';
import { withProps } from '@/core/withProps';
import type { Payload } from '@/data/records';
import { readClipboard } from '@/platform/input/clipboard';
import { showWhileMade } from '@/ui/overlays/showWhileMade';
import { addItem, enterAdd } from '../upload/adds';
import { askForLink } from './askForLink';

type LinkType = typeof PionTypes.URL | typeof PionTypes.YOUTUBE;
type InCard = { cardId?: string | null };

/** An address that was typed would be lost with a failure, so it is offered again. */
async function create(type: LinkType, cardId: InCard['cardId'], payload: Payload) {
  const add = (key: string) => showWhileMade(addItem({ cardId, type, payload }, key));
  await enterAdd(cardId, saveWithRetry(makeUID(), add));
}

export const createUrl = ({ cardId, type, url }: InCard & { url: string; type: LinkType }): Promise<void> =>
  create(type, cardId, { url });

/** Makes an empty video item, which then asks for its link. */
export const createVideoPion = ({
  cardId,
  type = PionTypes.YOUTUBE,
  videoSource,
}: InCard & {
  videoSource: keyof typeof VideoPionSources;
  type?: typeof PionTypes.YOUTUBE;
}): Promise<void> => create(type, cardId, { videoSource });

/** Asks for a link, and makes an item of it. Any text is taken: only web addresses are ever opened. */
export async function captureAndCreateUrl({ cardId }: InCard): Promise<void> {
  const copied = await readClipboard();
  await askForLink({
    proposed: isURL(copied) ? copied : null,
    onConfirm: (url) => createUrl({ cardId, url, type: isYT(url) ? PionTypes.YOUTUBE : PionTypes.URL }),
  });
}

export const withUrlPionCreation = withProps({ captureAndCreateUrl, createUrl, createVideoPion });
