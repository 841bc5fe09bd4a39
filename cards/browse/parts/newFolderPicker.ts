/*
 * Builds the options of a popup in which a tag for a new folder is chosen, without showing it. The
 * top button stands for the tag of the current tab, and the items are the other choices. Each
 * choice ends in onAddNew, with one plain tag or with none.
 */
import type { List } from 'immutable';
import { t } from '@/core/i18n/translate';
import { toPlain } from '@/core/immutable';
import { TABS } from '@/data/cards/actionTypes';
import type { ImmutableTag } from '@/data/records';
import { isIconEntry } from '@/ui/icons/entry';
import { AppIcons } from '@/ui/icons/registry';
import { Alignment, type DynamicPickerItem, type PopupOptions, PopupType } from '@/ui/popups/types';
import type { NewFolder } from '../CardListing';
import { getShortcutIcon } from './shortcuts';

type Choice = {
  tags: List<ImmutableTag>;
  /** Of the tab on screen. */
  tabId?: string;
  /** Titles that read badly after "in". */
  specialCases: List<string>;
  onAddNew: (folder: NewFolder) => void;
};

/**
 * An icon entry has a free variant, which the header takes. An image source or undefined goes
 * through unchanged.
 */
const freeIcon = (tag: ImmutableTag) => {
  const icon = getShortcutIcon(tag);
  return isIconEntry(icon) ? icon.free : icon;
};

/** Asks which tag a new folder gets. That of the tab on screen is proposed. */
export function newFolderPicker({ tags, tabId, specialCases, onAddNew }: Choice): PopupOptions {
  // tabId is matched against titles, not ids. For a tab that bears no tag's title there is no
  // current tag, and the top button then adds a folder without tags.
  const current = tags.find((tag) => tag.get('title') === tabId);
  const title = current?.get('title') ?? '';
  // Returns the handler instead of running it, so that add(tag) can be called while the options
  // are built and onAddNew is reached only at a press.
  const add = (tag?: ImmutableTag) => () => onAddNew({ tags: tag ? [toPlain(tag)] : [] });

  const others = tags
    .filter((tag) => tag.get('title') !== tabId)
    .map(
      (tag): DynamicPickerItem => ({
        id: tag.get('id') ?? '',
        title: tag.get('title') ?? '',
        icon: getShortcutIcon(tag),
        onPress: add(tag),
      }),
    )
    .toArray();
  // Joins the items only beside a current tag. Without one the top button already calls add() with
  // no tag, and this would be the same choice twice.
  const anything: DynamicPickerItem = {
    id: TABS.HOME_ALL,
    title: t('dynamicPicker.folder.anything'),
    icon: AppIcons.EMPTY.free,
    onPress: add(),
  };

  return {
    type: PopupType.DYNAMIC,
    headerIcon: current ? freeIcon(current) : AppIcons.EMPTY.free,
    headerText: t('dynamicPicker.folder.title'),
    data: {
      type: Alignment.HORIZONTAL,
      title: t('dynamicPicker.folder.contentText'),
      items: current ? [...others, anything] : others,
    },
    topButtonText: t('dynamicPicker.folder.topButton', {
      preposition: current && !specialCases.includes(title) ? t('dynamicPicker.folder.in') : '',
      folder: current ? title : t('dynamicPicker.folder.withoutTag'),
    }),
    topButtonPress: add(current),
  };
}
