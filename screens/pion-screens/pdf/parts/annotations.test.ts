/*
 * Checks how the annotations of a document become form values and which of them are kept for
 * saving, including files whose pages are unknown.
 */
import type { PDFFile } from '@/data/records';
import { annotationsToSave, initFormValues } from './annotations';

/**
 * Only page 2 of the three has an annotation.
 */
const file: PDFFile = { id: 'f', pages: 3, annotations: [{ page: 2, caption: 'Filter', bookmarked: true }] };

test('a form has an entry for every page, and only those that say something are saved', () => {
  const { annotations } = initFormValues({ file });
  expect(Object.keys(annotations)).toEqual(['1', '2', '3']);
  expect(annotationsToSave(annotations, annotations)).toEqual([
    { page: 2, caption: 'Filter', bookmarked: true },
  ]);

  // Page 2 is emptied, page 3 gets a description alone, and page 1 is left out.
  const changed = {
    2: { page: 2, caption: '', bookmarked: false },
    3: { page: 3, description: 'Call them first' },
  };
  expect(annotationsToSave(annotations, changed)).toMatchObject([
    { page: 3, description: 'Call them first' },
  ]);
});

// No file at all, a file without a page count, and one with zero pages.
test.each([[undefined], [{ id: 'f' }], [{ id: 'f', pages: 0, annotations: [] }]])(
  'a document of which no pages are known has none: %j',
  (unknown) => expect(initFormValues({ file: unknown })).toEqual({ annotations: {} }),
);
