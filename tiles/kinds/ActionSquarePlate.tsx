/*
 * Makes the tile of an action item: a picture, unless the tile is small, above a drawn button. A
 * press opens the folder the item lies in and hands the item along, even in a row that has a press
 * action of its own.
 */
import { StyleSheet, View } from 'react-native';
import { PionTypes } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import { RouteNames } from '@/core/routeNames';
import type { Pion } from '@/data/records';
import { isSmallPlateSize } from '@/data/tiles';
import { SelectorButton } from '@/ui/buttons/SelectorButton';
import { CachedImage } from '@/ui/components/CachedImage';
import { Color, Padding } from '@/ui/tokens';
import { belowHeader } from '../frame/measures';
import { type TileBodyProps, tileOf } from '../frame/tileOf';
import { getMiddleSize } from './parts/pictures';

type Action = Pion<'action'>;

function Body({ item: { image }, size }: TileBodyProps<Action>) {
  const box = { width: getMiddleSize(size), height: getMiddleSize(size) };
  return (
    <View style={styles.body}>
      <View style={styles.picture}>
        {image?.url && !isSmallPlateSize(size) ? (
          <CachedImage source={{ uri: image.url }} contentFit="contain" priority="low" style={box} />
        ) : null}
      </View>
      {/* It only looks like a button: a touch on it is one on the tile. */}
      <View style={styles.untouchable}>
        <SelectorButton title={t('pion.action.ok')} containerStyle={styles.ok} textStyle={styles.okText} />
      </View>
    </View>
  );
}

export const ActionSquarePlate = tileOf<Action>({
  type: PionTypes.ACTION,
  name: 'ActionSquarePlate',
  // Keeps the first character and lowers the rest, so "CALL MUM" becomes "Call mum". A missing
  // title passes through, and `tileOf` makes it an empty string.
  caption: ({ title }) => title && title.charAt(0) + title.slice(1).toLowerCase(),
  Body,
  // `item.card` says which folder opens, and `title` is that of the home, not of the folder.
  open: (item, { navigation, homeTitle, pion }) =>
    // The press is drawn before a large folder begins to open.
    requestAnimationFrame(() =>
      navigation.push(RouteNames.CARD, {
        id: item.card,
        home: item.home,
        title: homeTitle,
        pion,
      }),
    ),
  alwaysOpens: true,
  // `tileOf` puts this style before the row's own, so the row can still override it.
  look: () => ({ contentContainerStyle: belowHeader }),
});

/**
 * `picture` takes the height that is left even when it holds nothing, which keeps the button at
 * the bottom.
 */
const styles = StyleSheet.create({
  body: { flex: 1, alignSelf: 'stretch', paddingHorizontal: Padding.SMALL, paddingBottom: Padding.SMALL },
  picture: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  untouchable: { pointerEvents: 'none' },
  ok: { backgroundColor: Color.DONE_GREEN },
  okText: { color: Color.WHITE },
});
