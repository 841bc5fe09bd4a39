import type { TutorialRecord } from '@/core/guidance/types';
import type { ShortenedLocale } from '@/core/i18n/translate';

export type TutorialComponentProps = {
  tutorial: TutorialRecord;
  locale: ShortenedLocale;
  /** With it the component draws a header of its own, with a way back. */
  onBackButtonPress?: () => void;
  /** The page shown first; later changes count for nothing. */
  initialSlideIndex?: number;
  onSlideChange?: (index: number) => void;
};

/** A tutorial as pages to swipe through. */
export function TutorialComponent(_: TutorialComponentProps) {
  return null;
}
