/*
 * Offers an item's options in the system's action sheet and passes the choice to `chooseItem`.
 * Each option is translated into the name of a menu item, so both ways share one action and one
 * count in the statistics.
 */
import { multiplatformActionSheet } from '@/core/alerts/showAlert';
import { t } from '@/core/i18n/translate';
import { getInboxPionOptions, type InboxPionOption, InboxPionOptionTypes } from '@/data/pionHelpers';
import { getPionTypeName } from '../pionTexts';
import { chooseItem, type Menu, type MenuItemName } from './menuItems';

/**
 * Adding and changing a title are two options but one item. An option without an entry, such as
 * cancel, does nothing.
 */
const ITEM_OF_OPTION: Partial<Record<InboxPionOption, MenuItemName>> = {
  addTitle: 'title',
  changeTitle: 'title',
  changeDocumentName: 'documentName',
  changeToReceipt: 'convert',
  delete: 'delete',
};

/** The inbox has no menu button. Its short list of options does what the same items of the menu do. */
export function handlePressOptions(menu: Menu) {
  // Converting is offered only if the frame has given an action for it.
  const options = getInboxPionOptions({
    hasTitle: Boolean(menu.pion.get('title')),
    type: menu.pion.get('type'),
    withConvertationToReceipt: Boolean(menu.actions.convert),
  });

  const handleChooseSortByOption = (index: number) => {
    // The sheet reports a position, not a name. One outside the list is taken as cancel.
    const item = ITEM_OF_OPTION[options[index] ?? InboxPionOptionTypes.CANCEL];
    if (item) chooseItem(menu, item);
  };

  // The labels are mapped from `options` in the same order, which is what lets the index find its
  // option again.
  void multiplatformActionSheet({
    title: menu.pion.get('title') || getPionTypeName(menu.pion.get('type')),
    options: options.map((option) => t(`pion.activityMenu.${option}`)),
    cancelButtonIndex: options.indexOf(InboxPionOptionTypes.CANCEL),
    destructiveButtonIndex: options.indexOf(InboxPionOptionTypes.DELETE),
    handleSelection: handleChooseSortByOption,
  });
}
