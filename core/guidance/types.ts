/** Guidance is written in both languages side by side, so that neither can fall behind unseen. */
type InBothLanguages<T> = { en: T; sv: T };

export type MessageButton = { title: InBothLanguages<string>; action: string };

export type InAppMessageRecord = {
  /** The route name of the screen that the message explains. */
  screenKey: string;
  /** File name of an image of the icon registry, without its ending. */
  icon: string;
  /** The most lines that any page has, in either language. */
  maxRows: number;
  numberPages: number;
  pages: InBothLanguages<string[]>;
  additionalButtons?: MessageButton[];
  initialState: 'initialDisplay' | 'bigIcon' | 'normalDisplay' | 'smallIcon' | 'dismissalDisplay';
};

export type QuickActionRecord = {
  id: string;
  icon: string;
  title: InBothLanguages<string>;
  /** A link that the app opens itself: only what follows the question mark is read. */
  action: string;
};

type TutorialHeader = { section: string; title: string; text: string };
export type TutorialPage = { title: string; text: string };

export type TutorialRecord = {
  /** Also the folder and the file name of its pictures. */
  name: string;
  /** `section` is the heading of a group and stands on the first tutorial of the group only. */
  header: InBothLanguages<TutorialHeader>;
  pages: InBothLanguages<TutorialPage[]>;
};
