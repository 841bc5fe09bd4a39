/*
 * Shows a single pion in a sheet, with a chip that tells where it lies and buttons that fit that
 * place. `Content` takes the pion the popup was opened with, swaps it for the store's newer one if
 * there is any, and derives the place from the result. The place then decides the heading, the
 * chip and whether the buttons below are drawn. Most actions go through `closeThen` to a callback
 * in the popup's options, while closing and postponing just hide the popup.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { useMemo } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { t } from '@/core/i18n/translate';
import { toImmutable, toPlain } from '@/core/immutable';
import type { RootState } from '@/core/store/types';
import { cardThatHolds, getInfoPionByCardId } from '@/data/cards/pionSelectors';
import { getPionUpdateTimeAgo } from '@/data/pionHelpers';
import type { Pion } from '@/data/records';
import { isCardlessPion, isCreatedByVorla, isPionFromInbox } from '@/data/tiles';
import { ImageButton } from '@/ui/buttons/ImageButton';
import { ButtonColors, RoundedButton } from '@/ui/buttons/RoundedButton';
import { useClock } from '@/ui/hooks/useClock';
import { AppIcons } from '@/ui/icons/registry';
import { MiniTag } from '@/ui/tags/MiniTag';
import { CENTRED, Color, circle, Padding, PionsStyles, TOUCHABLE_HIT_SLOP } from '@/ui/tokens';
import { usePopupBody } from '../context';
import { HEADING_HEIGHT, PopupSheet, SHEET_BOTTOM_PADDING, SHEET_RADIUS } from '../PopupSheet';
import { ButtonPair } from '../parts/ButtonPair';
import { MenuHeading } from '../parts/headings';
import { LinkInPion, TagInPion } from './chips';
import { getPionView } from './pionViews';

/**
 * Also part of the heading's side margin, which keeps a long heading clear of the button.
 */
const CLOSE_BUTTON = 36;
const PICTURE = 28;

/** `unplaced` waits to be put into a folder; `elsewhere`, such as an event, does well without one. */
type Place = 'inbox' | 'folder' | 'unplaced' | 'elsewhere';

/**
 * The order of the checks matters: a pion from the inbox counts as such even if it has a
 * `cardInfo`, and `isCardlessPion` is asked only about one that has none. In the tests a receipt
 * without a folder is `unplaced`, while a timeline is `elsewhere`.
 */
function placeOf(pion: Pion): Place {
  if (isPionFromInbox(pion)) return 'inbox';
  if (pion.cardInfo) return 'folder';
  return isCardlessPion(pion) ? 'unplaced' : 'elsewhere';
}

/**
 * The creator's own picture comes first, then the Vorla icon for what Vorla created. Otherwise the
 * result is undefined, and the heading shows no picture.
 */
function creatorPicture(pion: Pion) {
  const uri = pion.createdBy?.image?.smallUrl;
  if (uri) return { uri };
  return isCreatedByVorla(pion) ? AppIcons.VORLA.squared : undefined;
}

function Heading({ pion, place }: { pion: Pion; place: Place }) {
  const picture = place === 'unplaced' ? AppIcons.FOLDER.squared : creatorPicture(pion);
  // Worked out for an `unplaced` pion too, although its heading shows another text, because a hook
  // has to run on each render.
  const age = useClock(() => getPionUpdateTimeAgo(pion));
  return (
    <View style={styles.heading}>
      {picture ? <Image source={picture} style={styles.picture} /> : null}
      <MenuHeading>{place === 'unplaced' ? t('pion.placeInFolder') : age}</MenuHeading>
    </View>
  );
}

/** Somebody else may put it into a folder while it is looked at. */
function useFiled(pion: Pion): Pion {
  // Looks the pion up by its id and the card that holds it, so the component renders again when
  // the stored pion changes.
  const filed = useSelector((state: RootState) =>
    getInfoPionByCardId(state, pion.id, cardThatHolds(state, pion.id, pion.card)),
  );
  // As long as the store yields nothing, the pion from the popup's options stays in use.
  return toPlain(filed) ?? pion;
}

