import { useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { ACTIONS } from '@/core/analytics/events';
import { t } from '@/core/i18n/translate';
import type { ScreenProps } from '@/core/navigation/types';
import { currentHomeId } from '@/core/session/selectors';
import type { RootState } from '@/core/store/types';
import { home, homes } from '@/data/homes/actions';
import { HOMES } from '@/data/homes/actionTypes';
import { getHomeId, getHomesJs, getHomeTitle } from '@/data/homes/selectors';
import { registerForPushNotifications } from '@/data/notification/registration';
import { useAccount } from '@/screens/account/useAccount';
import { useRequest } from '@/ui/hooks/useRequest';
import { useTabPress } from '@/ui/hooks/useTabPress';
import { PlainPage } from '@/ui/plainPage/PlainPage';
import { usePopup } from '@/ui/popups/context';
import { PopupType } from '@/ui/popups/types';
import { openSettingsPage } from '@/ui/settings/pages';
import { useMembers } from './parts/useMembers';

/** The first of the homes, while none is in view. */
const homeToShow = (state: RootState) =>
  currentHomeId(state) && getHomeId(state) ? undefined : getHomesJs(state)[0];

export function HomeStartScreen({ navigation, route }: ScreenProps<'HomeStart'>) {
  const dispatch = useDispatch();
  const { showOverlay } = usePopup();
  const homeId = useSelector(getHomeId);
  const homeTitle = useSelector(getHomeTitle);
  const first = useSelector(homeToShow);
  const load = useRequest(HOMES, homes.fetch());
  const members = useMembers();
  useAccount();
  useTabPress(ACTIONS.OPEN_HOME_START);
  useEffect(registerForPushNotifications, []);

  useEffect(() => {
    if (!first) return;
    dispatch(home.set({ id: first.id }));
    dispatch(home.setCountry({ country: first.country }));
  }, [first, dispatch]);

  // A link asks for the account page.
  const account = route.params?.account;
  useEffect(() => {
    if (!account) return;
    openSettingsPage('account', { ...account, navigation });
    navigation.setParams({ account: undefined });
  }, [account, navigation]);

  const chooseHome = () =>
    showOverlay({
      type: PopupType.HOME_PICKER,
      selectedHomeId: homeId,
      navigation,
    });

  const withoutHome = t(load.status === 'done' ? 'browseScreen.addHomeLabel' : 'startScreen.title');
  return (
    <PlainPage isTab title={homeTitle || withoutHome} onPressTitle={chooseHome} lines={members} load={load} />
  );
}
