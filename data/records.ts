import type { ReactNode } from 'react';
import type { ImageRequireSource } from 'react-native';
import type { PionType } from '@/core/constants/pions';
import type { TypedMap } from '@/core/typedMap';
import type { HomeFacts } from './homes/facts';
import type { PionFields, PionPayloads } from './pions/kinds';
import type { TASKS_LIST_SORTING_TYPE } from './tasks/constants';

/**
 * What the server's records look like when they reach a screen. Fields that a document does not ask for are
 * absent, so nearly all are optional. In the store the same records are immutable maps.
 */
export type ImmutableHome = TypedMap<Home>;
export type ImmutableCard = TypedMap<Card>;
export type ImmutablePion<Kind extends PionType = PionType> = TypedMap<Pion<Kind>>;
export type ImmutableImage = TypedMap<ImageFile>;
export type ImmutableTag = TypedMap<Tag>;
export type ImmutableTask = TypedMap<Task>;
export type ImmutableTasksList = TypedMap<TasksList>;

type Id = string;
type DateText = string;
export type Payload = Record<string, unknown>;

/** What only the device knows of a file: it stands in for one that is on its way to the server. */
type Placeholder = {
  upload?: boolean;
  uploading?: boolean;
  localThumbnail?: boolean;
  /** It is taken from a web address. */
  isRemote?: boolean;
  requestId?: Id;
  mime?: string;
  /** It has arrived, and the update of its item is still to come. */
  sent?: boolean;
  /** The file is the document itself, not pictures to make one from. */
  fileIsPDF?: boolean;
  /** A home's image that was added from a tile. */
  fromSquarePlate?: boolean;
};

export type ImageFile = Placeholder & {
  id: Id;
  home?: Id | null;
  name?: string;
  url?: string;
  tinyUrl?: string;
  smallUrl?: string;
  mediumUrl?: string;
  largeUrl?: string;
  remoteKey?: string;
  width?: number;
  height?: number;
  averageColor?: string;
  caption?: string | null;
  description?: string | null;
  status?: string;
  payload?: Payload;
  order?: number;
  orderInHome?: number;
  /** Of a home's image: the folder that it lies in. */
  card?: Card | null;
};

export type PDFAnnotation = { page: number; caption?: string; description?: string; bookmarked?: boolean };
export type PDFFile = ImageFile & { pages?: number; annotations?: PDFAnnotation[] };
export type VideoFile = ImageFile & {
  size?: number;
  duration?: string;
  recordedDate?: DateText;
};

export type User = {
  id: Id;
  firstName?: string;
  lastName?: string;
  email?: string;
  role?: number;
  source?: string;
  image?: ImageFile | null;
  createdAt?: DateText;
};

export type Tag = { id: Id; title: string; order?: number; image?: Partial<ImageFile> | null };
export type TagListType = Tag[];

type AllOf<Union> = (Union extends unknown ? (each: Union) => void : never) extends (all: infer All) => void
  ? All
  : never;

export type PionPayload<Kind extends PionType = PionType> = AllOf<PionPayloads[Kind]> & {
  title?: string | null;
  /** Where a pion of the inbox came from. */
  source?: string;
};

/** `Pion<'note'>` has what a note has. A pion of unknown kind may have the fields of any. */
export type Pion<Kind extends PionType = PionType> = AllOf<PionFields[Kind]> & {
  id: Id;
  type: Kind;
  __typename?: string;
  card?: Id | null;
  home?: Id | null;
  title?: string;
  payload?: PionPayload<Kind>;
  order?: number;
  read?: boolean;
  owner?: Id;
  confirmed?: boolean;
  autoCreated?: boolean;
  source?: string;
  createdAt?: DateText;
  updatedAt?: DateText;
  createdBy?: User | null;
  cardInfo?: Card | null;
  /** Known only to the device, of a pion in the inbox: its files are on their way. */
  uploading?: boolean;
};

export type Card = {
  id: Id;
  __typename?: string;
  title?: string | null;
  subtitle?: string | null;
  home?: Id;
  owner?: Id;
  read?: boolean;
  order?: number;
  createdAt?: DateText;
  updatedAt?: DateText;
  createdBy?: User | null;
  tags?: Tag[];
  pions?: Pion[];
  image?: ImageFile | null;
  headerImage?: ImageFile | null;
  placeholderImage?: string;
  placeholderImageSvg?: string;
  backgroundColor?: string;
  actionPionsCount?: number;
  unreadTipPionsCount?: number;
  unreadVorlaCreatedPionsCount?: number;
  latestUnreadPion?: Pion | null;
};

export type Home = HomeFacts & {
  id: Id;
  title?: string;
  apartmentNumber?: string | null;
  addressLine1?: string;
  addressLine2?: string;
  zipCode?: string;
  city?: string;
  country?: string;
  countryISO?: string;
  municipality?: string | null;
  propertyName?: string | null;
  buildingSociety?: string | null;
  ownershipType?: string | null;
  /** The answer to what kind of home it is, as it was given when the home was made. */
  type?: unknown;
  language?: { id: string; label: string } | null;
  lat?: number;
  lon?: number;
  email?: string;
  owner?: User;
  users?: User[];
  image?: ImageFile | null;
  images?: ImageFile[];
  tags?: Tag[];
  cards?: Card[];
  createdAt?: DateText;
};

