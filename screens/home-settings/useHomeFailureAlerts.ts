import {
  DELETE_HOME,
  DELETE_HOME_IMAGE,
  DISMISS_PENDING_HOME_INVITE,
  LEAVE_HOME,
  REORDER_HOME_IMAGES,
} from '@/data/homes/actionTypes';
import { useFailureAlert } from '@/ui/hooks/useRequest';

/** Says what the server did not do. The screen that asked for it has often closed by then, so the tabs listen. */
export function useHomeFailureAlerts() {
  useFailureAlert(DISMISS_PENDING_HOME_INVITE);
  useFailureAlert(DELETE_HOME);
  useFailureAlert(LEAVE_HOME);
  useFailureAlert(DELETE_HOME_IMAGE);
  useFailureAlert(REORDER_HOME_IMAGES);
}
