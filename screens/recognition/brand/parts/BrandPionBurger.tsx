/*
 * Builds the product menu with a web search, a copy and a deletion. Search and copy use the texts
 * on the screen, so they include edits that are not saved yet, while the type and the photo come
 * from the stored product.
 */
import { ACTIONS } from '@/core/analytics/events';
import { toPlain } from '@/core/immutable';
import { createGoogleSearchQuery, openLinkInBrowser } from '@/core/links';
import type { ScreenNavigation } from '@/core/navigation/types';
import type { ImmutablePion } from '@/data/records';
import { copyToClipboard } from '@/pions/frame/copyToClipboard';
import { deleteMenuItem } from '@/pions/frame/deleteQuestion';
import { logOpenPionMenu, logPionMenuOptionPressed } from '@/pions/frame/menuAnalytics';
import { menuItem } from '@/pions/frame/menuItem';
import { PionScreenMenu } from '@/pions/frame/PionScreenMenu';
import { AppIcons } from '@/ui/icons/registry';
import type { ProductFields } from '../fieldNames';

type Props = {
  pion?: ImmutablePion;
  /** As they are on the screen. */
  texts: ProductFields;
  /** Gives whether it is gone. */
  remove: () => Promise<boolean>;
  deleteFile: (file: { id: string }) => void;
  navigation: Pick<ScreenNavigation, 'goBack'>;
};

/** The menu of the product screen. */
export function BrandPionBurger({ pion, texts, remove, deleteFile, navigation }: Props) {
  // A new product has nothing stored yet, so it gets no menu.
  if (!pion) return null;
  const { type, productPhoto } = toPlain(pion);
  const { brand, model } = texts;

  const search = () => {
    // One of the two is enough to search for; with both empty the press does nothing.
    if (brand || model) void openLinkInBrowser(createGoogleSearchQuery(`${brand} ${model}`));
  };
  const copy = () => {
    logPionMenuOptionPressed(type, ACTIONS.COPY_TO_CLIPBOARD);
    void copyToClipboard(`${brand}\n${model}`);
  };
  // The removal starts first and the screen closes without waiting for it. The photo's file goes
  // only after the removal has given true, so a product that stays keeps its photo. The id was
  // read at render, before the product could vanish.
  const removeWithPhoto = async () => {
    const removal = remove();
    navigation.goBack();
    if ((await removal) && productPhoto?.id) deleteFile({ id: productPhoto.id });
  };

  const items = [
    menuItem(AppIcons.GOOGLE, 'dataPlateGoogleTitle', 'dataPlateGoogleDescription', search),
    menuItem(AppIcons.COPY, 'copyToClipboardLabel', 'copyToClipboardDescription', copy),
    deleteMenuItem(type, removeWithPhoto),
  ];

  return <PionScreenMenu pion={pion} items={items} onOpenMenu={() => logOpenPionMenu(type)} />;
}
