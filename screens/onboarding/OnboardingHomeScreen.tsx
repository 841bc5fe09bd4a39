/*
 * Lets a user make a home by hand and then replaces the navigation with the main page of that
 * home. `create` dispatches the request and marks this visit as sent. The outcome comes back
 * through the store, where the effect waits until the home is there. After a failure the typed
 * texts are still in place, so the form can be sent again.
 */
import { useEffect, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { useLogout } from '@/auth/useLogout';
import { t } from '@/core/i18n/translate';
import { RouteActions } from '@/core/navigation/RouteActions';
import type { ScreenProps } from '@/core/navigation/types';
import { getRemoteFlag } from '@/core/remoteConfig';
import { RouteNames } from '@/core/routeNames';
import { createHome } from '@/data/homes/actions';
import { CREATE_HOME } from '@/data/homes/actionTypes';
import { getCreatedHome, getHomeCreated, getHomeCreateLoading } from '@/data/homes/selectors';
import { ACTION_BUTTON_SIZE, ActionButton } from '@/ui/components/ActionButton';
import { useFailureAlert } from '@/ui/hooks/useRequest';
import { PlainField } from '@/ui/plainPage/PlainField';
import { heading } from '@/ui/plainPage/PlainLine';
import { PlainPage } from '@/ui/plainPage/PlainPage';

const LABELS = {
  title: 'plainPage.homeTitle',
  addressLine1: 'onboardingHome.manualHomeCreation.address1',
  zipCode: 'onboardingHome.manualHomeCreation.zip',
  city: 'onboardingHome.manualHomeCreation.city',
} as const;
type Field = keyof typeof LABELS;
/**
 * The order of LABELS counts: the page draws its fields by it, and `create` takes the values apart
 * by position. A label moved there alone would send the city as the zip code.
 */
const FIELDS = Object.keys(LABELS) as Field[];

/** A new home from a title and an address. Without a title it is called by its street. */
export function OnboardingHomeScreen({ navigation, route }: ScreenProps<'OnboardingHome'>) {
  const { isFirstHome = true } = route.params ?? {};
  const dispatch = useDispatch();
  const isCreating = useSelector(getHomeCreateLoading);
  const isCreated = useSelector(getHomeCreated);
  const home = useSelector(getCreatedHome);
  const [typed, setTyped] = useState<Partial<Record<Field, string>>>({});
  // The function itself is passed, so React calls it on the first render only, and the time stays
  // that of the opening.
  const [timeScreenOpened] = useState(Date.now);
  const [isSent, setSent] = useState(false);
  const logout = useLogout();
  useFailureAlert(CREATE_HOME);

  useEffect(() => {
    // A home may have been made by an earlier visit that did not wait for it.
    if (!isSent || !isCreated || !home) return;
    // The settings open at the start only if the flag is on and its value came from the remote
    // source.
    const { value, source } = getRemoteFlag('home_settings_on_start');
    const params = {
      home,
      id: home.get('id'),
      title: home.get('title'),
      isFirstHome,
      showWelcome: true,
      openHomeSettings: value && source === 'remote',
    };
    navigation.dispatch(RouteActions.reset({ name: RouteNames.MAIN, params }));
    dispatch(createHome.reset());
  }, [isSent, isCreated, home, isFirstHome, navigation, dispatch]);

  const create = () => {
    // The button is disabled during a request, but submitting from the keyboard in the last field
    // leads here too.
    if (isCreating) return;
    // A field of blanks becomes undefined, not an empty text, so that `??` passes over it: a title
    // of two spaces gives way to the street, and without a street to the default title.
    const [title, addressLine1, zipCode, city] = FIELDS.map((field) => typed[field]?.trim() || undefined);
    const name = title ?? addressLine1 ?? t('onboardingHome.defaultHomeTitle');
    dispatch(createHome.fetch({ title: name, addressLine1, zipCode, city, timeScreenOpened }));
    setSent(true);
  };

  // On the first screen of a session, signing out is the only way back.
  const wayOut = [
    heading(t('settings.account')),
    { id: 'logout', title: t('settings.logoutTitle'), onPress: logout },
  ];
  return (
    <PlainPage
      title={t(isFirstHome ? 'plainPage.firstHome' : 'settings.addNewHomeTitle')}
      lines={navigation.canGoBack() ? [] : wayOut}
    >
      {FIELDS.map((field) => (
        <PlainField
          key={field}
          label={t(LABELS[field])}
          value={typed[field] ?? ''}
          onChangeText={(text) => setTyped((before) => ({ ...before, [field]: text }))}
          onSubmitEditing={field === FIELDS.at(-1) ? create : undefined}
        />
      ))}
      <ActionButton
        title={t('plainPage.createHome')}
        size={ACTION_BUTTON_SIZE.LARGE}
        disabled={isCreating}
        onPress={create}
      />
    </PlainPage>
  );
}
