import type { Card, ImageFile, User } from '../records';

type LinkedCard = Pick<Card, 'id' | 'title' | 'image' | 'tags'>;

export type AssetEvent = { type?: string | null; createdAt?: string; payload?: unknown };

export type StatusUpdate = {
  id: string;
  status?: string;
  description?: string | null;
  images?: Pick<ImageFile, 'mediumUrl'>[];
  timestamp?: string;
  userName?: string | null;
};

/** A thing with a code of its own, which the partner keeps track of. A list leaves its history out. */
export type Asset = {
  id: string;
  /** Its code, as it stands on the thing. */
  assetId?: string | null;
  productId?: string | null;
  title?: string | null;
  crowList?: string | null;
  partner?: string | null;
  /** The app has colours for those in `Color.STATUS_COLOR`. */
  status?: string | null;
  statusUpdates?: StatusUpdate[];
  events?: AssetEvent[];
  /** The folders that it is filed in. */
  cards?: LinkedCard[];
  /** The folders of the room that it stands in and of the product that it is one of. */
  space?: LinkedCard | null;
  product?: LinkedCard | null;
  home?: { id: string; title?: string } | null;
  owner?: User | null;
  payload?: unknown;
  createdAt?: string;
  updatedAt?: string;
};

/** The assets of a folder that share a room or a product, with that one's fields. Those without any have only `assets`. */
export type AssetGroup = Partial<LinkedCard> & { assets: Asset[] };
