import type { PionTypes, VideoPionSources } from '@/core/constants/pions';
import { withProps } from '@/core/withProps';

type InCard = { cardId?: string | null };

/** Asks for a link, and makes an item of it. */
export const captureAndCreateUrl = async (_place: InCard): Promise<void> => {};

export const createUrl = async (
  _link: InCard & { url: string; type: typeof PionTypes.URL | typeof PionTypes.YOUTUBE },
): Promise<void> => {};

/** Makes an empty video item, which then asks for its link. */
export const createVideoPion = async (
  _video: InCard & { videoSource: keyof typeof VideoPionSources; type?: typeof PionTypes.YOUTUBE },
): Promise<void> => {};

export const withUrlPionCreation = withProps({ captureAndCreateUrl, createUrl, createVideoPion });
