import { isIOS } from '@/core/config';
import { t } from '@/core/i18n/translate';
import { openDialog } from './dialog';

type Prompt = {
  title?: string;
  description?: string;
  neutralText?: string;
  positiveText?: string;
  defaultValue?: string | null;
  onDismiss?: (text: string) => void;
  onConfirm?: (text: string) => void;
};

/** Asks for one line of text. An emptied line means the text it held at first; where that was empty too, nothing. */
export const promptAlert = async ({
  title,
  description,
  neutralText,
  positiveText,
  defaultValue,
  onDismiss,
  onConfirm,
}: Prompt) => {
  const input = defaultValue ?? '';
  const dismiss = (text?: string) => onDismiss?.(text ?? '');
  const confirm = (text?: string) => {
    const answer = text || (isIOS ? '' : input);
    if (answer || isIOS) onConfirm?.(answer);
  };
  openDialog({
    title,
    message: description,
    input,
    buttons: [
      { text: neutralText, style: 'cancel', onPress: dismiss },
      { text: positiveText, onPress: confirm },
    ],
    onDismiss: dismiss,
  });
};

type DocumentName = Pick<Prompt, 'onDismiss'> & {
  onSubmit?: (text: string) => void;
  inputFieldValue?: string | null;
};

export const callEditDocumentNameAlert = ({ onDismiss, onSubmit, inputFieldValue }: DocumentName) => {
  openDialog({
    title: t('pion.menu.changeDocumentNameButtonLabel'),
    message: t('pion.menu.changeDocumentNameButtonDescription'),
    input: inputFieldValue ?? '',
    buttons: [
      { text: t('pion.pdf.cancelLabel'), style: 'cancel', onPress: (text) => onDismiss?.(text ?? '') },
      { text: t('pion.pdf.saveLabel'), onPress: (text) => onSubmit?.(text ?? '') },
    ],
  });
};