function Content({ pion: opened }: { pion: Pion }) {
  // Everything below must use this pion and not `opened`. If an inbox pion gets filed while it is
  // on show, its place changes to `folder`: the save and delete buttons go away, and the chip
  // names the folder.
  const pion = useFiled(opened);
  const popup = usePopupBody<'pion_notification'>();
  const { hideOverlay, closeThen } = popup;
  // The view reads an immutable record, while the callbacks of the popup get the plain pion. The
  // memo keeps handing the view the same record for as long as the pion is the same object.
  const stored = useMemo(() => toImmutable(pion), [pion]);

  const place = placeOf(pion);
  // May be missing for a type; the middle of the sheet then stays empty, and the rest is still
  // drawn.
  const PionView = getPionView(pion.type);

  // Shared by the chip for no folder, the view of the pion and the button that saves in a folder,
  // so all three lead to the same screen.
  const move = () => closeThen(popup.navigateToMoveScreen);

  // One entry for each `Place`, of which only `chips[place]` is drawn. A new place needs an entry
  // here as well.
  const chips = {
    inbox: (
      <LinkInPion
        title={t('quickStartScreen.inbox')}
        icon={AppIcons.INBOX.free}
        onPress={() => closeThen(popup.navigateToInbox)}
      />
    ),
    folder: (
      <TagInPion card={pion.cardInfo} onPress={() => closeThen(() => popup.navigateToCardScreen?.(pion))} />
    ),
    // Not nothing, or the pion would draw its menu button.
    unplaced: <View />,
    elsewhere: (
      <MiniTag
        title={t('squarePlates.unassigned')}
        onPress={move}
        containerStyle={styles.noFolder}
        textStyle={styles.noFolderText}
      />
    ),
  };
  // For an inbox pion the first button saves it. For an `unplaced` one it merely hides the popup,
  // which leaves the pion as it was. The other places do not draw this button.
  const leave =
    place === 'inbox'
      ? { title: t('pion.save'), onPress: () => closeThen(popup.savePion) }
      : { title: t('pion.later'), onPress: hideOverlay };

  return (
    <>
      {place === 'inbox' && (
        <LinearGradient colors={[Color.VORLA_BRIGHT_SAND, Color.WHITE]} style={styles.gradient} />
      )}
      <Heading pion={pion} place={place} />
      <ImageButton
        label={t('controls.close')}
        source={AppIcons.CLOSE.round}
        width={CLOSE_BUTTON}
        hitSlop={TOUCHABLE_HIT_SLOP}
        onPress={hideOverlay}
        style={styles.close}
        testID="PushDismissButton"
      />
      <View style={styles.pion}>
        {PionView && (
          <PionView
            pion={stored}
            shadowsStyle={PionsStyles.shadowPlateSelected}
            usePionBodyContainer
            fromInboxOverlay
            onPress={(argument) => closeThen(() => popup.onPionPress?.(argument))}
            navigateToMoveScreen={move}
            richTag={chips[place]}
          />
        )}
      </View>
      {(place === 'inbox' || place === 'unplaced') && (
        <>
          <ButtonPair
            first={{ ...leave, buttonColor: ButtonColors.GREY }}
            second={{ title: t('pion.saveInFolder'), onPress: move }}
            style={styles.buttons}
          />
          <RoundedButton
            title={t('pion.delete')}
            buttonColor={ButtonColors.RED}
            inversed
            onPress={() => closeThen(popup.deletePion)}
            touchableContainerStyle={styles.delete}
          />
        </>
      )}
    </>
  );
}

/** One new or shared pion by itself, and what can be done with it next. */
export function PionNotificationComponent() {
  // `Content` is mounted only once there is a pion, so its hooks can rely on having one.
  const { visible, pion, hideOverlay } = usePopupBody<'pion_notification'>();
  return (
    <PopupSheet visible={visible} onDismiss={hideOverlay} label={pion?.title} style={styles.sheet}>
      {pion && <Content pion={pion} />}
    </PopupSheet>
  );
}

/**
 * The heading's side margin is the width of the close button plus its distance from the edge, so
 * centred text ends where the button begins. The gradient starts below the sheet's rounded corners
 * and lets touches through.
 */
const styles = StyleSheet.create({
  sheet: {
    backgroundColor: Color.VORLA_BRIGHT_SAND,
    paddingTop: Padding.MEDIUM,
    paddingBottom: SHEET_BOTTOM_PADDING,
  },
  gradient: { ...StyleSheet.absoluteFill, top: SHEET_RADIUS, pointerEvents: 'none' },
  heading: {
    ...CENTRED,
    minHeight: HEADING_HEIGHT,
    gap: Padding.TINY,
    marginBottom: Padding.SMALL,
    marginHorizontal: CLOSE_BUTTON + 2 * Padding.SMALL,
  },
  picture: { ...circle(PICTURE), backgroundColor: Color.WHITE },
  close: {
    position: 'absolute',
    top: 2 * Padding.SMALL,
    right: 2 * Padding.SMALL,
    borderRadius: CLOSE_BUTTON / 2,
    backgroundColor: Color.WHITE,
  },
  pion: { marginBottom: Padding.SMALL },
  noFolder: { backgroundColor: Color.BLACK_100 },
  noFolderText: { color: Color.WHITE },
  buttons: { marginTop: Padding.SMALL, marginBottom: 2 * Padding.SMALL, marginHorizontal: Padding.SMALL },
  delete: { alignSelf: 'center' },
});
