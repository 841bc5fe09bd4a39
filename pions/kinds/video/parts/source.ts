import { VideoPionSources } from '@/core/constants/pions';
import type { Pion } from '@/data/records';

/** Where the film lies: on the video site, somewhere else on the web, or with the home's own files. */
export const sourceOf = ({ payload }: Pick<Pion<'youtube'>, 'payload'>) =>
  payload?.videoSource || VideoPionSources.youtube;

/** A film of the home's own that has not arrived, or never will. */
export const isFilmMissing = (video: Pion) =>
  sourceOf(video) === VideoPionSources.file && !video.url && !video.file?.upload;
