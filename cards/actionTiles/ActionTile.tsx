/*
 * Draws a suggested to-do as a tile with a header, a picture, a text and two buttons.
 * `getHeaderText` and `Picture` each choose between the tile's own data and that of its folder, by
 * the same test: `hasCardInfo` and `isDefaultActionTile`. A press goes to the list's callback with
 * the pion and is then logged with its action, type and screen. The tile keeps no state of its
 * own; the product photo comes from the store.
 */
import { memo } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { Analytics } from '@/core/analytics/analytics';
import { ACTIONS, EVENTS } from '@/core/analytics/events';
import { ActionPionTypes } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import { getCurrentScreenName } from '@/core/navigation/NavigationService';
import type { RootState } from '@/core/store/types';
import { getProductPhoto } from '@/data/cards/pionSelectors';
import type { ImmutablePion } from '@/data/records';
import { AnimatedPion } from '@/pions/frame/AnimatedPion';
import { genericStyles } from '@/pions/frame/genericStyles';
import { BUTTON_HEIGHT } from '@/ui/buttons/decisionButtons';
import { SelectorButton } from '@/ui/buttons/SelectorButton';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { CachedImage } from '@/ui/components/CachedImage';
import { HapticFeedback } from '@/ui/device/haptics';
import { AppIcons } from '@/ui/icons/registry';
import { isDefaultActionTile, isRoomActionTile } from '@/ui/looks/actionTiles';
import { CardPicture } from '@/ui/media/CardPicture';
import { Color, FontStyle, Padding, PionsStyles } from '@/ui/tokens';

type Props = {
  pion: ImmutablePion;
  /**
   * `memo` compares props by reference, so a list that makes a new function on each render redraws
   * all its tiles.
   */
  onPress: (pion: ImmutablePion) => void;
  onDismiss: (pion: ImmutablePion) => void;
  shouldBeHighlighted?: boolean;
  /** In a list of many folders: what the app suggests by itself carries the title and picture of its folder. */
  hasCardInfo?: boolean;
};

type PictureProps = Pick<Props, 'pion' | 'hasCardInfo'> & { onPress: () => void };

/** The first picture that the server has found for the product. */
function useProductPhoto(pion: ImmutablePion) {
  // Selects a plain string, so a change of the store draws the tile again only if the address
  // itself differs.
  return useSelector((state: RootState) => {
    // Other tiles leave before the product's photos are looked up.
    if (pion.getIn(['payload', 'actionType']) !== ActionPionTypes.FETCH_PRODUCT_PHOTOS) return undefined;
    return getProductPhoto(state, pion.get('card'))?.getIn(['photos', 0, 'mediumUrl']) as string | undefined;
  });
}

function Picture({ pion, hasCardInfo, onPress }: PictureProps) {
  const productPhoto = useProductPhoto(pion);
  // Null unless both tests hold; the tile then falls through to its own image.
  const card = hasCardInfo && isDefaultActionTile(pion) ? pion.get('cardInfo') : null;
  const cardImage = card?.get('image');
  // The folder's picture needs a photo address or a placeholder drawing. A folder with neither
  // falls through to the tile's own image.
  if (card && (cardImage?.get('mediumUrl') || card.get('placeholderImageSvg'))) {
    return <CardPicture card={card} containerStyle={styles.picture} imageStyle={styles.filling} />;
  }

  const image = pion.get('image');
  if (!image) return null;
  // A found product photo goes before the tile's image. With neither address `picture` is null,
  // and the text takes the whole row.
  const uri = productPhoto ?? image.get('url');
  const picture = uri ? (
    <CachedImage source={{ uri }} contentFit="cover" priority="low" style={styles.picture} />
  ) : null;
  // Only a product photo can be pressed by itself, to open the choice of photos; another picture
  // is simply part of the tile.
  return productPhoto ? (
    <Touchable
      label={t('pion.action.imagePickerTitle')}
      testID="ActionPionOpenPhotosButton"
      onPress={onPress}
    >
      {picture}
    </Touchable>
  ) : (
    picture
  );
}

function getHeaderText(pion: ImmutablePion, hasCardInfo: boolean) {
  const folder = pion.getIn(['cardInfo', 'title']);
  if (hasCardInfo && isDefaultActionTile(pion) && folder) {
    // For a folder called Kitchen, a room tile takes the `photosOf` text and any other the
    // `brandOf` text, each with Kitchen filled in.
    const title = t(isRoomActionTile(pion) ? 'pion.action.photosOf' : 'pion.action.brandOf', {
      title: String(folder),
    });
    return { title, style: FontStyle.CARD_TITLE_NORMAL };
  }
  // Upper case is for the tile's own title, not for that of a folder; a missing title gives an
  // empty heading instead of an error.
  return { title: (pion.get('payload')?.get('title') ?? '').toUpperCase(), style: FontStyle.PION_TITLE_FAT };
}

