import { showFailedAlert } from '@/core/alerts/alerts';
import { httpRequest } from '@/core/request/cancellable';
import { serverError } from '@/core/request/failure';
import { withProps } from '@/core/withProps';
import { CheckPassword } from '@/data/account/documents';

/** True, or why it is refused: one of `AUTH_ERRORS`, or nothing when there was no answer, which is told here. Never fails. */
async function checkPassword(variables: { password: string }) {
  try {
    return (await httpRequest({ query: CheckPassword, variables })).data?.checkPassword;
  } catch (failure) {
    const reason: unknown = serverError(failure).details?.[0]?.reason;
    if (typeof reason === 'string') return reason;
    showFailedAlert(failure);
    return '';
  }
}

export type WithCheckPassword = { checkPassword: typeof checkPassword };
export const withCheckPassword = withProps<WithCheckPassword>({ checkPassword });
