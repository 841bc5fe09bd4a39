/*
 * Draws one avatar for the account and one for the home, a third while a settings page is open,
 * and then whatever buttons the caller passes in. Pictures come from the store, and a single
 * helper derives label, rings, shadow and press from the page an avatar stands for, so they behave
 * alike.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { SETTINGS_PAGE_TYPES, type SettingsPageType } from '@/core/constants/lists';
import { t } from '@/core/i18n/translate';
import type { ScreenNavigation } from '@/core/navigation/types';
import { userImageUrl } from '@/data/general/selectors';
import { getCurrentHomeAvatar } from '@/data/homes/selectors';
import { withLightHapticTouchPress } from '@/ui/device/haptics';
import { AppIcons } from '@/ui/icons/registry';
import { usePopup } from '@/ui/popups/context';
import { openSettingsPage } from '@/ui/settings/pages';
import { Padding } from '@/ui/tokens';
import { PAGE_NAMES } from './constants';
import { BarAvatar } from './parts/BarAvatar';

const { ACCOUNT, PROPERTIES, ABOUT } = SETTINGS_PAGE_TYPES;

type Props = {
  navigation: ScreenNavigation;
  /** The page that is open. Its avatar closes it. */
  active?: SettingsPageType;
  overImage?: boolean;
  /** More buttons, in the same row. */
  children?: ReactNode;
};

/** The row of avatars that open the settings pages. */
export function PageAvatars({ navigation, active, overImage = false, children }: Props) {
  const { hideModalScreen } = usePopup();
  const userImage = useSelector(userImageUrl);
  const homeAvatar = useSelector(getCurrentHomeAvatar);

  // With the account page open, its own avatar gets the thick ring and closes the modal, while the
  // others open their pages without closing this one first. The shadow shows over a picture and on
  // every settings page.
  const leadsTo = (page: SettingsPageType) => ({
    label: t(PAGE_NAMES[page]),
    active: page === active,
    withBorder: overImage,
    withShadow: overImage || active !== undefined,
    onPress:
      page === active
        ? hideModalScreen
        : withLightHapticTouchPress(() => openSettingsPage(page, { navigation })),
  });

  // In the third avatar withBorder follows the spread, so it wins over the false that leadsTo
  // gives away from a picture.
  return (
    <View style={styles.row}>
      <BarAvatar {...leadsTo(ACCOUNT)} avatarImageUrl={userImage} placeholderImage={AppIcons.PERSON.grey} />
      <BarAvatar
        {...leadsTo(PROPERTIES)}
        avatarImageUrl={homeAvatar}
        placeholderImage={AppIcons.HOME_FAT.grey}
      />
      {active && <BarAvatar {...leadsTo(ABOUT)} placeholderImage={AppIcons.VORLA.round} filled withBorder />}
      {children}
    </View>
  );
}

/**
 * With box-none the gaps between the avatars let touches through to what lies beneath.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: Padding.MEDIUM, paddingBottom: Padding.TINY, pointerEvents: 'box-none' },
});
