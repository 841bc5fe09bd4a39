/*
 * Draws the screen of one folder and joins the hooks that load, make, rename, tag, scroll and
 * leave it. The folder from the store may be missing, and the card stands in for it wherever
 * something must be drawn. From the folder, from whether it is new and from whether it is gone
 * follows which body appears: the list, a waiting view or a notice that it is gone. The hooks
 * share refs to the list and the header, and some need what earlier ones return, so their order
 * matters.
 */
import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { Analytics } from '@/core/analytics/analytics';
import { EVENTS } from '@/core/analytics/events';
import { isVorlaApp } from '@/core/config';
import { t } from '@/core/i18n/translate';
import { toPlain } from '@/core/immutable';
import type { ScreenNavigation, ScreenProps } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { dispatch, getState } from '@/core/store/storeRef';
import type { Immutable } from '@/core/typedMap';
import { getCardById } from '@/data/cards/selectors';
import { getBrightModeStatus } from '@/data/general/selectors';
import { getHomeTitle } from '@/data/homes/selectors';
import { selectorBar } from '@/data/pions/actions';
import type { ImmutablePion, ImmutableTag } from '@/data/records';
import { TaggingOverlayContainer } from '@/pions/tagging/TaggingOverlayContainer';
import type { PickedTag } from '@/pions/tagging/types';
import { dismissKeyboard } from '@/platform/input/keyboard';
import { LoadNotice } from '@/ui/components/LoadNotice';
import { useStatusBarStyle } from '@/ui/hooks/useStatusBarStyle';
import { getCardBackgroundColor, isLightColor, ThemeContext } from '@/ui/looks/cardLook';
import { Color, FontStyle, NAVIGATION_BAR_HEIGHT, Padding } from '@/ui/tokens';
import { CardHeader, type CardHeaderHandle } from '../header/CardHeader';
import { CardMenu } from '../menu/CardMenu';
import { PionList, type PionListHandle } from '../pions/PionList';
import { isUntouched } from './leaveFolder';
import { AddButton } from './parts/AddButton';
import { Bar } from './parts/Bar';
import { Sheets, useSheets } from './parts/Sheets';
import { useFolder } from './parts/useFolder';
import { useFollowing } from './parts/useFollowing';
import { useLeaving } from './parts/useLeaving';
import { useNewFolder } from './parts/useNewFolder';
import { useScrolling } from './parts/useScrolling';
import { useTagging } from './parts/useTagging';
import { useTitle } from './parts/useTitle';

