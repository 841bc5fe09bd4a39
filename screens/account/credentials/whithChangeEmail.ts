import { httpRequest } from '@/core/request/cancellable';
import { serverMessage } from '@/core/request/failure';
import { withProps } from '@/core/withProps';
import { ChangeEmail } from '@/data/account/documents';

const TAKEN = 'The email is already in use';

/** Has a code sent to the new address. True, or which popup says why not. Never fails. */
async function changeEmail(variables: { newEmail: string }) {
  try {
    const { data } = await httpRequest({ query: ChangeEmail, variables });
    return data?.changeEmail === true ? true : 'commonError';
  } catch (failure) {
    return serverMessage(failure) === TAKEN ? 'emailExistPopup' : 'commonError';
  }
}

export type WithChangeEmail = { changeEmail: typeof changeEmail };
export const whithChangeEmail = withProps<WithChangeEmail>({ changeEmail });
