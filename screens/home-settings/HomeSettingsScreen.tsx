/*
 * Draws the settings page of the home in view, with three layers beside it: a searchable list, the
 * pictures in full screen and the invitation to share. The store supplies the home, its attributes
 * and its pictures; the form provider takes the first two and passes changes on to `saveHome`. The
 * listing reports presses through callbacks, which set the local state that opens the layers. Both
 * pushes to another screen close this modal page first.
 */
import { useEffect, useMemo, useState } from 'react';
import { useSelector } from 'react-redux';
import { ALL_ORIENTATIONS, openFullScreenCamera } from '@/capture/camera/FullScreenCamera';
import { addGalleryImages } from '@/capture/homeImages/galleryUploads';
import { updateHomeImage } from '@/capture/homeImages/withHomeImage';
import { NO_PICTURE } from '@/capture/upload/replacePicture';
import { afterInteractions } from '@/core/afterInteractions';
import { REORDER_ITEM_TYPES } from '@/core/constants/lists';
import { t } from '@/core/i18n/translate';
import { isEqual } from '@/core/immutable';
import { RouteNames } from '@/core/routeNames';
import { currentHomeId, language } from '@/core/session/selectors';
import { dispatch } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { homeOptions } from '@/data/homes/actions';
import { IS_UPDATED_IMAGE } from '@/data/homes/actionTypes';
import { getHomeAttributes, getHomeByIdJs, getHomeImageJS, getHomeImagesJS } from '@/data/homes/selectors';
import { CAPTURE_ITEM_ID } from '@/data/tiles';
import { FullScreenHeader } from '@/screens/onboarding/gallery/FullScreenHeader';
import { useLatest } from '@/ui/hooks/useLatest';
import { useOnChange } from '@/ui/hooks/useOnChange';
import { AppIcons } from '@/ui/icons/registry';
import { SearchableList } from '@/ui/pickers/SearchableList';
import { usePopup } from '@/ui/popups/context';
import { openSettingsPage, type SettingsPageProps } from '@/ui/settings/pages';
import { pictureControls } from '@/ui/settings/pictureControls';
import { SettingsPage } from '@/ui/settings/SettingsPage';
import { HomeSettingsFormProvider } from './form/HomeSettingsFormProvider';
import type { SearchOptions } from './form/types';
import { HomeSettingsListing } from './HomeSettingsListing';
import { HomeSettingsTitle } from './HomeSettingsTitle';
import { getHomeImageEntries, type HomeImageEntry, withCaptureEntry } from './homeImageEntries';
import { HomeSettingsFooter } from './parts/HomeSettingsFooter';
import { InviteToShareOverlay } from './people/InviteToShareOverlay';
import { useInvitation } from './people/useInvitation';
import { saveHome } from './saveHome';

type Props = SettingsPageProps<'properties'>;

