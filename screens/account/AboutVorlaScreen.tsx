/*
 * Shows the app's version, read from the store, on the settings page marked `about`, with a film
 * handed to that page. Without a version the sheet keeps its title and gets an empty list, not a
 * line lacking its value.
 */
import { useSelector } from 'react-redux';
import { t } from '@/core/i18n/translate';
import { appFullVersion } from '@/core/session/selectors';
import { PlainSheet } from '@/ui/plainPage/PlainSheet';
import type { SettingsPageProps } from '@/ui/settings/pages';
import { SettingsPage } from '@/ui/settings/SettingsPage';

const FILM = require('@/src/videos/BokehLights.mp4');

export function AboutVorlaScreen({ navigation }: SettingsPageProps<'about'>) {
  const version = useSelector(appFullVersion);
  return (
    <SettingsPage active="about" navigation={navigation} videoSource={FILM}>
      <PlainSheet
        title={t('topHeader.about')}
        lines={version ? [{ id: 'version', title: t('plainPage.version'), value: version }] : []}
      />
    </SettingsPage>
  );
}
