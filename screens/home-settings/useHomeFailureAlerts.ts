import { DELETE_HOME, LEAVE_HOME, SHARE_HOME, UPDATE_HOME } from '@/data/homes/actionTypes';
import { useFailureAlert } from '@/ui/hooks/useRequest';

/** Says what the server did not do. The settings of the home have often closed by then, so the tabs listen. */
export function useHomeFailureAlerts() {
  useFailureAlert(UPDATE_HOME);
  useFailureAlert(SHARE_HOME);
  useFailureAlert(DELETE_HOME);
  useFailureAlert(LEAVE_HOME);
}
