import { useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { useLogout } from '@/auth/useLogout';
import { ACTIONS } from '@/core/analytics/events';
import { t } from '@/core/i18n/translate';
import type { ScreenProps } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { currentHomeId } from '@/core/session/selectors';
import type { RootState } from '@/core/store/types';
import { home, homes } from '@/data/homes/actions';
import { HOMES } from '@/data/homes/actionTypes';
import { getHomeId, getHomesJs, getHomeTitle } from '@/data/homes/selectors';
import { registerForPushNotifications } from '@/data/notification/registration';
import { useAccount } from '@/screens/account/useAccount';
import { heading } from '@/ui/plainPage/PlainLine';
import { PlainPage } from '@/ui/plainPage/PlainPage';
import { useRequest } from '@/ui/plainPage/useRequest';
import { useTabPress } from '@/ui/plainPage/useTabPress';
import { usePopup } from '@/ui/popups/context';
import { PopupType } from '@/ui/popups/types';
import { useMembers } from './parts/useMembers';

/** The first of the homes, while none is in view. */
const homeToShow = (state: RootState) =>
  currentHomeId(state) && getHomeId(state) ? undefined : getHomesJs(state)[0];

export function HomeStartScreen({ navigation }: ScreenProps<'HomeStart'>) {
  const dispatch = useDispatch();
  const { showOverlay } = usePopup();
  const homeId = useSelector(getHomeId);
  const homeTitle = useSelector(getHomeTitle);
  const first = useSelector(homeToShow);
  const load = useRequest(HOMES, homes.fetch());
  const members = useMembers();
  const logout = useLogout();
  useAccount();
  useTabPress(ACTIONS.OPEN_HOME_START);
  useEffect(registerForPushNotifications, []);

  useEffect(() => {
    if (!first) return;
    dispatch(home.set({ id: first.id }));
    dispatch(home.setCountry({ country: first.country }));
  }, [first, dispatch]);

  const chooseHome = () =>
    showOverlay({
      type: PopupType.HOME_PICKER,
      selectedHomeId: homeId,
      navigation,
    });

  const lines = [
    ...members,
    heading(t('settings.account')),
    {
      id: 'lock',
      title: t('settings.accountList.security.protection'),
      onPress: () => navigation.navigate(RouteNames.APP_LOCK),
    },
    { id: 'logout', title: t('settings.accountList.security.logout'), onPress: logout },
  ];
  const withoutHome = t(load.status === 'done' ? 'browseScreen.addHomeLabel' : 'startScreen.title');
  return (
    <PlainPage isTab title={homeTitle || withoutHome} onPressTitle={chooseHome} lines={lines} load={load} />
  );
}
