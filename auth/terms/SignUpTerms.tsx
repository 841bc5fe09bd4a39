import { memo } from 'react';
import { t } from '@/core/i18n/translate';
import { documents } from './documents';
import { LocalDocument } from './parts/LocalDocument';
import { TELL_SCROLLING } from './parts/messages';

/** The terms in short, for the last step of a sign-up by e-mail. */
export const SignUpTerms = memo(function SignUpTerms({ onFirstScroll }: { onFirstScroll: () => void }) {
  return (
    <LocalDocument
      label={t('termsOfService.title')}
      filename={documents.emailSummary()}
      script={TELL_SCROLLING}
      onFirstScroll={onFirstScroll}
    />
  );
});
