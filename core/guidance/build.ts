import type { InAppMessageRecord, QuickActionRecord, TutorialPage, TutorialRecord } from './types';

/** A link that the app opens itself. Only the query counts; the host makes it a link that can be shared. */
export const actionLink = (query: string) => `https://vorla.example/?${query}`;

export const quickAction = (
  id: string,
  icon: string,
  en: string,
  sv: string,
  query: string,
): QuickActionRecord => ({ id, icon, title: { en, sv }, action: actionLink(query) });

type MessagePage = { en: string; sv: string };

/** A short message about a screen; with the name of a tutorial it gets a button that opens it. */
export const message = (
  screenKey: string,
  initialState: InAppMessageRecord['initialState'],
  pages: MessagePage[],
  tutorialName?: string,
): InAppMessageRecord => ({
  screenKey,
  icon: 'bulb_free',
  maxRows: Math.max(...pages.flatMap(({ en, sv }) => [en, sv]).map((text) => text.split('\n').length)),
  numberPages: pages.length,
  pages: { en: pages.map(({ en }) => en), sv: pages.map(({ sv }) => sv) },
  ...(tutorialName && {
    additionalButtons: [
      {
        title: { en: 'Learn how it works', sv: 'Lär dig hur det fungerar' },
        action: actionLink(`screen=Tutorials&tutorialName=${tutorialName}`),
      },
    ],
  }),
  initialState,
});

type Written = readonly [title: string, text: string];
type InBoth = { en: Written; sv: Written };

const page = ([title, text]: Written): TutorialPage => ({ title, text });

/** `header` describes the tutorial in the list; `section` opens a new group there. */
export const tutorial = (
  name: string,
  header: InBoth,
  pages: InBoth[],
  section = { en: '', sv: '' },
): TutorialRecord => ({
  name,
  header: {
    en: { section: section.en, ...page(header.en) },
    sv: { section: section.sv, ...page(header.sv) },
  },
  pages: { en: pages.map(({ en }) => page(en)), sv: pages.map(({ sv }) => page(sv)) },
});
