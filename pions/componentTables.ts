/*
 * Maps item types to the components that draw them, with one table for each place that lists
 * items. The tables are built from two groups, the kinds shown in all of those places and the
 * kinds kept to folders, so a kind is usually added to a group and not to a single table.
 */
import type { ComponentType } from 'react';
import { PionTypes } from '@/core/constants/pions';
import { connectPion } from './frame/connectPion';
import type { PionKindProps } from './frame/PionKind';
import { ActionPion } from './kinds/action/ActionPion';
import { ARNotePion } from './kinds/arNote/ARNotePion';
import { BrandPion } from './kinds/brand/BrandPion';
import { CardPion } from './kinds/card/CardPion';
import { PDFPion } from './kinds/document/PDFPion';
import { NotePion } from './kinds/note/NotePion';
import { PendingPion } from './kinds/pending/PendingPion';
import { PhotoPion } from './kinds/photo/PhotoPion';
import { ReceiptPion } from './kinds/receipt/ReceiptPion';
import { TimelinePion } from './kinds/timeline/TimelinePion';
import { TipPion } from './kinds/tip/TipPion';
import { TypePlatePion } from './kinds/typePlate/TypePlatePion';
import { URLPion } from './kinds/url/URLPion';
import { YouTubePion } from './kinds/video/YouTubePion';

type Kind = ComponentType<PionKindProps>;
/** A type that a table lacks is not drawn in its lists. */
type Kinds = Partial<Record<string, Kind>>;

/** What a folder, the search and the activity feed all show. */
const EVERYWHERE: Kinds = {
  [PionTypes.BRAND]: BrandPion,
  [PionTypes.NOTE]: NotePion,
  [PionTypes.PDF]: PDFPion,
  [PionTypes.PHOTO]: PhotoPion,
  [PionTypes.RECEIPT]: ReceiptPion,
  [PionTypes.TIMELINE]: TimelinePion,
  [PionTypes.TYPE_PLATE]: TypePlatePion,
  [PionTypes.URL]: URLPion,
  [PionTypes.YOUTUBE]: YouTubePion,
};

/**
 * Kept apart so that search and the activity lists leave them out. The tip is the exception: the
 * table for all activity adds it again.
 */
const ONLY_IN_FOLDERS: Kinds = {
  [PionTypes.ACTION]: ActionPion,
  [PionTypes.AR_NOTE]: ARNotePion,
  [PionTypes.CARD]: CardPion,
  [PionTypes.PENDING]: PendingPion,
  [PionTypes.TIP]: TipPion,
};

/**
 * If a type were in both groups, the later spread would win.
 */
export const CardPionComponentsByType: Kinds = { ...EVERYWHERE, ...ONLY_IN_FOLDERS };

/** The same kinds, each with its expanded flag and its ways to delete from the store. */
export const ConnectedPionComponentsByType = Object.fromEntries(
  Object.entries(CardPionComponentsByType).map(([type, kind]) => [type, connectPion(kind as Kind)]),
);

/**
 * This and the next two names are the same object as `EVERYWHERE`, not copies: what is added there
 * shows up in all three. A place that is to differ needs a table of its own.
 */
export const SearchPionComponentsByType = EVERYWHERE;
export const NewTabActivityPionComponentsByType = EVERYWHERE;
export const InboxTabActivityPionComponentsByType = EVERYWHERE;
/**
 * A new object, so the tip does not leak into the tables above.
 */
export const AllTabActivityPionComponentsByType: Kinds = { ...EVERYWHERE, [PionTypes.TIP]: TipPion };
