import type { ImageURISource } from 'react-native';
import { getState } from '@/core/store/storeRef';
import { getCardById } from '@/data/cards/selectors';
import { getHomeTagTitleById } from '@/data/homes/selectors';
import type { ImmutableTag } from '@/data/records';
import type { AppIcon } from '@/ui/icons/entry';
import { getDefaultTagIcon } from '@/ui/icons/tagIcons';

/** How the folders that a home has as tabs are shown. What the store knows of them is read at each drawing. */

export function getShortcutIcon(tag: ImmutableTag): ImageURISource | AppIcon | undefined {
  const uri =
    tag.getIn(['image', 'smallUrl']) ?? getCardById(getState(), tag.get('id'))?.getIn(['image', 'smallUrl']);
  return uri ? { uri } : getDefaultTagIcon(tag.get('title'));
}

/** It may have been renamed since the tabs were made. */
export const getCurrentTagTitle = (tag: ImmutableTag): string =>
  getHomeTagTitleById(getState(), tag.get('id')) ?? tag.get('title') ?? '';
