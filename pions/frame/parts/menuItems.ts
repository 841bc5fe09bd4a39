/*
 * Holds the icon, words and statistics name of each menu item, and turns them into a finished
 * menu. The kind's rules give the order and the candidates, and the frame's actions decide which
 * of them show. A press goes through `chooseItem`, which the inbox options use too, so counting
 * and acting stay in one place.
 */
import { ACTIONS } from '@/core/analytics/events';
import { t } from '@/core/i18n/translate';
import type { ImmutablePion } from '@/data/records';
import { AppIcons } from '@/ui/icons/registry';
import type { PionMenuItem } from '@/ui/popups/types';
import { hasTitle, type KindRules } from '../kindRules';
import { logPionMenuOptionPressed } from '../menuAnalytics';
import type { MenuText } from '../menuItem';
import { getPionTypeName } from '../pionTexts';
import type { MenuTestIds } from './testIds';

/**
 * `logged` is the name under which a press is counted. A row without it is not counted here.
 */
type Row = [icon: { free?: PionMenuItem['icon'] }, label: MenuText, description: MenuText, logged?: string];

/** Every item that the menu of any kind can have. */
const ITEMS = {
  // The frame logs this one, however the edit begins.
  title: [AppIcons.TITLE, 'changeTitleButtonLabel', 'changeTitleButtonDescription'],
  up: [AppIcons.UP, 'moveUpTitle', 'moveUpDescription', ACTIONS.MOVE_UP],
  down: [AppIcons.DOWN, 'moveDownTitle', 'moveDownDescription', ACTIONS.MOVE_DOWN],
  moveTo: [AppIcons.SWAP, 'moveToTitle', 'moveToDescription', ACTIONS.MOVE_PION],
  duplicate: [AppIcons.DUPLICATE, 'duplicateTitle', 'duplicateCardSubtitle'],
  delete: [AppIcons.TRASH, 'deletePionButtonLabel', 'deletePionButtonDescription', ACTIONS.DELETE_PION],

  share: [AppIcons.SHARE, 'shareButtonLabel', 'shareNoteButtonDescription', ACTIONS.SHARE],
  webSearch: [AppIcons.GOOGLE, 'dataPlateGoogleTitle', 'dataPlateGoogleDescription'],
  copyText: [AppIcons.COPY, 'copyToClipboardLabel', 'copyToClipboardDescription', ACTIONS.COPY_TO_CLIPBOARD],
  copyLink: [AppIcons.COPY, 'copyLinkLabel', 'copyLinkDescription', ACTIONS.COPY_TO_CLIPBOARD],
  documentName: [
    AppIcons.PEN,
    'changeDocumentNameButtonLabel',
    'changeDocumentNameButtonDescription',
    ACTIONS.EDIT_DOCUMENT_NAME,
  ],
  videoTitle: [
    AppIcons.PEN,
    'changeVideoTitleLabel',
    'changeVideoTitleDescription',
    ACTIONS.EDIT_DOCUMENT_NAME,
  ],
  videoDownload: [AppIcons.DOWNLOAD, 'videoDownloadTitle', 'videoDownloadDescription'],
  plateDownload: [AppIcons.DOWNLOAD, 'dataPlateDownloadTitle', 'dataPlateDownloadDescription'],
  convert: [
    AppIcons.RECEIPT,
    'convertToReceiptLabel',
    'convertDocumentToReceipt',
    ACTIONS.CONVERT_TO_RECEIPT,
  ],
} satisfies Record<string, Row>;

/**
 * Taken from the table, so a new row there is at once a valid name in the kinds' rules and in the
 * actions.
 */
export type MenuItemName = keyof typeof ITEMS;
/**
 * A missing action is how the frame says that an item is not available now: `getMenuItems` leaves
 * it out.
 */
export type MenuActions = Partial<Record<MenuItemName, () => void>>;

export type Menu = { pion: ImmutablePion; rules: KindRules; actions: MenuActions };

/** Counts the choice and carries it out. */
export function chooseItem({ pion, rules, actions }: Menu, name: MenuItemName) {
  // The type `Row` is needed because some rows have three entries and others four. It lets
  // `logged` be read from both, as undefined where there is none.
  const [, , , logged]: Row = ITEMS[name];
  // A kind can opt out of the count. Sharing a note is not counted, since its rules list 'share'
  // as unlogged, while sharing a photo is.
  if (logged && !rules.unlogged?.includes(name)) logPionMenuOptionPressed(pion.get('type'), logged);
  // Comes after the count, so the press is recorded even if the action throws. Without an action
  // nothing happens.
  actions[name]?.();
}

function describe({ pion, rules }: Menu, name: MenuItemName) {
  // The same item serves to add a title and to change one; only the description tells which.
  if (name === 'title' && !pion.get('title')) return t('pion.menu.addTitleButtonDescription');
  // The words in the table speak of a note, so other kinds bring their own.
  if (name === 'share' && rules.shareDescription) return t(rules.shareDescription);
  const description = t(`pion.menu.${ITEMS[name][2]}`);
  if (name !== 'delete') return description;
  const kind = getPionTypeName(pion.get('type'));
  // The text for a delete ends with what is deleted, joined without a space of its own. A kind
  // with a title row adds its name in small letters. A tip has no such row, so its own title is
  // added, or the name of the kind if that is empty.
  return description + (hasTitle(rules) ? kind.toLowerCase() : pion.get('title') || kind);
}

/** The items of the kind's menu that have an action. */
export const getMenuItems = (menu: Menu, testIds: MenuTestIds): PionMenuItem[] =>
  menu.rules.menu
    .filter((name) => menu.actions[name])
    .map((name) => {
      const [icon, label] = ITEMS[name];
      return {
        icon: icon.free,
        label: t(`pion.menu.${label}`),
        description: describe(menu, name),
        isDangerStyle: name === 'delete',
        // Reads the action again at the press, from the `menu` object that the list was built
        // with.
        onPress: () => chooseItem(menu, name),
        testID: testIds[name],
      };
    });
