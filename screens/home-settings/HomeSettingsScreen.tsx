import { useSelector } from 'react-redux';
import { t } from '@/core/i18n/translate';
import { getCurrentHomeAvatar, getHomeJs } from '@/data/homes/selectors';
import { PlainSheet } from '@/ui/plainPage/PlainSheet';
import type { SettingsPageProps } from '@/ui/settings/pages';
import { SettingsPage } from '@/ui/settings/SettingsPage';

const LABELS = {
  addressLine1: 'onboardingHome.manualHomeCreation.address1',
  zipCode: 'onboardingHome.manualHomeCreation.zip',
  city: 'onboardingHome.manualHomeCreation.city',
} as const;
const FIELDS = Object.keys(LABELS) as (keyof typeof LABELS)[];

/** The picture, the name and the address of the home in view. */
export function HomeSettingsScreen({ navigation }: SettingsPageProps<'properties'>) {
  const home = useSelector(getHomeJs);
  const picture = useSelector(getCurrentHomeAvatar);
  const lines = FIELDS.filter((id) => home[id]).map((id) => ({ id, title: t(LABELS[id]), value: home[id] }));
  return (
    <SettingsPage active="properties" navigation={navigation} imageSource={picture}>
      <PlainSheet title={home.title || t('topHeader.home')} note={t('plainPage.noChanging')} lines={lines} />
    </SettingsPage>
  );
}
