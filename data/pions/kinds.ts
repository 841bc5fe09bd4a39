import type { RichTextBlock } from '@/platform/richTextInput/format';
import type { Card, DetectedWord, ImageFile, PDFFile, VideoFile } from '../records';

/** What each kind of pion has beside the fields of all, and what its `payload` holds. Documents ask for some of them. */

type Id = string;
type Text = string | null;

export type NoteRow = {
  id: Id;
  type: 'RICH_TEXT' | 'RICH_TASK' | 'RICH_LIST';
  value: RichTextBlock[];
  withBullet: boolean;
  withCheckBox: boolean;
  isCheckboxDone: boolean;
  sortable: boolean;
  draggable: boolean;
};

export type ARSceneNote = {
  pointerAnchorId?: Text;
  noteAnchorId?: Text;
  pointerAnchorColor?: Text;
  caption?: Text;
  description?: Text;
  order?: number | null;
  image?: ImageFile | null;
};

export type ARScene = Pick<VideoFile, 'id' | 'home' | 'name' | 'url' | 'mime' | 'size'> & {
  md5?: Text;
  notes?: ARSceneNote[] | null;
};

type Product = { brand?: Text; model?: Text; productInfo?: Text; serial?: Text };
type Link = { url?: Text; urlTitle?: Text };
type WebPage = Link & { preview?: Text; favicon?: Text };
type Video = Link & { description?: Text; thumbnailUrl?: Text; duration?: number | null; uploadedBy?: Text };
type Note = { content?: Text; richContent?: NoteRow[] | null };
type Plate = { caption?: Text; rotation?: number | null; aspectRatio?: number | null };
type Event = {
  eventTitle?: Text;
  eventTypes?: string[] | null;
  startDate?: Text;
  endDate?: Text;
  timeGranularity?: string;
  showOnTimeline?: boolean;
};
/** What a suggested action or a tip says, and where it leads. */
type Advice = { content?: Text; actionType?: Text; url?: Text };
type Action = Advice & { toScreen?: Text; pionType?: Text; pionId?: Id | null };

/** Of a type plate the words themselves; of a receipt those of each page. */
type DetectedWords = { detectedWords?: (DetectedWord | { fileId: Id; words: DetectedWord[] })[] | null };

export type PionFields = {
  action: Action & { image?: ImageFile | null };
  arNote: { scene?: ARScene | null };
  brand: Product & { productPhoto?: ImageFile | null };
  card: { cardReference?: Card | null };
  note: Note & { files?: PDFFile[] | null };
  pdf: { documentName?: Text; file?: PDFFile | null };
  pending: object;
  photo: { photos?: ImageFile[] | null };
  /** `files` are pictures or documents, `pages` a picture of each page in them. */
  receipt: DetectedWords & {
    vendor?: Text;
    purchasedAt?: Text;
    files?: PDFFile[] | null;
    pages?: ImageFile[] | null;
  };
  timeline: Event & { timelineDescription?: Text; cardTitle?: Text };
  tip: Advice & { image?: ImageFile | null; intercom?: { subType?: Text; value?: Text } | null };
  typePlate: Plate & DetectedWords & { photo?: ImageFile | null };
  url: WebPage;
  youtube: Video & { file?: VideoFile | null };
};

/** The id of the one file that lies in the pion; for a product's photo also an address that the server offered. */
type File = { file?: Id | null };
type Files = { files?: Id[] };
/** One of `PionConvertStatuses`, while a document or a photo becomes a receipt. */
type Conversion = {
  status?: Text;
  /** When one was last cancelled, as the server notes it. */
  conversionCancelledAt?: Text;
};

/** The facts of a purchase, as the receipt's screen writes them. */
export type ReceiptPayload = {
  vendor: Text;
  /** A date with its time, in ISO 8601. */
  purchased_at: Text;
  /** With two decimals at most. */
  amount: number | null;
  /** Values of `CATEGORY_TYPE`, in the order in which they were picked. */
  expenseTypes: string[] | null;
  description: Text;
  /** The code, such as "SEK". */
  currency: Text;
};

export type PionPayloads = {
  action: Action & { greenButtonText?: Text; redButtonText?: Text };
  arNote: File;
  /** `plate` is the key that it shares with its type plate. */
  brand: Product & File & { plate?: Id };
  card: object;
  note: Note & Files;
  pdf: File & Conversion & { documentName?: Text; brand?: Text };
  /** What was asked for. */
  pending: { task?: string; brand?: Text; model?: Text; address?: Text; city?: Text };
  photo: Files & Conversion & File & { brand?: Text };
  receipt: Files & Conversion & Partial<ReceiptPayload>;
  /** Older events name one `eventType`. */
  timeline: Event & { description?: Text; eventType?: Text };
  tip: Advice & { toScreen?: Text };
  typePlate: Plate & File;
  url: WebPage;
  /** `videoSource` is one of `VideoPionSources`. */
  youtube: Video & File & { videoSource?: Text; channelThumbnailUrl?: Text };
};
