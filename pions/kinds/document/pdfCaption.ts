import { t } from '@/core/i18n/translate';

/** "3 pages"; nothing for a single one. */
export const pdfCaption = (count = 0): string | undefined =>
  count > 1 ? t('pion.pdf.pages', { count }) : undefined;
