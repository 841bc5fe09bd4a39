/*
 * Shows the homes of the account as a strip of tiles, each with picture, title and the person's
 * role there. Homes come from the store, while the caller supplies the user id that decides the
 * role and the action of the last tile. That tile, for adding a home, exists only in the Vorla
 * app.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { isVorlaApp } from '@/core/config';
import { t } from '@/core/i18n/translate';
import { getHomesJs } from '@/data/homes/selectors';
import type { ImageFile } from '@/data/records';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { CachedImage } from '@/ui/components/CachedImage';
import { ProgressiveCachedImage } from '@/ui/components/ProgressiveCachedImage';
import { Strip } from '@/ui/components/Strip';
import { AppIcons } from '@/ui/icons/registry';
import { Color, FontStyle, Padding } from '@/ui/tokens';

const DEFAULT_HOME = require('@/src/images/various/defaultHome.png');
const TILE_SIZE = 80;
/**
 * Centred in the 80-point box, the icon has 13 points free on each side.
 */
const ADD_ICON_SIZE = 54;

/**
 * A home counts as the person's own only if its owner's id equals userId. A home without an owner
 * therefore shows the member role.
 */
export function AccountHomesSection({ userId, onAddNewHome }: { userId: string; onAddNewHome: () => void }) {
  const homes = useSelector(getHomesJs);
  return (
    <Strip contentContainerStyle={styles.row}>
      {homes.map(({ id, image, title, owner }) => (
        <HomeItem key={id} homeImage={image} homeTitle={title} isOwner={owner?.id === userId} />
      ))}
      {isVorlaApp && <AddHomeItem onPress={onAddNewHome} />}
    </Strip>
  );
}

/**
 * A missing and a null image are treated alike: both give the default picture.
 */
type HomeItemProps = { homeImage?: ImageFile | null; homeTitle?: string; isOwner: boolean };

/**
 * The small picture is preferred and the full one used when there is none, with the tiny one as
 * placeholder. "accessible" makes the tile a single element for screen readers, so title and role
 * are read together. Font scaling is off because the tile's width is fixed.
 */
const HomeItem = ({ homeImage, homeTitle, isOwner }: HomeItemProps) => (
  <View accessible testID="HomeItem" style={styles.tile}>
    {homeImage ? (
      <ProgressiveCachedImage
        uri={homeImage.smallUrl || homeImage.url}
        placeholderUrl={homeImage.tinyUrl}
        style={styles.box}
      />
    ) : (
      <CachedImage source={DEFAULT_HOME} style={styles.box} />
    )}
    <Text numberOfLines={2} allowFontScaling={false} style={styles.title}>
      {homeTitle}
    </Text>
    <Text allowFontScaling={false} style={styles.role}>
      {t(isOwner ? 'account.homes.admin' : 'account.homes.member')}
    </Text>
  </View>
);

/**
 * The label sits on the touchable, and the same words below are hidden from screen readers, which
 * would otherwise read them twice. Only the box reacts to a press, not the text.
 */
const AddHomeItem = ({ onPress }: { onPress: () => void }) => (
  <View style={styles.tile}>
    <Touchable label={t('account.homes.addNewHome')} onPress={onPress} style={[styles.box, styles.addBox]}>
      <CachedImage source={AppIcons.ADD.free} style={styles.addIcon} />
    </Touchable>
    <Text aria-hidden allowFontScaling={false} style={styles.title}>
      {t('account.homes.addNewHome')}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  row: { gap: Padding.MEDIUM, paddingHorizontal: 2 * Padding.SMALL },
  tile: { width: TILE_SIZE },
  box: {
    width: TILE_SIZE,
    height: TILE_SIZE,
    borderRadius: 12,
    backgroundColor: Color.WHITE,
  },
  addBox: {
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Color.VORLA_SAND_MEDIUM,
    // The strip would cut a focus ring outside the box.
    outlineOffset: -2,
  },
  addIcon: { width: ADD_ICON_SIZE, height: ADD_ICON_SIZE },
  title: { ...FontStyle.TITLE_MICRO, marginTop: Padding.SMALL, color: Color.BLACK_100, textAlign: 'center' },
  role: {
    ...FontStyle.CAPS_SMALL,
    marginTop: Padding.MINIMAL,
    color: Color.BLACK_60,
    textAlign: 'center',
    textTransform: 'uppercase',
  },
});
