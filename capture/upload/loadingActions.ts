import { requestAction, success } from '@/core/actions/toolkit';
import { dispatch } from '@/core/store/storeRef';
import { withProps } from '@/core/withProps';
import { LOADING } from '@/data/general/actions';

/** The app counts as loading until each of these has had its `finishLoading`. */
export const beginLoading = () => dispatch(requestAction(LOADING)());
export const finishLoading = () => dispatch(success(LOADING)());

export const withLoadingActions = withProps({ beginLoading, finishLoading });
