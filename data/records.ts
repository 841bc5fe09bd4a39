import type { Map as ImmutableMap } from 'immutable';
import type { ReactNode } from 'react';
import type { TASKS_LIST_SORTING_TYPE } from './tasks/constants';

/**
 * What the server's records look like when they reach a screen. Fields that a document does not ask for are
 * absent, so nearly all are optional. In the store the same records are immutable maps: `Stored`.
 */
// biome-ignore lint/suspicious/noExplicitAny: read with the record types below in mind
export type Stored = ImmutableMap<string, any>;
export type ImmutableCard = Stored;
export type ImmutablePion = Stored;

type Id = string;
type DateText = string;
export type Payload = Record<string, unknown>;

export type ImageFile = {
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
  upload?: boolean;
};

export type PDFAnnotation = { page: number; caption?: string; description?: string; bookmarked?: boolean };
export type PDFFile = ImageFile & { pages?: number; annotations?: PDFAnnotation[] };
export type VideoFile = ImageFile & {
  mime?: string;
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

export type Tag = { id: Id; title: string; order?: number };
export type TagListType = Tag[];

export type Pion = {
  id: Id;
  type: string;
  card?: Id | null;
  home?: Id | null;
  title?: string;
  payload?: Payload;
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
  // biome-ignore lint/suspicious/noExplicitAny: each kind has fields of its own
  [kindField: string]: any;
};

export type Card = {
  id: Id;
  title?: string | null;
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

export type Home = {
  id: Id;
  title?: string;
  addressLine1?: string;
  addressLine2?: string;
  zipCode?: string;
  city?: string;
  country?: string;
  countryISO?: string;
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
  // biome-ignore lint/suspicious/noExplicitAny: the sections of the home's settings
  [section: string]: any;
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
export type RecognizedImageType = { detectedWords?: DetectedWord[] };

/** A title that follows a change of language is a function. */
type Title = string | (() => string);

export type TaskCROWType = {
  id?: Id;
  title: Title;
  description?: string;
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
  description?: string;
  color?: string;
  icon?: string | number;
  image?: Pick<ImageFile, 'smallUrl'> | null;
  createdAt?: DateText;
  updatedAt?: DateText;
  home?: { id: Id; title: string };
  owner?: Pick<User, 'id' | 'email'>;
  sortingType?: (typeof TASKS_LIST_SORTING_TYPE)[keyof typeof TASKS_LIST_SORTING_TYPE];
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
  image?: Pick<ImageFile, 'id' | 'url'>;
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
