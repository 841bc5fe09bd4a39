/*
 * Ties the name of each confirming picture to the picture itself and to the timings it is shown
 * with. Two groups of names are merged into one map, which is read both to build the callable
 * overlays and to look up a name that arrives as plain text.
 */
import { overlayPictures } from '@/ui/icons/overlayPictures';

/**
 * In all 1300 ms from the call to the end of the fade.
 */
const CONFIRM_TIMINGS = { delayIn: 100, fadeIn: 300, delayOut: 500, fadeOut: 400 };
/** These wait for the screen that caused them to have left. */
const SUCCESS_TIMINGS = { delayIn: 1000, fadeIn: 300, delayOut: 1000, fadeOut: 700 };
/**
 * For waits, whose `showtime` is added to these 1100 ms; a `showtime` of 7000 ends at 8100.
 */
export const LOADING_TIMINGS = { delayIn: 100, fadeIn: 300, delayOut: 300, fadeOut: 400 };

/**
 * The keys are what callers and the data ask for, so renaming one breaks whoever still uses the
 * old name.
 */
const confirmActionOverlaysImages = {
  tagsUpdated: overlayPictures.Tagsupdated,
  flashOn: overlayPictures.Flashon,
  flashOff: overlayPictures.Flashoff,
  flashAuto: overlayPictures.Flashauto,
  gridOn: overlayPictures.Gridon,
  gridOff: overlayPictures.Gridoff,
  cardTitleUpdated: overlayPictures.Cardtitleupdated,
  coverPhotoUpdated: overlayPictures.Coverpictureupdated,
  textCopied: overlayPictures.Textcopied,
  linkCopied: overlayPictures.Linkcopied,
  autoCrop: overlayPictures.Autocrop,
  manualCrop: overlayPictures.Manualcrop,
  scanProcessing: overlayPictures.Scanprocessing,
  bookmarkAdded: overlayPictures.Bookmarkadded,
  bookmarkRemoved: overlayPictures.Bookmarkremoved,
  captionAdded: overlayPictures.Captionadded,
  gridUpdated: overlayPictures.Gridview,
  listUpdated: overlayPictures.Listview,
  invitationSent: overlayPictures.Invitationsent,
  photoSaved: overlayPictures.ImageSaved,
  savedToContacts: overlayPictures.SavedToContacts,
  imagePinned: overlayPictures.ImagePinned,
  imageUnPinned: overlayPictures.ImageUnPinned,
};

/**
 * A name must not stand in both groups: the map keeps the later entry, so it would silently get
 * the slower timings.
 */
const successActionOverlaysImages = {
  cardDeleted: overlayPictures.Carddeleted,
  cardMoved: overlayPictures.MoveCompleted,
  homeDeleted: overlayPictures.Homedeleted,
  homeShared: overlayPictures.Homeshared,
  newAlbum: overlayPictures.Newalbum,
  newBrand: overlayPictures.Newbrandmodel,
  newCard: overlayPictures.Newcard,
  newUrl: overlayPictures.Newlink,
  newNote: overlayPictures.Newnote,
  newPdf: overlayPictures.Newpdf,
  newYouTube: overlayPictures.Newyoutube,
  photoDeleted: overlayPictures.Photodeleted,
  photoAdded: overlayPictures.Photosuploaded,
  pionDeleted: overlayPictures.Piondeleted,
  statusUpdated: overlayPictures.Statusupdated,
  spaceUpdated: overlayPictures.LocationUpdated,
};

/**
 * Derived from the keys, so a new entry above becomes a typed function without further work.
 */
export type ActionOverlayName =
  keyof typeof confirmActionOverlaysImages | keyof typeof successActionOverlaysImages;

/**
 * Widens the names to `string`, so that the map can be asked for any text. An unknown name gives
 * undefined, and nothing is shown.
 */
type Pictures = Record<string, (typeof overlayPictures)[keyof typeof overlayPictures]>;

/**
 * `as const` keeps each pair a tuple; as a plain array it would not be accepted by the `Map`
 * constructor.
 */
const entries = (pictures: Pictures, timings: typeof CONFIRM_TIMINGS) =>
  Object.entries(pictures).map(([name, picture]) => [name, { picture, timings }] as const);

/** Each overlay by its name. */
export const overlayTable = new Map([
  ...entries(confirmActionOverlaysImages, CONFIRM_TIMINGS),
  ...entries(successActionOverlaysImages, SUCCESS_TIMINGS),
]);