/** A to-do that the server suggests. The list that shows it says what accepting and dismissing do. */
export const ActionTile = memo(function ActionTile({
  pion,
  onPress,
  onDismiss,
  shouldBeHighlighted = false,
  hasCardInfo = false,
}: Props) {
  const payload = pion.get('payload');
  const header = getHeaderText(pion, hasCardInfo);

  // Called after the list's callback, so the screen's name is read when that has returned.
  const log = (action: string) =>
    void Analytics.logEvent(EVENTS.ACTION_TILE, {
      action,
      type: payload?.get('actionType'),
      screen: getCurrentScreenName(),
    });
  // Shared by the tile as a whole and the green button, so both count as the same action.
  const accept = () => {
    HapticFeedback.trigger('impactHeavy');
    onPress(pion);
    log(ACTIONS.CONFIRM);
  };
  const dismiss = () => {
    HapticFeedback.trigger('impactHeavy');
    onDismiss(pion);
    log(ACTIONS.DISMISS);
  };
  // Calls the same `onPress` as `accept`, with the same pion, so the list cannot tell the two
  // apart; the log does, and there is no haptic tick.
  const openPhotos = () => {
    onPress(pion);
    log(ACTIONS.OPEN_IMAGE_PICKER);
  };

  return (
    <AnimatedPion
      label={header.title}
      testID={`ActionPions#${pion.get('id')}`}
      type={pion.get('type')}
      onPress={accept}
      shouldBeHighlighted={shouldBeHighlighted}
      shadowStyle={[PionsStyles.container, PionsStyles.shadowsPlateElevated, styles.round]}
      style={[genericStyles.pionContainer, styles.round]}
    >
      <View style={styles.header}>
        <Image aria-hidden source={AppIcons.TO_DO.free} style={styles.icon} />
        <Text numberOfLines={1} allowFontScaling={false} style={[styles.title, header.style]}>
          {header.title}
        </Text>
      </View>
      <View style={styles.body}>
        <Picture pion={pion} hasCardInfo={hasCardInfo} onPress={openPhotos} />
        <Text style={styles.content}>{payload?.get('content')}</Text>
      </View>
      <View style={styles.buttons}>
        <SelectorButton
          title={payload?.get('redButtonText') || t('pion.action.dismiss')}
          onPress={dismiss}
          testID={`DismissActionPionButton#${pion.get('id')}`}
          touchableContainerStyle={styles.dismiss}
          containerStyle={[styles.button, styles.grey]}
          textStyle={styles.greyText}
        />
        <SelectorButton
          title={payload?.get('greenButtonText') || t('pion.action.yes')}
          onPress={accept}
          touchableContainerStyle={styles.accept}
          containerStyle={[styles.button, styles.green]}
          textStyle={styles.greenText}
        />
      </View>
    </AnimatedPion>
  );
});

/**
 * Used for the frame and for the folder picture inside it, so that the picture fills the frame.
 */
const PICTURE = 88;
const RADIUS = 16;

const styles = StyleSheet.create({
  round: { borderRadius: RADIUS },
  header: { ...genericStyles.headerView, justifyContent: 'flex-start', gap: Padding.SMALL },
  icon: { width: 23, height: 23 },
  title: { flex: 1, color: Color.BLACK_100 },
  body: { flexDirection: 'row', gap: Padding.MEDIUM, paddingHorizontal: Padding.MEDIUM },
  picture: { width: PICTURE, height: PICTURE, borderRadius: 12, marginBottom: 0 },
  filling: { width: PICTURE, height: PICTURE },
  content: { ...FontStyle.TEXT_BIG, flex: 1, color: Color.BLACK_100 },
  buttons: { flexDirection: 'row', gap: Padding.MEDIUM, margin: Padding.MEDIUM },
  dismiss: { flex: 4 },
  accept: { flex: 6 },
  button: { height: BUTTON_HEIGHT, borderRadius: RADIUS },
  grey: { backgroundColor: Color.BUTTON_GRAY },
  greyText: { color: Color.BUTTON_BLUE_TEXT_COLOR },
  green: { backgroundColor: Color.ACTION_GREEN },
  greenText: { color: Color.WHITE },
});
