import { requestAction } from '@/core/actions/toolkit';
import { logError } from '@/core/errors/report';
import { client } from '@/core/request/client';
import { DELETE_USER } from '@/core/session/actions';
import { userId } from '@/core/session/selectors';
import { dispatch, getState } from '@/core/store/storeRef';
import { withProps } from '@/core/withProps';

/** Signs out at once, without waiting for the server. Signing out alone is `useLogout`. */
function deleteUserAccount() {
  const id = userId(getState());
  if (!id) return;
  dispatch(requestAction(DELETE_USER)({ id }));
  client.resetStore().catch((error) => logError('[DeleteUser:resetStoreFailed]', error));
}

export type AccountActionsProps = { deleteUserAccount: typeof deleteUserAccount };

export const withAccountActions = withProps({ deleteUserAccount });
