import { LogBox } from 'react-native';
import { APP_TARGET_NAME, isProd, isStage, isTest } from '@/core/config';
import { getCurrentScreenName } from '@/core/navigation/NavigationService';
import { lastActionType } from '@/core/store/actionLog';
import { debugLog } from '@/core/store/debugLog';
import { captureError, type ReportScope, startReporting } from '@/platform/services/reporting';
import { getAppVersion, getBuildNumber, getBundleId } from '@/platform/system/device';

/** The first thing at start. Test builds send no reports, and show no warnings over what a test wants to press. */
export const initErrorReporting = ({ reportingDsn = '' }: { reportingDsn?: string } = {}) => {
  if (isTest()) return LogBox.ignoreAllLogs();
  const scope: ReportScope = { tags: { partner: APP_TARGET_NAME }, level: 'debug' };
  if (isStage() || isProd()) {
    scope.release = `${getBundleId()}-${getAppVersion() || 'app_version_latest'}`;
    scope.distribution = getBuildNumber() || 'build_latest';
  }
  startReporting(reportingDsn, scope);
};

export type LogErrorOptions = { report?: boolean; tag?: { name: string; value: string } | null };

/**
 * The one way to record a failure. `key` is a name of `ERRORS`, or begins with one. With `report` it is also sent
 * to the error-reporting service: put no secret, address or token into the error's message.
 */
export const logError = (
  key: string,
  error: unknown,
  { report = false, tag }: LogErrorOptions = {},
): void => {
  if (!(error instanceof Error) && !(error as { message?: unknown } | null | undefined)?.message) return;
  debugLog(key, error);
  if (!report) return;
  // Some errors do not let themselves be renamed: setting it this way never throws.
  Reflect.set(error as object, 'name', key);
  captureError(key, error as { message?: unknown }, {
    tag,
    extras: {
      source: getCurrentScreenName(),
      dateFired: new Date().toISOString(),
      ErrorType: 'Handle',
      lastKnownUserOperation: lastActionType(),
    },
  });
};
