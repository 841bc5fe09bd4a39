import { mergeDeep } from 'immutable';
import type { PDFAnnotation, Pion } from '@/data/records';

/** Of one page. One that was never stored has the page's number as its id. */
export type Annotation = PDFAnnotation & { id?: string | number };
export type Annotations = { [page: string]: Annotation };

/** What the form of a document begins with: an entry for every page, empty where nothing is stored. */
export function initFormValues(pion?: Pick<Pion, 'file'> | null): { annotations: Annotations } {
  const { pages, annotations: stored }: { pages?: number; annotations?: Annotation[] | null } =
    pion?.file ?? {};
  if (!pages || !stored) return { annotations: {} };
  const annotations: Annotations = {};
  for (let page = 1; page <= pages; page++) annotations[page] = { id: page, page, bookmarked: false };
  for (const { id, page, caption, description, bookmarked } of stored)
    annotations[page] = { id, page, caption, description, bookmarked };
  return { annotations };
}

/** The annotations as they are now. A page about which nothing is said has none. */
export const annotationsToSave = (initial: Annotations, current: Annotations): Annotation[] =>
  Object.values<Annotation>(mergeDeep(initial, current)).filter(
    ({ page, caption, description, bookmarked }) => page && (caption || description || bookmarked),
  );