/** A folder: its title, pictures and tags, and all that lies in it. Opened without an id, it makes a new one. */
export function CardScreen({ route, ...props }: ScreenProps<'Card'>) {
  const navigation = props.navigation as ScreenNavigation;
  const params = route.params ?? {};
  const { id, cardImage } = params;
  // folder is undefined while nothing is stored, whereas card can be drawn at any time. wasHere
  // tells a folder that has vanished from one that has not arrived yet.
  const { folder, wasHere, card, title, homeId } = useFolder(params);
  const homeTitle = useSelector(getHomeTitle);
  const brightMode = useSelector(getBrightModeStatus);
  // Bright mode makes every folder light; otherwise the card's own colour decides. The status bar,
  // the controls and ThemeContext all follow this one value.
  const isLightMode = brightMode || isLightColor(card);
  useStatusBarStyle(isLightMode ? 'dark-content' : 'light-content');

  // Shared by tagging, the title and the following of the folder, each of which gets this ref or a
  // callback that uses it. It is null while the waiting view is drawn in place of the list.
  const list = useRef<PionListHandle>(null);
  const header = useRef<CardHeaderHandle>(null);
  // Set from the sheets, and used as the pion to scroll to when the route names none.
  const [movedPion, setMovedPion] = useState<ImmutablePion>();
  // The header sets it and the list obeys it; neither knows of the other.
  const [preventKeyboardDismiss, setPreventKeyboardDismiss] = useState(false);
  const sheets = useSheets();
  // What is not named here is spread onto PionList, so a new value returned by useScrolling
  // becomes a prop of the list unless it is taken out.
  const { isTitleInBar, showLargeTitle, fab, onHeaderLayout, ...listScrolling } = useScrolling();
  // Tagging can send the list to its top through the callback. The ref is read when that is
  // called, so it need not be filled yet.
  const { toggleTagging, saveTags, ...tagging } = useTagging(id, () => list.current?.scrollToTop());
  const { editTitle, rename, setTypedTitle, titleSent, isTitled } = useTitle({
    title,
    navigation,
    header,
    list,
    showLargeTitle,
  });

  const screen = { ...props, route, folder };
  // Must come after useTitle, whose rename it takes, and before useFollowing and useLeaving, which
  // both need made.
  const newFolder = useNewFolder({ ...screen, standIn: card, rename });
  const { isNew, made } = newFolder;
  const load = useFollowing({ ...screen, homeId, isMadeHere: Boolean(made?.made), list });
  /** Somebody else has deleted it, or moved it out of reach. */
  const isGone = !folder && (wasHere || Boolean(load.isGone));
  // A folder that goes while its tags are edited ends the tagging here, even if the hook still
  // says that it is on.
  const isTagging = tagging.isTagging && !isGone;
  const handleBackPress = useLeaving({ ...screen, made, isTitled, editTitle });
  // biome-ignore lint/correctness/useExhaustiveDependencies: once, as the screen opens
  useEffect(() => void Analytics.logEvent(EVENTS.CARD_SCREEN, { state: isNew ? 'new' : 'loaded' }), []);

  // titleSent comes first in both cases. With an id the folder is renamed at once; without one
  // there is nothing to rename yet, and useNewFolder keeps the title.
  const saveTitle = (newTitle: string) => {
    titleSent();
    if (id) rename({ id, title, home: homeId }, newTitle);
    else newFolder.keepTitle(newTitle);
  };

  const openTag = (tag: ImmutableTag) => {
    void Analytics.logEvent(EVENTS.BTN_SHORTCUT, { source: 'Card' });
    dismissKeyboard();
    // With a title that was still being typed a moment ago.
    const now = getCardById(getState(), id);
    // True only for a folder that was made on this screen, is in the store, has no title and is
    // unchanged since its creation. Pressing a tag in such a folder passes skipRoute as true; once
    // it is titled "Kitchen", or was opened from a list, skipRoute is false.
    const isEmpty = made?.made && now && !isTitled() && isUntouched(toPlain(now), made.createdCard);
    // Pushed and not navigated to, since the target is this same kind of screen and the present
    // folder must stay beneath it.
    navigation.push(RouteNames.CARD, {
      id: tag.get('id'),
      title: tag.get('title'),
      parentTitle: now?.get('title'),
      skipRoute: Boolean(isEmpty),
    });
  };

  const hideSelectorBar = () => void dispatch(selectorBar.hide());
  // toggleTagging would switch tagging on as well, so it is called only while tagging is on. The
  // menu thus closes the tagging and never starts it by its press.
  const handleMenuPress = () => {
    if (isTagging) toggleTagging();
    hideSelectorBar();
  };

  // The load of a new folder goes before that of following an existing one. hasContent lets the
  // notice tell a failure beside a drawn folder from one on an empty screen.
  const notice = (
    <View style={styles.notice}>
      <LoadNotice load={newFolder.load ?? load} hasContent={Boolean(folder)} />
    </View>
  );
  // Serves the list and the waiting view alike. The notice is in it only if there is a folder or a
  // new one; in the waiting view neither holds, so the notice is placed below the header there and
  // does not appear twice.
  const renderHeader = () => (
    <>
      {(folder || isNew) && notice}
      <CardHeader
        ref={header}
        card={card}
        cardTitle={title}
        home={homeId}
        cardImage={cardImage}
        refusedTitle={params.refusedTitle}
        navigation={navigation}
        taggingMode={isTagging}
        isLightMode={isLightMode}
        toggleTagging={toggleTagging}
        onTagPress={openTag}
        onChangeTitle={setTypedTitle}
        saveTitle={saveTitle}
        onHeaderLayout={onHeaderLayout}
        preventKeyboardDismiss={setPreventKeyboardDismiss}
      />
    </>
  );

  // In bright mode the card's colour and picture play no part. Otherwise cardImage is passed too,
  // so the picture handed over by the former screen can count before the folder is loaded.
  const backgroundColor = brightMode
    ? Color.VORLA_BACKGROUND_GREY
    : getCardBackgroundColor({ card, isNew, cardImage, brightMode });
  const controlColor = isLightMode ? Color.TOP_NAVIGATION : Color.WHITE_50;

  // There are three bodies. The list needs a folder or a new one that is not gone, the alert
  // appears once it is gone, and the header with its notice fills the time before anything is
  // known. A new folder has no menu unless it is being tagged. The tagging overlay is mounted only
  // with a stored folder, as it reads that folder's tags, and it stays mounted while invisible.
  // AddButton goes with a folder that is gone, whereas Sheets stays and is told of it.
  return (
    <ThemeContext value={isLightMode}>
      <View testID="CardScreen" style={[styles.screen, { backgroundColor }]}>
        <Bar
          {...{ navigation, title, isTitleInBar, isTagging, isLightMode, editTitle }}
          backTitle={params.parentTitle || homeTitle}
          onBack={handleBackPress}
          color={controlColor}
          menu={
            (isTagging || !isNew) && (
              <CardMenu
                id={id}
                card={folder}
                navigation={navigation}
                onPress={handleMenuPress}
                onEditTitlePress={editTitle}
                openSharePicker={sheets.openSharePicker}
                toggleHomePicker={sheets.toggleHomePicker}
                ellipsisColor={controlColor}
              />
            )
          }
        />
        {(folder || isNew) && !isGone ? (
          // The list keeps its place while the tags are edited over it.
          <View style={[styles.screen, isTagging && styles.unseen]}>
            <PionList
              ref={list}
              {...listScrolling}
              navigation={navigation}
              card={card}
              isNewCard={isNew}
              renderHeader={renderHeader}
              placeholders={!isTagging && isVorlaApp}
              isLightMode={isLightMode}
              scrollToPion={params.pion ?? movedPion}
              toggleIsAddInformationPickerOpened={sheets.toggleIsAddInformationPickerOpened}
              onCreateRelatedCard={dismissKeyboard}
              onActionTileAction={hideSelectorBar}
              preventKeyboardDismiss={preventKeyboardDismiss}
            />
          </View>
        ) : (
          <ScrollView contentContainerStyle={styles.waiting}>
            {isGone ? (
              <Text role="alert" style={styles.gone}>
                {t('card.gone', { title: title || t('card.thisFolder') })}
              </Text>
            ) : (
              <>
                {renderHeader()}
                {notice}
              </>
            )}
          </ScrollView>
        )}
        {!isGone && <AddButton fab={fab} onPress={sheets.toggleIsAddInformationPickerOpened} />}
        {folder && (
          <TaggingOverlayContainer
            visible={isTagging}
            save={saveTags}
            close={toggleTagging}
            homeId={homeId}
            tags={folder.get('tags') as unknown as Immutable<PickedTag[]>}
            cardTitle={title}
            backButtonTitle={title}
            fetchAsRelevant
          />
        )}
        <Sheets
          isGone={isGone}
          sheets={sheets}
          card={card}
          navigation={navigation}
          addHighlightPion={setMovedPion}
        />
      </View>
    </ThemeContext>
  );
}

/**
 * unseen only makes the list transparent. It stays mounted and laid out, which is what keeps its
 * scroll position; removing it during tagging would start it anew. waiting leaves room for the
 * navigation bar above the content.
 */
const styles = StyleSheet.create({
  screen: { flex: 1 },
  unseen: { opacity: 0 },
  notice: { marginHorizontal: Padding.SMALL },
  gone: { ...FontStyle.TEXT_NORMAL, margin: 2 * Padding.MEDIUM, color: Color.GRAY_5, textAlign: 'center' },
  waiting: { paddingTop: NAVIGATION_BAR_HEIGHT },
});
