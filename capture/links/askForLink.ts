import { promptAlert } from '@/core/alerts/prompt';
import { t } from '@/core/i18n/translate';

type Question = {
  title: string;
  description: string;
  /** Stands in the line at first, and counts when it is emptied. */
  proposed: string | null;
  onConfirm: (link: string) => void;
};

export const askForLink = ({ title, description, proposed, onConfirm }: Question) =>
  promptAlert({
    title,
    description,
    defaultValue: proposed,
    positiveText: t('link.save'),
    neutralText: t('link.cancel'),
    onConfirm,
  });
