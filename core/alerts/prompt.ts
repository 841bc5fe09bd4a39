import { t } from '@/core/i18n/translate';
import { type Dialog, openDialog } from './dialog';

type Prompt = {
  title?: string;
  description?: string;
  neutralText?: string;
  positiveText?: string;
  defaultValue?: string | null;
  savesUnasked?: Dialog['savesUnasked'];
  onDismiss?: (text: string) => void;
  onConfirm?: (text: string) => void;
};

/**
 * Asks for one line of text. An emptied line means the text that it held at first; where that was empty too, nothing
 * is called.
 */
export const promptAlert = async ({ onDismiss, onConfirm, ...prompt }: Prompt) => {
  const input = prompt.defaultValue ?? '';
  const dismiss = (text = '') => onDismiss?.(text);
  const confirm = (text = '') => {
    const answer = text || input;
    if (answer) onConfirm?.(answer);
  };
  openDialog({
    title: prompt.title,
    message: prompt.description,
    input,
    savesUnasked: prompt.savesUnasked,
    buttons: [
      { text: prompt.neutralText, style: 'cancel', onPress: dismiss },
      { text: prompt.positiveText, onPress: confirm },
    ],
    onDismiss: dismiss,
  });
};

type DocumentName = Pick<Prompt, 'onDismiss'> & {
  onSubmit?: Prompt['onConfirm'];
  inputFieldValue?: string | null;
};

export const callEditDocumentNameAlert = ({ onDismiss, onSubmit, inputFieldValue }: DocumentName) => {
  void promptAlert({
    title: t('pion.menu.changeDocumentNameButtonLabel'),
    description: t('pion.menu.changeDocumentNameButtonDescription'),
    neutralText: t('pion.pdf.cancelLabel'),
    positiveText: t('pion.pdf.saveLabel'),
    defaultValue: inputFieldValue,
    savesUnasked: true,
    onDismiss,
    onConfirm: onSubmit,
  });
};
