/*
 * Picks a tag's picture: its own image comes first, then a built-in icon matched by title, and
 * otherwise undefined, which callers must handle.
 */
import type { Map as ImmutableMap } from 'immutable';
import type { ImageURISource } from 'react-native';
import { enTranslations } from '@/core/i18n/en';
import { svTranslations } from '@/core/i18n/sv';
import type { AppImage } from './entry';
import { AppIcons } from './registry';

type TagImage = AppImage | ImageURISource | undefined;

/** Rooms and items keep their icon whatever the language, so their titles are read from both tables. */
export const getDefaultTagIcon = (title: unknown) => {
  // The match is exact, so a title differing only in case or spacing gets no icon.
  const [english, swedish] = [enTranslations.cards.tabs, svTranslations.cards.tabs];
  if (title === english.room || title === swedish.room) return AppIcons.DOOR;
  if (title === english.item || title === swedish.item) return AppIcons.BOX;
};

export const getTagIconPath = (tag: {
  title?: string;
  image?: { mediumUrl?: string | null } | null;
}): TagImage => (tag.image?.mediumUrl ? { uri: tag.image.mediumUrl } : getDefaultTagIcon(tag.title)?.squared);

/**
 * Reads an Immutable map, so plain objects won't do; a null tag or an empty `smallUrl` falls
 * through to the title lookup.
 */
export const getShortcutIconByTag = (tag?: ImmutableMap<string, unknown> | null): TagImage => {
  const uri = tag?.getIn(['image', 'smallUrl']) as string | null | undefined;
  return uri ? { uri } : getDefaultTagIcon(tag?.get('title'))?.free;
};
