import { logError } from '@/core/errors/report';
import { t } from '@/core/i18n/translate';
import { askForPermission, openAppSettings } from '@/platform/system/permissions';

const rationale = (subject: 'camera' | 'storage') => ({
  title: t(`permissions.${subject}.title`),
  message: t(`permissions.${subject}.description`),
  buttonNeutral: t('permissions.askLater'),
  buttonNegative: t('permissions.cancel'),
  buttonPositive: t('permissions.ok'),
});

/** Asks at start for what most people will need. */
export async function initPermissions(): Promise<void> {
  try {
    await askForPermission('CAMERA', rationale('camera'));
    await askForPermission('READ_EXTERNAL_STORAGE', rationale('storage'));
    await askForPermission('WRITE_EXTERNAL_STORAGE', rationale('storage'));
  } catch {
    // Whatever needs a permission finds out for itself that it is missing.
  }
}

/** Where a refused permission can be given after all. */
export const openSettings = (): Promise<void> =>
  openAppSettings().catch((error) => logError('Cannot open settings: ', error));