/** Everything about the home in view: its pictures, its people, its facts, and the ways out. */
export function HomeSettingsScreen({
  navigation,
  setHomeImage = false,
  showInviteAlert = false,
  invitation: unsentInvitation,
}: Props) {
  const { hideModalScreen, showOverlay } = usePopup();
  // Empty while no home is chosen; the closing and the fetch below both test for that.
  const homeId = useSelector(currentHomeId) ?? '';
  const home = useSelector((state: RootState) => getHomeByIdJs(state, homeId));
  const attributes = useSelector((state: RootState) => getHomeAttributes(state, homeId));
  // Compared with `isEqual`, so an equal but newly built result keeps its old reference and the
  // memos below are not worked out again.
  const cover = useSelector((state: RootState) => getHomeImageJS(state, homeId), isEqual);
  const images = useSelector((state: RootState) => getHomeImagesJS(state, homeId), isEqual);
  // The screens are built anew in a new language. This page lies above them, and draws itself again.
  useSelector(language);
  const pictures = useMemo(() => getHomeImageEntries(cover, images), [cover, images]);
  // Two lists on purpose: `pictures` holds what can be reordered, while this one adds the entry
  // for capturing and feeds both the listing and the full-screen view.
  const homeImages = useMemo(() => withCaptureEntry(pictures), [pictures]);

  // The options also serve as the switch: the list is open as long as they are set, and closing it
  // sets them back to undefined.
  const [search, setSearch] = useState<SearchOptions>();
  const [fullScreen, setFullScreen] = useState(false);
  const [currentPhotoPage, setCurrentPhotoPage] = useState(0);
  const invitation = useInvitation(home, navigation, unsentInvitation);

  // Deleted elsewhere, or left by a link: whoever goes on here must not take the next home for this one.
  useOnChange(homeId, (before) => {
    // Going from no home to the first one has an empty `before` and closes nothing.
    if (before) hideModalScreen();
  });

  const openCamera = () =>
    openFullScreenCamera({
      returnImagesOnly: true,
      supportedOrientations: ALL_ORIENTATIONS,
      // At most one photo becomes the cover: three photos give a list of one, and closing without
      // any gives an empty list. `NO_PICTURE` is passed as known only when the home has no cover
      // now.
      close: (photos = []) =>
        void updateHomeImage({
          id: homeId,
          images: photos.slice(0, 1),
          caption: IS_UPDATED_IMAGE,
          known: cover ? undefined : NO_PICTURE,
        }),
    });

  const checkPreselectedAction = useLatest(() => {
    if (setHomeImage) openCamera();
    if (showInviteAlert) invitation.ask();
  });
  // What `afterInteractions` returns becomes the effect's cleanup, so it must be a function or
  // undefined.
  useEffect(() => afterInteractions(checkPreselectedAction), [checkPreselectedAction]);

  // Reduced to a boolean so that the effect depends on whether there are options, not on the
  // object that holds them. Should a fetch bring none, the boolean stays false and the same home
  // is not asked for again in a loop.
  const hasOptions = Object.keys(attributes).length > 0;
  useEffect(() => {
    if (homeId && !hasOptions) dispatch(homeOptions.fetch({ homeId }));
  }, [homeId, hasOptions]);

  const handleImageItemPress = useLatest(({ id }: HomeImageEntry) => {
    // The entry for capturing is no picture, so it has no page to open.
    if (id === CAPTURE_ITEM_ID) return;
    // Counted in `homeImages`, the very list that the full-screen view pages through. An index
    // from `pictures` could be off by the capture entry.
    setCurrentPhotoPage(homeImages.findIndex((image) => image.id === id));
    setFullScreen(true);
  });

  const handleEditImagesPress = useLatest(() => {
    // The modal page lies above the screens, so it has to go before the pushed screen can be seen.
    hideModalScreen();
    navigation.push(RouteNames.REORDER, {
      data: pictures,
      type: REORDER_ITEM_TYPES.HOME_IMAGES,
      homeId,
      headerTitle: t('reorderScreen.homeImages'),
      hasMainImage: Boolean(cover),
    });
  });

  const navigateToUserProfile = useLatest(() => openSettingsPage('account', { navigation }));
  const callShareHomeAlert = useLatest(invitation.ask);

  // The `key` builds the form anew for another home, so unsaved input does not pass from one home
  // to the next. On the searchable list the order of the props matters: the options may replace
  // the empty `onSubmit`, but `visible` and `onClose` come after them and stay with this page.
  return (
    <>
      <SettingsPage
        active="properties"
        navigation={navigation}
        {...pictureControls({
          imageSource: cover?.largeUrl || cover?.mediumUrl || cover?.url,
          addIcon: AppIcons.AVATAR_HOME_PHOTO.free,
          openCamera,
        })}
      >
        <HomeSettingsFormProvider
          key={homeId}
          initialValues={home}
          attributes={attributes}
          updateHome={(changes) => saveHome(homeId, changes)}
          showOverlay={showOverlay}
        >
          <HomeSettingsTitle home={home ?? null} />
          <HomeSettingsListing
            id={homeId}
            navigation={navigation}
            homeImages={homeImages}
            onImageItemPress={handleImageItemPress}
            onEditImagesPress={handleEditImagesPress}
            onSearchOpen={setSearch}
            navigateToUserProfile={navigateToUserProfile}
            callShareHomeAlert={callShareHomeAlert}
          />
          <HomeSettingsFooter home={home} navigation={navigation} />
        </HomeSettingsFormProvider>
      </SettingsPage>

      <SearchableList
        onSubmit={() => {}}
        {...search}
        visible={search !== undefined}
        onClose={() => setSearch(undefined)}
      />
      {fullScreen && (
        <FullScreenHeader
          home={homeId}
          data={homeImages}
          startsWithCover={Boolean(cover)}
          currentPage={currentPhotoPage}
          onMomentumScrollEnd={(page) => {
            // A scroll may end on a page that the list does not have; the last valid page is kept
            // then.
            if (homeImages[page]) setCurrentPhotoPage(page);
          }}
          onExit={() => setFullScreen(false)}
          onCaptureComplete={(files) => {
            if (files) addGalleryImages(homeId, files);
          }}
          onTagPress={({ card }) => {
            // Without a card there is nowhere to go, so this returns before the page is closed.
            if (!card) return;
            hideModalScreen();
            navigation.push(RouteNames.CARD, { id: card.id, title: card.title, parentTitle: home?.title });
          }}
        />
      )}
      <InviteToShareOverlay
        visible={invitation.isOpen}
        homeTitle={home?.title}
        homeImage={cover?.largeUrl}
        draft={invitation.draft}
        onAccept={invitation.send}
        onDecline={invitation.close}
      />
    </>
  );
}
