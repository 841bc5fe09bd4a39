import { t } from '@/core/i18n/translate';
import { AppIcons } from '@/ui/icons/registry';
import { getDefaultTagIcon } from '@/ui/icons/tagIcons';

/** The two tabs that every home begins with hold many of their kind, and are called so in the app's language. */
export function getTagTabTitle(title: string | null | undefined): string {
  const icon = getDefaultTagIcon(title);
  if (icon === AppIcons.DOOR) return t('browseScreen.rooms');
  if (icon === AppIcons.BOX) return t('browseScreen.items');
  return title ?? '';
}
