/*
 * Shows the signed-in person's settings and connects the rows to what they do. The person comes
 * from the store and is fetched again for each new id, while picture upload and account deletion
 * arrive as props from the two wrappers at the end. Rows that lead elsewhere first close this
 * page, which lies over the other screens, and then navigate. Signing out is the exception: it
 * first gives a name being edited the chance to be saved, then asks.
 */
import { useEffect, useRef } from 'react';
import { shallowEqual, useSelector } from 'react-redux';
import { CheckInvitesOverlay } from '@/auth/invites/CheckInvitesOverlay';
import { useLogout } from '@/auth/useLogout';
import { openFullScreenCamera } from '@/capture/camera/FullScreenCamera';
import { type UserImageProps, withUserImage } from '@/capture/withUserImage';
import { afterInteractions } from '@/core/afterInteractions';
import { openCreateHomeScreen } from '@/core/navigation/openCreateHomeScreen';
import { RouteNames } from '@/core/routeNames';
import { currentUser, language } from '@/core/session/selectors';
import { dispatch } from '@/core/store/storeRef';
import { fetchUser } from '@/data/general/actions';
import { hasAtLeastOneHome } from '@/data/homes/selectors';
import { useAfterGap } from '@/ui/hooks/useAfterGap';
import { useIsMounted } from '@/ui/hooks/useIsMounted';
import { useLatest } from '@/ui/hooks/useLatest';
import { AppIcons } from '@/ui/icons/registry';
import { usePopup } from '@/ui/popups/context';
import type { SettingsPageProps } from '@/ui/settings/pages';
import { pictureControls } from '@/ui/settings/pictureControls';
import { SettingsPage } from '@/ui/settings/SettingsPage';
import { AccountSettingsListing } from './parts/AccountSettingsListing';
import { AccountSettingsTitle, type TitleHandle } from './parts/AccountSettingsTitle';
import { DeleteAccount } from './parts/DeleteAccount';
import type { AccountRoute } from './parts/routes';
import { type AccountActionsProps, withAccountActions } from './withAccountActions';

/** So long at most a name that is being saved holds up the question whether to sign out. */
const LONGEST_PAUSE = 1000;

type Props = SettingsPageProps<'account'> & AccountActionsProps & UserImageProps;

function AccountSettings({ navigation, setUserImage = false, deleteUserAccount, uploadUserImage }: Props) {
  const { hideModalScreen } = usePopup();
  // The fields are compared one by one, so a new object with equal values does not redraw the
  // page.
  const { id, image, ...user } = useSelector(currentUser, shallowEqual);
  const isAtLeastOneHome = useSelector(hasAtLeastOneHome);
  // The screens are built anew in a new language. This page lies above them, and draws itself again.
  useSelector(language);
  const showWarningOverlay = useLogout();
  const title = useRef<TitleHandle>(null);
  const isOpen = useIsMounted();
  // A ref and not state: it has to block a second tap at once, before any redraw.
  const isAsking = useRef(false);

  const fetchOwn = useLatest(() => {
    if (id) dispatch(fetchUser.fetch({ id }));
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each person
  useEffect(fetchOwn, [id, fetchOwn]);
  useAfterGap(fetchOwn);
  const openCamera = useLatest(() =>
    openFullScreenCamera({
      returnImagesOnly: true,
      // Closing without a picture gives an empty list, which is still passed on. Of several
      // pictures only the first is uploaded.
      close: (images = []) => void (id && uploadUserImage({ id, images: images.slice(0, 1) })),
    }),
  );
  // Opens the camera by itself when the page was opened to set a picture. What afterInteractions
  // returns serves as the effect's cleanup.
  useEffect(() => (setUserImage ? afterInteractions(openCamera) : undefined), [setUserImage, openCamera]);

  // Without a session there is nobody to show. This has to stay below the hooks, because React
  // needs the same hooks in the same order on each render.
  if (!id) return null;

  const handleNavigate = (name: AccountRoute) => {
    hideModalScreen();
    navigation.navigate(name);
  };

  // Somebody without a home goes through onboarding, marked as their first; others get the
  // ordinary screen for creating one.
  const handleAddNewHome = () => {
    hideModalScreen();
    if (isAtLeastOneHome) openCreateHomeScreen();
    else navigation.push(RouteNames.ONBOARDING_HOME, { isFirstHome: true });
  };

  const askToLogOut = async () => {
    if (isAsking.current) return;
    isAsking.current = true;
    // Now, while there is a session: a sign-out ends it before the page has closed. The warning counts what is unsaved.
    const pause = new Promise((resolve) => setTimeout(resolve, LONGEST_PAUSE));
    // Whichever ends first: a save of 300 ms brings the question after 300 ms, one of 5 s after
    // 1000 ms. With no title mounted there is nothing to wait for, and the race ends at once.
    await Promise.race([title.current?.save(), pause]);
    isAsking.current = false;
    // The page may have been closed during the pause, and then the question is dropped.
    if (isOpen.current) showWarningOverlay();
  };

  // The page closes before the request is sent, so a failure has to be told outside it.
  const handleDeleteUser = () => {
    hideModalScreen();
    deleteUserAccount();
  };

  return (
    <>
      <SettingsPage
        active="account"
        navigation={navigation}
        {...pictureControls({
          imageSource: image?.get('url'),
          addIcon: AppIcons.AVATAR_PHOTO.free,
          openCamera,
        })}
      >
        <AccountSettingsTitle ref={title} currentUser={{ id, ...user }} />
        <AccountSettingsListing
          id={id}
          navigate={handleNavigate}
          onAddNewHome={handleAddNewHome}
          onLogout={askToLogOut}
        />
        <DeleteAccount
          userName={[user.firstName, user.lastName].filter(Boolean).join(' ')}
          onDelete={handleDeleteUser}
        />
      </SettingsPage>
      <CheckInvitesOverlay />
    </>
  );
}

/** The page of whoever is signed in: picture, name, homes, preferences, and the ways out. */
export const AccountSettingsScreen = withAccountActions(withUserImage(AccountSettings));
