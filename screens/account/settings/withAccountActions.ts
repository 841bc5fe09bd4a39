import { requestAction } from '@/core/actions/toolkit';
import { notSaved, showPlainAlert } from '@/core/alerts/alerts';
import { logError } from '@/core/errors/report';
import { t } from '@/core/i18n/translate';
import { httpRequest } from '@/core/request/cancellable';
import { client } from '@/core/request/client';
import { DELETE_USER } from '@/core/session/actions';
import { userId } from '@/core/session/selectors';
import { dispatch, getState } from '@/core/store/storeRef';
import { withProps } from '@/core/withProps';
import { FetchUser } from '@/data/account/documents';

/**
 * The request to delete signs out at once, whatever comes of it. So the server is asked for the account first, and
 * while it cannot be reached the person stays signed in. Signing out alone is `useLogout`.
 */
async function deleteUserAccount() {
  const id = userId(getState());
  if (!id) return;
  try {
    await httpRequest({ query: FetchUser, variables: { id } });
  } catch (failure) {
    showPlainAlert({ ...notSaved(failure), title: t('settings.accountNotDeleted') });
    return;
  }
  if (userId(getState()) !== id) return;
  dispatch(requestAction(DELETE_USER)({ id }));
  client.resetStore().catch((error) => logError('[DeleteUser:resetStoreFailed]', error));
}

export type AccountActionsProps = { deleteUserAccount: typeof deleteUserAccount };

export const withAccountActions = withProps({ deleteUserAccount });
