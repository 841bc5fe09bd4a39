import { promptAlert } from '@/core/alerts/prompt';
import { t } from '@/core/i18n/translate';

type Question = {
  /** Stands in the line at first, and counts when it is emptied. */
  proposed: string | null;
  onConfirm: (link: string) => void;
};

export const askForLink = ({ proposed, onConfirm }: Question) =>
  promptAlert({
    title: t('link.title'),
    description: t('link.message'),
    defaultValue: proposed,
    positiveText: t('link.save'),
    neutralText: t('link.cancel'),
    onConfirm,
  });