export type HomeInvite = {
  id: Id;
  email?: string;
  firstName?: string;
  expirationTime?: DateText;
  home?: Home;
  inviteOwner?: User;
};

/** Fractions of the picture's width and height. */
export type DetectedWord = {
  DetectedText: string;
  Geometry: {
    BoundingBox: { Width: number; Height: number; Left: number; Top: number };
    Polygon: { X: number; Y: number }[];
  };
};
export type RecognizedImageType = {
  detectedWords?: DetectedWord[] | null;
  /** The server is still reading the picture: the words are not known yet, which is not the same as none. */
  isPending?: boolean | null;
};

/** A change of a task or a list on its way to the server. However often it is sent, its key tells that it is the same. */
export type SentChange = { key: string; values: Payload; replaces: Payload };

/** What a person has changed in a task or a list, and the server does not have yet. */
type Changed = {
  /** By the name of the field, what was there before. */
  changed?: Payload;
  /** The key under which that will be sent. */
  changeKey?: string;
  /** It has got no answer yet. What was changed after it was sent stands in `changed`. */
  sent?: SentChange;
  /** The last attempt to save that has failed. */
  notSaved?: boolean;
};

export type Task = {
  id: Id;
  type?: string;
  title: string;
  description?: string | null;
  done?: boolean;
  /** Null: it stands in no list. */
  tasksList?: Id | null;
  /** The task before it in its list. */
  prevTask?: Id | null;
  dueDate?: DateText | null;
  reminder?: string | null;
  /** The folders that it is tagged with. */
  cards?: (Tag & Pick<Card, 'backgroundColor' | 'placeholderImage'>)[];
  home?: { id: Id; title?: string };
  owner?: Pick<User, 'id' | 'email'>;
  createdAt?: DateText;
  updatedAt?: DateText;
  /** Only on a row made on the device: the server does not have it yet, and nothing is typed in it yet. */
  creating?: boolean;
  empty?: boolean;
  /** The id under which it was made on this device. It stays when the server has given its own. */
  localId?: Id;
  /** The lists that it was moved out of since the server last told of it: there it may still lie in one of them. */
  leftLists?: Id[];
} & Changed;

export type TasksList = {
  id: Id;
  type?: string;
  title: string;
  description?: string | null;
  color?: string;
  /** One emoji. */
  icon?: string | null;
  image?: Pick<ImageFile, 'smallUrl'> | null;
  tasks?: Task[];
  home?: { id: Id; title: string };
  owner?: Pick<User, 'id' | 'email'>;
  createdAt?: DateText;
  updatedAt?: DateText;
  /** Counted on the device, from 1. */
  order?: number;
  /** It was made on the device, and the lists have not been fetched since. */
  placeholder?: boolean;
  /** The id under which it was made on this device. It stays when the server has given its own. */
  localId?: Id;
} & Changed;

export type TasksSortingType = (typeof TASKS_LIST_SORTING_TYPE)[keyof typeof TASKS_LIST_SORTING_TYPE];

/**
 * The tasks of every list, gathered by a rule such as "overdue". A stored copy has lost its `title` and its `icon`:
 * read both from `TASKS_LISTS[sortingType]`.
 */
export type TasksPerspective = Pick<TasksList, 'tasks' | 'home'> & {
  id: null;
  title: () => string;
  color: string;
  icon: ImageRequireSource;
  image: null;
  sortingType: TasksSortingType;
};

/** What the Tasks tab can open. `id` tells the two apart, and so does `sortingType`. */
export type ListOrPerspective = (TasksList & { sortingType?: undefined }) | TasksPerspective;

/** The public link to one list. Whoever holds it can tick the list's tasks. */
export type TasksListAccess = { accessToken: string; crowListPublicUrl: string; expirationTime: DateText };

// What components take: a row may also be a placeholder, and a list a perspective such as "overdue".

/** A title that follows a change of language is a function. */
type Title = string | (() => string);

export type TaskCROWType = {
  id?: Id;
  title: Title;
  description?: string | null;
  dueDate?: DateText | null;
  reminder?: string | null;
  updatedAt?: DateText;
  type?: string;
  cards?: Tag[];
  tasksList?: Id | null;
  done?: boolean;
  order?: number;
  placeholder?: boolean;
};

export type TaskListPropType = {
  id?: Id;
  title: Title;
  description?: string | null;
  color?: string;
  icon?: string | number | null;
  image?: Pick<ImageFile, 'smallUrl'> | null;
  createdAt?: DateText;
  updatedAt?: DateText;
  home?: { id: Id; title: string };
  owner?: Pick<User, 'id' | 'email'>;
  sortingType?: TasksSortingType;
  tasks?: TaskCROWType[];
};
export type TasksListsPropType = TaskListPropType[];

export type Tabs = { id: string; key: string; renderTitle: () => ReactNode; component?: ReactNode }[];
export type viewSelectorType = { orderBy?: string; orderDirection?: string; view?: string };

export type FeedArticle = {
  id: Id;
  home?: Id;
  title: string;
  subtitle?: string;
  image?: Pick<ImageFile, 'id' | 'url' | 'mediumUrl'>;
  url: string;
  order?: number;
  orderDate?: DateText;
  actionType?: string;
  subType?: string;
  value?: string;
};
export type FeedType = FeedArticle[];

export type tutorialPropTypes = {
  order?: number;
  name?: string;
  title?: string;
  text?: string;
  pages?: { order?: number; title?: string; text?: string }[];
};
