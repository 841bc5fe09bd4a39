/*
 * Builds the preference rows as data and hands them to SectionRows to draw. Values are read from
 * the store, and a change goes back as a dispatched action, so a switch moves only when the store
 * does. Language and bright backgrounds are hidden outside the Vorla app.
 */
import { useSelector } from 'react-redux';
import { requestAction } from '@/core/actions/toolkit';
import { Analytics } from '@/core/analytics/analytics';
import { COLLAPSIBLE_VALUES, EVENTS } from '@/core/analytics/events';
import { isVorlaApp } from '@/core/config';
import { getShortenedCurrentLocale, languagesArray, t } from '@/core/i18n/translate';
import { RouteNames } from '@/core/routeNames';
import { dispatch } from '@/core/store/storeRef';
import {
  setLanguage,
  switchHaptickFeedback,
  TOGGLE_BRIGHT_BACKGROUNDS,
  toggleExternalLinking,
} from '@/data/general/actions';
import {
  getBrightModeStatus,
  getExternalLinkingStatus,
  getHaptickFeedbackStatus,
} from '@/data/general/selectors';
import { AppIcons } from '@/ui/icons/registry';
import type { RowsListItem } from '@/ui/rows/listTypes';
import { rowType } from '@/ui/tokens';
import { rowIcon, SectionRows } from '../../SectionRows';
import type { AccountRoute } from './routes';

/**
 * Serves both the current value and the choices, so a language added to languagesArray needs an
 * entry here. "as const" keeps the values as literal keys, which t can check.
 */
const LANGUAGE_NAMES = { en: 'settings.english', sv: 'settings.swedish' } as const;

/**
 * Content stays null when the list is merely opened or closed; only a choice names its language.
 */
const logLanguage = (action: string, content: string | null = null) =>
  void Analytics.logEvent(EVENTS.LANGUAGE, { source: RouteNames.ACCOUNT_SETTINGS, action, content });

type Props = { userId: string; navigate: (name: AccountRoute) => void };

/** The language is the account's and changes once the server has it. The switches are this device's. */
export function AccountPreferencesSection({ userId, navigate }: Props) {
  const haptics = useSelector(getHaptickFeedbackStatus);
  const brightMode = useSelector(getBrightModeStatus);
  const externalLinking = useSelector(getExternalLinkingStatus);
  // Read while rendering and not subscribed to, so a new language shows at the next render.
  const selected = getShortenedCurrentLocale();

  // The choice is logged before the server has accepted it, so the log counts attempts. Nothing is
  // switched here.
  const chooseLanguage = (language: string) => {
    logLanguage(COLLAPSIBLE_VALUES.SELECT, language);
    dispatch(setLanguage.request({ userId, language }));
  };

  const rows: RowsListItem[] = [
    {
      type: rowType.accordion,
      hidden: !isVorlaApp,
      ...rowIcon(AppIcons.LANGUAGE),
      title: t('settings.languageTitle'),
      value: t(LANGUAGE_NAMES[selected]),
      selected,
      // With isExpanded true this logs EXPAND, otherwise COLLAPSE.
      onPress: ({ isExpanded }) => logLanguage(COLLAPSIBLE_VALUES[isExpanded ? 'EXPAND' : 'COLLAPSE']),
      collapsibleData: languagesArray.map(({ shortenedName }) => ({
        value: shortenedName,
        label: t(LANGUAGE_NAMES[shortenedName]),
        onPress: chooseLanguage,
      })),
    },
    {
      type: rowType.value,
      ...rowIcon(AppIcons.ACTIVITY),
      title: t('settings.notificationsTitle'),
      chevron: true,
      onPress: () => navigate(RouteNames.NOTIFICATIONS),
    },
    {
      type: rowType.toggle,
      ...rowIcon(AppIcons.HAPTIC),
      title: t('settings.hapticTitle'),
      value: haptics,
      // The new value is worked out from the one last rendered, not taken from the switch: true
      // sends false. This action takes the bare boolean, while the other two switches wrap theirs
      // in { state }.
      onValueChange: () => dispatch(switchHaptickFeedback(!haptics)),
    },
    {
      type: rowType.toggle,
      hidden: !isVorlaApp,
      ...rowIcon(AppIcons.SUN),
      title: t('settings.brightBackground'),
      value: brightMode,
      // The action creator is made on the spot from its type; the other rows import finished ones.
      onValueChange: () => dispatch(requestAction(TOGGLE_BRIGHT_BACKGROUNDS)({ state: !brightMode })),
    },
    {
      type: rowType.toggle,
      ...rowIcon(AppIcons.LINK),
      title: t('settings.accountList.preferences.openLink'),
      value: externalLinking,
      onValueChange: () => dispatch(toggleExternalLinking({ state: !externalLinking })),
    },
  ];
  return <SectionRows rows={rows} />;
}
