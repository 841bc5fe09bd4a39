import type { PDFAnnotation, Pion } from '@/data/records';

type Field = Exclude<keyof PDFAnnotation, 'page'>;

/** What is noted about the pages of a document. Each field of a page is edited by itself: `{ '2.caption': 'Filter' }`. */
export type Annotations = { [name: `${number}.${Field}`]: PDFAnnotation[Field] | null };

export const initFormValues = ({ file }: Pick<Pion, 'file'>): Annotations =>
  Object.fromEntries(
    (file?.annotations ?? []).flatMap(({ page, caption, description, bookmarked }) =>
      Object.entries({ caption, description, bookmarked }).map(([field, value]) => [
        `${page}.${field}`,
        value,
      ]),
    ),
  );

/** These fields as the server keeps them, in one record a page. */
export function pagesOf(fields: Annotations) {
  const pages = new Map<string, object>();
  for (const [name, value = null] of Object.entries(fields)) {
    const [page = '', field = ''] = name.split('.');
    pages.set(page, { page: Number(page), ...pages.get(page), [field]: value });
  }
  return [...pages.values()];
}
