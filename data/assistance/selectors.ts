/*
 * Reads the stored tutorials as plain data and derives those fit to show, computing again only
 * when the input is another object.
 */
import { EMPTY_ARRAY } from '@/core/constants/empty';
import { toPlain } from '@/core/immutable';
import { selectByIdentity } from '@/core/memo';
import type { RootState } from '@/core/store/types';
import type { tutorialPropTypes } from '../records';

type Tutorials = readonly tutorialPropTypes[];

export const getVorlaWorkTutorials = selectByIdentity(
  [(state: RootState) => state.getIn(['assistance', 'vorlaWorkTutorials'])],
  (tutorials): Tutorials => toPlain(tutorials) ?? EMPTY_ARRAY,
);

/** The server's tutorials that can be shown, without their empty pages. */
export const getVorlaWorkTutorialsOnlyFilledData = selectByIdentity(
  [getVorlaWorkTutorials],
  (tutorials): Tutorials => {
    // An order of 0 passes, but an empty string does not. Pages are trimmed before the last
    // filter, so a tutorial with only empty pages falls away too.
    const filled = tutorials
      .filter(
        ({ order, name, title, text, pages }) =>
          Number.isFinite(order) && name && title && text && Array.isArray(pages),
      )
      .map((tutorial) => ({ ...tutorial, pages: tutorial.pages?.filter(({ title, text }) => title || text) }))
      .filter(({ pages }) => pages?.length);
    // The shared constant keeps the result identical while nothing can be shown.
    return filled.length ? filled : EMPTY_ARRAY;
  },
);
