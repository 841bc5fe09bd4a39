import {
  DELETE_HOME,
  DISMISS_PENDING_HOME_INVITE,
  LEAVE_HOME,
  UPDATE_HOME,
  UPDATE_HOME_IMAGE,
} from '@/data/homes/actionTypes';
import { useFailureAlert } from '@/ui/hooks/useRequest';

/** Says what the server did not do. The settings of the home have often closed by then, so the tabs listen. */
export function useHomeFailureAlerts() {
  useFailureAlert(UPDATE_HOME);
  useFailureAlert(UPDATE_HOME_IMAGE);
  useFailureAlert(DISMISS_PENDING_HOME_INVITE);
  useFailureAlert(DELETE_HOME);
  useFailureAlert(LEAVE_HOME);
}
