import { useEffect, useRef, useState } from 'react';
import { Animated, ScrollView, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { Analytics } from '@/core/analytics/analytics';
import { ACTIONS, EVENTS } from '@/core/analytics/events';
import { isVorlaApp } from '@/core/config';
import { toPlain } from '@/core/immutable';
import type { ScreenNavigation, ScreenProps } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import type { Immutable } from '@/core/typedMap';
import { getBrightModeStatus } from '@/data/general/selectors';
import { getHomeTitle } from '@/data/homes/selectors';
import { selectorBar } from '@/data/pions/actions';
import type { Card, ImmutablePion, ImmutableTag } from '@/data/records';
import { TaggingOverlayContainer } from '@/pions/tagging/TaggingOverlayContainer';
import type { PickedTag } from '@/pions/tagging/types';
import { dismissKeyboard } from '@/platform/keyboard';
import { getCardBackgroundColor, isLightColor, ThemeContext } from '@/ui/components/cardLook';
import { FAB } from '@/ui/components/FAB';
import { LoadNotice } from '@/ui/components/LoadNotice';
import { BackButton } from '@/ui/headers/BackButton';
import { EditHeader } from '@/ui/headers/EditHeader';
import { Title } from '@/ui/headers/Title';
import { useStatusBarStyle } from '@/ui/hooks/useStatusBarStyle';
import { OUT_OF_REACH } from '@/ui/layers/Unreachable';
import { Color, NAVIGATION_BAR_HEIGHT } from '@/ui/tokens';
import { CardHeader, type CardHeaderHandle } from '../header/CardHeader';
import { CardTitleHeader } from '../header/CardTitleHeader';
import { CardMenu } from '../menu/CardMenu';
import { PionList, type PionListHandle } from '../pions/PionList';
import { isUntouched } from './leaveFolder';
import { renameFolder } from './renameFolder';
import { Sheets, useSheets } from './Sheets';
import { useFolder } from './useFolder';
import { useFollowing } from './useFollowing';
import { useLeaving } from './useLeaving';
import { useNewFolder } from './useNewFolder';
import { useScrolling } from './useScrolling';
import { useTagging } from './useTagging';

/** A folder: its title, pictures and tags, and all that lies in it. Opened without an id, it makes a new one. */
export function CardScreen({ navigation, route }: ScreenProps<'Card'>) {
  const params = route.params ?? {};
  const { id, cardImage } = params;
  const dispatch = useDispatch();
  const { folder, card, title, homeId } = useFolder(params);
  const homeTitle = useSelector(getHomeTitle);
  const brightMode = useSelector(getBrightModeStatus);
  const isLightMode = brightMode || isLightColor(card);

  const list = useRef<PionListHandle>(null);
  const header = useRef<CardHeaderHandle>(null);
  const typedTitle = useRef('');
  const [movedPion, setMovedPion] = useState<ImmutablePion>();
  const [preventKeyboardDismiss, setPreventKeyboardDismiss] = useState(false);
  const sheets = useSheets();
  const scrolling = useScrolling();
  const tagging = useTagging(id, () => list.current?.scrollToTop());
  useStatusBarStyle(isLightMode ? 'dark-content' : 'light-content');

  const startEditing = () => {
    header.current?.startEditing();
    return Boolean(header.current);
  };
  const rename = (renamed: Pick<Card, 'id' | 'title' | 'home'>, newTitle: string) =>
    void renameFolder({ card: renamed, title: newTitle, editTitle: startEditing });
  const getTypedTitle = () => (typedTitle.current === title ? '' : typedTitle.current);

  const editTitle = () => {
    void Analytics.logEvent(EVENTS.CARD_SCREEN, { action: ACTIONS.UPDATE_TITLE });
    scrolling.showLargeTitle();
    dispatch(selectorBar.hide());
    list.current?.scrollToTop();
    startEditing();
  };

  const screen = { navigation, route, folder };
  const { isNew, made, making } = useNewFolder({ ...screen, standIn: card, list, rename });
  const load = useFollowing({ ...screen, homeId, isMadeHere: Boolean(made?.made), list });
  const handleBackPress = useLeaving({ ...screen, made, getTypedTitle, editTitle });
  // biome-ignore lint/correctness/useExhaustiveDependencies: once, as the screen opens
  useEffect(() => void Analytics.logEvent(EVENTS.CARD_SCREEN, { state: isNew ? 'new' : 'loaded' }), []);

  const saveTitle = (newTitle: string) => {
    typedTitle.current = '';
    if (id) rename({ id, title, home: homeId }, newTitle);
    else making.current?.keepTitle(newTitle);
  };

  const toggleTagging = () => {
    if (!id) making.current?.tryAgain();
    tagging.toggleTagging();
  };

  const openTag = (tag: ImmutableTag) => {
    void Analytics.logEvent(EVENTS.BTN_SHORTCUT, { source: 'Card' });
    dismissKeyboard();
    const isEmpty =
      made?.made && folder && !getTypedTitle() && isUntouched(toPlain(folder), made.createdCard);
    navigation.push(RouteNames.CARD, {
      id: tag.get('id'),
      title: tag.get('title'),
      parentTitle: title,
      skipRoute: Boolean(isEmpty),
    });
  };

  const hideSelectorBar = () => void dispatch(selectorBar.hide());
  const controlColor = isLightMode ? Color.TOP_NAVIGATION : Color.WHITE_50;
  const menu = (
    <CardMenu
      id={id}
      card={folder}
      navigation={navigation}
      onPress={() => {
        if (tagging.isTagging) toggleTagging();
        hideSelectorBar();
      }}
      onEditTitlePress={editTitle}
      openSharePicker={sheets.openSharePicker}
      toggleHomePicker={sheets.toggleHomePicker}
      ellipsisColor={controlColor}
    />
  );

  const renderHeader = () => (
    <>
      <CardHeader
        ref={header}
        card={card}
        cardTitle={title}
        home={homeId}
        cardImage={cardImage}
        navigation={navigation}
        taggingMode={tagging.isTagging}
        isLightMode={isLightMode}
        toggleTagging={toggleTagging}
        onTagPress={openTag}
        onChangeTitle={(text) => {
          typedTitle.current = text;
        }}
        saveTitle={saveTitle}
        onHeaderLayout={scrolling.onHeaderLayout}
        preventKeyboardDismiss={setPreventKeyboardDismiss}
      />
      <LoadNotice load={load} hasContent={Boolean(folder)} />
    </>
  );

  const backgroundColor = brightMode
    ? Color.VORLA_BACKGROUND_GREY
    : getCardBackgroundColor({ card, isNew, cardImage, brightMode });
  return (
    <ThemeContext value={isLightMode}>
      <View testID="CardScreen" style={[styles.screen, { backgroundColor }]}>
        {folder || isNew ? (
          <View style={[styles.page, tagging.isTagging && styles.unseen]}>
            <PionList
              ref={list}
              navigation={navigation as ScreenNavigation}
              card={card}
              isNewCard={isNew}
              renderHeader={renderHeader}
              handlePionsScroll={scrolling.handlePionsScroll}
              placeholders={!tagging.isTagging && isVorlaApp}
              isLightMode={isLightMode}
              scrollToPion={params.pion ?? movedPion}
              toggleIsAddInformationPickerOpened={sheets.toggleIsAddInformationPickerOpened}
              onCreateRelatedCard={dismissKeyboard}
              onActionTileAction={hideSelectorBar}
              handleAddInformationPosition={scrolling.handleAddInformationPosition}
              preventKeyboardDismiss={preventKeyboardDismiss}
            />
          </View>
        ) : (
          <ScrollView contentContainerStyle={styles.waiting}>{renderHeader()}</ScrollView>
        )}
        {scrolling.fab && (
          <Animated.View
            style={[styles.fab, { opacity: scrolling.fab.opacity }]}
            {...(scrolling.fab.isGone && OUT_OF_REACH)}
          >
            <FAB
              enableInnerContainer={false}
              onPress={sheets.toggleIsAddInformationPickerOpened}
              style={scrolling.fab.isGone && styles.untouchable}
            />
          </Animated.View>
        )}
        {tagging.isTagging ? (
          <EditHeader navigation={navigation as ScreenNavigation} hasLeft={false} right={menu} />
        ) : (
          <CardTitleHeader
            left={
              <BackButton
                onPress={handleBackPress}
                title={scrolling.isTitleInBar ? '' : (params.parentTitle ?? homeTitle)}
                color={controlColor}
                testID="CardScreen.CardScreenBackButton"
              />
            }
            title={
              scrolling.isTitleInBar && (
                <Title
                  unified
                  title={title}
                  titleCase="regular"
                  titleStyle={{ color: isLightMode ? Color.BLACK() : Color.WHITE }}
                  onPress={editTitle}
                  onLongPress={editTitle}
                />
              )
            }
            right={!isNew && menu}
          />
        )}
        {folder && (
          <TaggingOverlayContainer
            visible={tagging.isTagging}
            close={tagging.handleTagSave}
            homeId={homeId}
            tags={folder.get('tags') as unknown as Immutable<PickedTag[]>}
            cardTitle={title}
            backButtonTitle={title}
            fetchAsRelevant
          />
        )}
        <Sheets
          sheets={sheets}
          card={card}
          navigation={navigation as ScreenNavigation}
          addHighlightPion={setMovedPion}
        />
      </View>
    </ThemeContext>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  page: { flex: 1 },
  unseen: { opacity: 0 },
  waiting: { paddingTop: NAVIGATION_BAR_HEIGHT },
  fab: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  untouchable: { pointerEvents: 'none' },
});
