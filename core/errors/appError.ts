import { Analytics } from '@/core/analytics/analytics';
import { EVENTS } from '@/core/analytics/events';
import { getCurrentScreenName } from '@/core/navigation/NavigationService';
import { type AppErrorOptions, appError } from '@/core/session/actions';
import { lastActionType } from '@/core/store/actionLog';
import { dispatch } from '@/core/store/storeRef';
import { logError } from './report';

/** How a failure is shown. */
export const appErrorViewTypes = { SILENT: 'silent', ALERT: 'alert', OVERLAY: 'overlay' } as const;

const ERROR_TYPES: Record<string, string> = {
  [appErrorViewTypes.OVERLAY]: 'SomethingWentWrong',
  [appErrorViewTypes.ALERT]: 'Handled',
};

/** Counts an app error. The service may take its time: nobody waits for it. */
export const logAppErrorEvent = (viewType?: string, messages: Record<string, string | undefined> = {}) => {
  void Analytics.logEvent(EVENTS.VORLA_ERROR, {
    source: getCurrentScreenName(),
    ...messages,
    dateFired: new Date().toISOString(),
    ErrorType: ERROR_TYPES[viewType ?? ''] ?? 'Unhandled',
    lastKnownUserOperation: lastActionType(),
  });
};

const serverMessage = (response: unknown): string | undefined =>
  (response as { errors?: { message?: string }[] } | null | undefined)?.errors?.[0]?.message;

export type HandleAppErrorOptions = AppErrorOptions & { report?: boolean };

/**
 * Raises a failure that the user may be told about. `response` is the server's failed answer, an error or a text;
 * without a view type nothing is shown.
 */
export const handleAppError = (
  key: string,
  response?: unknown,
  { report = false, ...shown }: HandleAppErrorOptions = { viewType: appErrorViewTypes.SILENT },
): void => {
  const { viewType, message: errorMessage } = shown;
  const message = serverMessage(response);
  logAppErrorEvent(viewType, { message, errorMessage, viewType });
  logError(key, new Error(message), { report });
  if (viewType && viewType !== appErrorViewTypes.SILENT) dispatch(appError.set(shown));
};
