/*
 * Makes a tile that stands for a number of items instead of one. The number is shown in big text,
 * and a press opens the inbox on the start tab.
 */
import { t } from '@/core/i18n/translate';
import { RouteNames } from '@/core/routeNames';
import { START_TAB_SUBTABS } from '@/data/quickStart/constants';
import { SquarePlateTypes } from '@/data/tiles';
import { Color } from '@/ui/tokens';
import { type TileBodyProps, tileOf } from '../frame/tileOf';
import { BigText } from './parts/BigText';

/**
 * The number arrives with the item; nothing is counted here.
 */
type Summary = { count: number };

const Body = ({ item: { count }, size }: TileBodyProps<Summary>) => (
  <BigText size={size}>{t('squarePlates.inbox.count', { count })}</BigText>
);

/** Stands for what has reached the home's inbox, beyond the first few items. */
export const InboxSquarePlate = tileOf<Summary>({
  type: SquarePlateTypes.INBOX,
  name: 'InboxSquarePlate',
  caption: ({ count }) => t('squarePlates.inbox.yourInbox', { count }),
  Body,
  // The item is ignored, as the inbox opens as a whole.
  open: (_, { navigation }) =>
    navigation.navigate(RouteNames.HOME_START, { subTab: START_TAB_SUBTABS.INBOX }),
  look: () => ({ contentContainerStyle: { backgroundColor: Color.INBOX } }),
});
