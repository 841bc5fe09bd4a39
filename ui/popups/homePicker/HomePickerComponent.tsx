/*
 * Connects the home sheet to the store and to navigation. A chosen line is sorted by its id: the
 * two actions open a screen at once, while a home waits for `SWITCH_DELAY` before it is reported
 * and made current. Outside filter mode the loading overlay covers that wait and the switch.
 */
import { useSelector } from 'react-redux';
import { requestAction } from '@/core/actions/toolkit';
import { ADD_NEW_HOME_ID, ALL_HOMES_ID, REORDER_HOMES_ID } from '@/core/constants/app';
import { REORDER_ITEM_TYPES } from '@/core/constants/lists';
import { t } from '@/core/i18n/translate';
import { openCreateHomeScreen } from '@/core/navigation/openCreateHomeScreen';
import { RouteNames } from '@/core/routeNames';
import { currentHomeId } from '@/core/session/selectors';
import { dispatch } from '@/core/store/storeRef';
import { SET_USER_IS_AT_HOME } from '@/data/general/actions';
import { getHomesJs } from '@/data/homes/selectors';
import { showHome } from '@/data/homes/showHome';
import {
  hideOverlay as hideLoadingOverlay,
  showLoadingOverlay,
} from '@/ui/overlays/actionOverlays/actionOverlays';
import { usePopupBody } from '../context';
import { HomePicker, type HomePickerItem } from './HomePicker';

/** The sheet is gone and the loading overlay in place before every screen is drawn for another home. */
const SWITCH_DELAY = 800;

/** Switches to another home, or in filter mode only tells its opener which was chosen. */
export function HomePickerComponent() {
  const popup = usePopupBody<'home_picker'>();
  const { selectedHomeId, filterModeOnly, navigation } = popup;
  const homes = useSelector(getHomesJs);
  const homeId = useSelector(currentHomeId);

  const addHome = () => {
    // With no homes yet, adding one goes through onboarding as the first home.
    if (!homes.length) return navigation?.push(RouteNames.ONBOARDING_HOME, { isFirstHome: true });
    openCreateHomeScreen();
  };

  // The reorder screen gets the homes as they are at the press.
  const reorderHomes = () =>
    navigation?.push(RouteNames.REORDER, {
      data: homes,
      type: REORDER_ITEM_TYPES.HOMES,
      homeId,
      headerTitle: t('reorderScreen.homes'),
    });

  const changeHome = (id: string) => {
    // The opener is told in every mode, before the store changes. An id that is not among the
    // homes comes with an undefined title.
    popup.onChangeHome?.(id, homes.find((other) => other.id === id)?.title);
    // "All homes" is no home that could become current, so it ends here, as filter mode does.
    if (filterModeOnly || id === ALL_HOMES_ID) return;
    showHome(id);
    dispatch(requestAction(SET_USER_IS_AT_HOME)({ userIsAtHome: false }));
  };

  const choose = ({ id }: HomePickerItem) => {
    if (id === ADD_NEW_HOME_ID) return addHome();
    if (id === REORDER_HOMES_ID) return reorderHomes();

    // Raised before the timer starts, and not tappable, so nothing beneath it can be pressed
    // during the wait.
    if (!filterModeOnly) showLoadingOverlay({ infiniteLoading: true, tappable: false });
    // Outlives this component on purpose.
    setTimeout(() => {
      // Choosing the id that the opener had already selected changes nothing, but the overlay
      // still has to come down below.
      if (id !== selectedHomeId) changeHome(id);
      if (!filterModeOnly) hideLoadingOverlay({ success: false });
    }, SWITCH_DELAY);
  };

  return (
    <HomePicker
      visible={popup.visible}
      homes={homes}
      currentHomeId={homeId}
      selectedHomeId={selectedHomeId}
      showAllHomes={popup.showAllHomes}
      hideOverlay={popup.hideOverlay}
      onPressHome={choose}
    />
  );
}
