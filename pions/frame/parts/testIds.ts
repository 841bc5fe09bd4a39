/*
 * Keeps the test ids of each framed kind in one table and fills in an item's id on request. Small
 * builders make the parts that follow a common pattern, and kinds that stray from it spell theirs
 * out. `getTestIds` puts the item's id into the frame and the title field, while the menu's ids
 * pass through as they stand, the same for all items of a kind.
 */
import { PionTypes } from '@/core/constants/pions';
import type { FramedType } from '../kindRules';
import type { MenuItemName } from './menuItems';

/**
 * Partial, because a kind lists ids just for some menu items; a lookup of another name gives
 * undefined.
 */
export type MenuTestIds = Partial<Record<MenuItemName, string>>;

type TestIds = {
  /** Stands before "#" and the item's id. */
  frame: string;
  /** These stand before "#" and the item's id, and after them and a dot. */
  titleField?: [before: string, after: string];
  menu: MenuTestIds;
};

const titleAndDelete = (menu: string) => ({
  title: `${menu}ChangeTitleAction`,
  delete: `${menu}DeleteAction`,
});

const movesAndShare = (menu: string) => ({
  up: `${menu}MoveUpAction`,
  down: `${menu}MoveDownAction`,
  share: `${menu}ShareAction`,
});

/**
 * `ownItems` is spread last, so an entry there would win over the title or delete id made from the
 * name.
 */
const usual = (name: string, ownItems?: MenuTestIds): TestIds => ({
  frame: `Pions.${name}`,
  titleField: [`Pions.${name}`, `${name}TitleField`],
  menu: { ...titleAndDelete(`Pions.${name}.${name}Menu`), ...ownItems },
});

/** Automated tests find things by these ids, so their odd spellings stay. */
const TEST_IDS: Record<FramedType, TestIds> = {
  [PionTypes.BRAND]: usual('BrandPion'),
  [PionTypes.NOTE]: usual('NotePion'),
  [PionTypes.PHOTO]: usual('PhotoPion', movesAndShare('PhotoPionMenu')),
  [PionTypes.URL]: usual('URLPion'),
  [PionTypes.TIMELINE]: usual('TimelinePion'),
  [PionTypes.PDF]: {
    frame: 'Pions.DocumentPion.PDFPion',
    titleField: ['Pions.DocumentPion.PDFPion', 'PDFPionTitleField'],
    menu: {
      ...titleAndDelete('Pions.DocumentPion.PDFPionMenu'),
      documentName: 'PDFPionMenuChangeDocumentNameAction',
      convert: 'PDFPionMenuConvertAction',
    },
  },
  [PionTypes.RECEIPT]: {
    frame: 'Pions.ReceiptPion',
    titleField: ['Pions.RecieptPion', 'ReceiptPionTitleField'],
    menu: titleAndDelete('Pions.RecieptPion.ReceiptPionMenu'),
  },
  [PionTypes.YOUTUBE]: {
    frame: 'Pions.YoutubePion',
    titleField: ['Pions.YoutubePion', 'YouTubePionTitleField'],
    menu: {
      ...titleAndDelete('Pions.YouTubePion.YoutubePionMenu'),
      videoTitle: 'YoutubePionMenuChangeVideoNameAction',
    },
  },
  [PionTypes.TYPE_PLATE]: {
    ...usual('TypePlatePion'),
    titleField: ['Pions.TypeplatePion', 'TypePlatePionTitleField'],
  },
  [PionTypes.AR_NOTE]: {
    frame: 'PhotoPion',
    menu: { ...titleAndDelete('ARPionMenu'), ...movesAndShare('ARPionMenu') },
  },
  [PionTypes.TIP]: { frame: 'TipPion', menu: { delete: 'URLPionMenuDeleteAction' } },
};

export function getTestIds(type: FramedType, id: string) {
  // A note with the id "7" gets the frame "Pions.NotePion#7" and the title field
  // "Pions.NotePion#7.NotePionTitleField". A kind without `titleField`, such as a tip, gets
  // undefined there.
  const { frame, titleField, menu } = TEST_IDS[type];
  return { frame: `${frame}#${id}`, titleField: titleField?.join(`#${id}.`), menu };
}
