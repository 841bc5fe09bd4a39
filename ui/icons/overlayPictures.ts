// Written by `npm run icons` from the tables in tools/icons/: make changes there.
import type { AppImage } from './entry';

/** The pictures are drawn for three pixels a point; this is their side in points. */
export const OVERLAY_PICTURE_SIZE = 144;

/** The picture of each short confirmation, by its base name and the language of its text, and that text. */
export const overlayPictures = {
  Tagsupdated: {
    'en-GB': require('@/src/images/actionOverlays/Tagsupdated_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Tagsupdated_sv-SE.png') as AppImage,
    words: { 'en-GB': 'Tags updated', 'sv-SE': 'Taggar uppdaterade' },
  },
  Flashon: {
    'en-GB': require('@/src/images/actionOverlays/Flashon_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Flashon_sv-SE.png') as AppImage,
    words: { 'en-GB': 'Flash on', 'sv-SE': 'Blixt på' },
  },
  Flashoff: {
    'en-GB': require('@/src/images/actionOverlays/Flashoff_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Flashoff_sv-SE.png') as AppImage,
    words: { 'en-GB': 'Flash off', 'sv-SE': 'Blixt av' },
  },
  Flashauto: {
    'en-GB': require('@/src/images/actionOverlays/Flashauto_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Flashauto_sv-SE.png') as AppImage,
    words: { 'en-GB': 'Automatic flash', 'sv-SE': 'Automatisk blixt' },
  },
  Gridon: {
    'en-GB': require('@/src/images/actionOverlays/Gridon_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Gridon_sv-SE.png') as AppImage,
    words: { 'en-GB': 'Grid on', 'sv-SE': 'Rutnät på' },
  },
  Gridoff: {
    'en-GB': require('@/src/images/actionOverlays/Gridoff_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Gridoff_sv-SE.png') as AppImage,
    words: { 'en-GB': 'Grid off', 'sv-SE': 'Rutnät av' },
  },
  Cardtitleupdated: {
    'en-GB': require('@/src/images/actionOverlays/Cardtitleupdated_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Cardtitleupdated_sv-SE.png') as AppImage,
    words: { 'en-GB': 'Title updated', 'sv-SE': 'Titeln är ändrad' },
  },
  Coverpictureupdated: {
    'en-GB': require('@/src/images/actionOverlays/Coverpictureupdated_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Coverpictureupdated_sv-SE.png') as AppImage,
    words: { 'en-GB': 'Cover photo updated', 'sv-SE': 'Omslagsbilden är ändrad' },
  },
  Textcopied: {
    'en-GB': require('@/src/images/actionOverlays/Textcopied_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Textcopied_sv-SE.png') as AppImage,
    words: { 'en-GB': 'Text copied', 'sv-SE': 'Texten är kopierad' },
  },
  Linkcopied: {
    'en-GB': require('@/src/images/actionOverlays/Linkcopied_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Linkcopied_sv-SE.png') as AppImage,
    words: { 'en-GB': 'Link copied', 'sv-SE': 'Länken är kopierad' },
  },
  Autocrop: {
    'en-GB': require('@/src/images/actionOverlays/Autocrop_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Autocrop_sv-SE.png') as AppImage,
    words: { 'en-GB': 'Automatic crop', 'sv-SE': 'Automatisk beskärning' },
  },
  Manualcrop: {
    'en-GB': require('@/src/images/actionOverlays/Manualcrop_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Manualcrop_sv-SE.png') as AppImage,
    words: { 'en-GB': 'Manual crop', 'sv-SE': 'Manuell beskärning' },
  },
  Scanprocessing: {
    'en-GB': require('@/src/images/actionOverlays/Scanprocessing_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Scanprocessing_sv-SE.png') as AppImage,
    words: { 'en-GB': 'Reading the scan', 'sv-SE': 'Läser av skanningen' },
  },
  Bookmarkadded: {
    'en-GB': require('@/src/images/actionOverlays/Bookmarkadded_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Bookmarkadded_sv-SE.png') as AppImage,
    words: { 'en-GB': 'Bookmark added', 'sv-SE': 'Bokmärket är tillagt' },
  },
  Bookmarkremoved: {
    'en-GB': require('@/src/images/actionOverlays/Bookmarkremoved_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Bookmarkremoved_sv-SE.png') as AppImage,
    words: { 'en-GB': 'Bookmark removed', 'sv-SE': 'Bokmärket är borttaget' },
  },
  Captionadded: {
    'en-GB': require('@/src/images/actionOverlays/Captionadded_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Captionadded_sv-SE.png') as AppImage,
    words: { 'en-GB': 'Caption added', 'sv-SE': 'Bildtexten är tillagd' },
  },
  Gridview: {
    'en-GB': require('@/src/images/actionOverlays/Gridview_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Gridview_sv-SE.png') as AppImage,
    words: { 'en-GB': 'Grid view', 'sv-SE': 'Rutnät' },
  },
  Listview: {
    'en-GB': require('@/src/images/actionOverlays/Listview_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Listview_sv-SE.png') as AppImage,
    words: { 'en-GB': 'List view', 'sv-SE': 'Lista' },
  },
  Invitationsent: {
    'en-GB': require('@/src/images/actionOverlays/Invitationsent_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Invitationsent_sv-SE.png') as AppImage,
    words: { 'en-GB': 'Invitation sent', 'sv-SE': 'Inbjudan är skickad' },
  },
  ImageSaved: {
    'en-GB': require('@/src/images/actionOverlays/ImageSaved_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/ImageSaved_sv-SE.png') as AppImage,
    words: { 'en-GB': 'Photo saved', 'sv-SE': 'Bilden är sparad' },
  },
  SavedToContacts: {
    'en-GB': require('@/src/images/actionOverlays/SavedToContacts_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/SavedToContacts_sv-SE.png') as AppImage,
    words: { 'en-GB': 'Saved to contacts', 'sv-SE': 'Sparad i kontakter' },
  },
  ImagePinned: {
    'en-GB': require('@/src/images/actionOverlays/ImagePinned_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/ImagePinned_sv-SE.png') as AppImage,
    words: { 'en-GB': 'Photo pinned', 'sv-SE': 'Bilden är fäst' },
  },
  ImageUnPinned: {
    'en-GB': require('@/src/images/actionOverlays/ImageUnPinned_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/ImageUnPinned_sv-SE.png') as AppImage,
    words: { 'en-GB': 'Photo unpinned', 'sv-SE': 'Bilden är inte längre fäst' },
  },
  Carddeleted: {
    'en-GB': require('@/src/images/actionOverlays/Carddeleted_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Carddeleted_sv-SE.png') as AppImage,
    words: { 'en-GB': 'Folder deleted', 'sv-SE': 'Mappen är raderad' },
  },
  MoveCompleted: {
    'en-GB': require('@/src/images/actionOverlays/MoveCompleted_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/MoveCompleted_sv-SE.png') as AppImage,
    words: { 'en-GB': 'Moved', 'sv-SE': 'Flyttad' },
  },
  Homedeleted: {
    'en-GB': require('@/src/images/actionOverlays/Homedeleted_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Homedeleted_sv-SE.png') as AppImage,
    words: { 'en-GB': 'Home deleted', 'sv-SE': 'Hemmet är raderat' },
  },
  Homeshared: {
    'en-GB': require('@/src/images/actionOverlays/Homeshared_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Homeshared_sv-SE.png') as AppImage,
    words: { 'en-GB': 'Home shared', 'sv-SE': 'Hemmet är delat' },
  },
  Newalbum: {
    'en-GB': require('@/src/images/actionOverlays/Newalbum_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Newalbum_sv-SE.png') as AppImage,
    words: { 'en-GB': 'Album added', 'sv-SE': 'Albumet är tillagt' },
  },
  Newbrandmodel: {
    'en-GB': require('@/src/images/actionOverlays/Newbrandmodel_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Newbrandmodel_sv-SE.png') as AppImage,
    words: { 'en-GB': 'Brand and model added', 'sv-SE': 'Märke och modell är tillagda' },
  },
  Newcard: {
    'en-GB': require('@/src/images/actionOverlays/Newcard_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Newcard_sv-SE.png') as AppImage,
    words: { 'en-GB': 'Folder added', 'sv-SE': 'Mappen är tillagd' },
  },
  Newlink: {
    'en-GB': require('@/src/images/actionOverlays/Newlink_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Newlink_sv-SE.png') as AppImage,
    words: { 'en-GB': 'Link added', 'sv-SE': 'Länken är tillagd' },
  },
  Newnote: {
    'en-GB': require('@/src/images/actionOverlays/Newnote_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Newnote_sv-SE.png') as AppImage,
    words: { 'en-GB': 'Note added', 'sv-SE': 'Anteckningen är tillagd' },
  },
  Newpdf: {
    'en-GB': require('@/src/images/actionOverlays/Newpdf_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Newpdf_sv-SE.png') as AppImage,
    words: { 'en-GB': 'Document added', 'sv-SE': 'Dokumentet är tillagt' },
  },
  Newyoutube: {
    'en-GB': require('@/src/images/actionOverlays/Newyoutube_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Newyoutube_sv-SE.png') as AppImage,
    words: { 'en-GB': 'Video added', 'sv-SE': 'Videon är tillagd' },
  },
  Photodeleted: {
    'en-GB': require('@/src/images/actionOverlays/Photodeleted_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Photodeleted_sv-SE.png') as AppImage,
    words: { 'en-GB': 'Photo deleted', 'sv-SE': 'Bilden är raderad' },
  },
  Photosuploaded: {
    'en-GB': require('@/src/images/actionOverlays/Photosuploaded_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Photosuploaded_sv-SE.png') as AppImage,
    words: { 'en-GB': 'Photos added', 'sv-SE': 'Bilderna är tillagda' },
  },
  Piondeleted: {
    'en-GB': require('@/src/images/actionOverlays/Piondeleted_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Piondeleted_sv-SE.png') as AppImage,
    words: { 'en-GB': 'Deleted', 'sv-SE': 'Raderad' },
  },
  Statusupdated: {
    'en-GB': require('@/src/images/actionOverlays/Statusupdated_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Statusupdated_sv-SE.png') as AppImage,
    words: { 'en-GB': 'Status updated', 'sv-SE': 'Statusen är ändrad' },
  },
  LocationUpdated: {
    'en-GB': require('@/src/images/actionOverlays/LocationUpdated_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/LocationUpdated_sv-SE.png') as AppImage,
    words: { 'en-GB': 'Location updated', 'sv-SE': 'Platsen är ändrad' },
  },
};

/**
 * A tile without text, kept outside `overlayPictures` so that each entry there has two languages
 * and `words`, and code that walks the table needs no exception. The file name ends in `en-GB`,
 * but this one picture is exported for all languages. The test of the registry sets it aside by
 * the start of its file name, "Blank": under another name it would be counted among the
 * confirmations, and the comparison with `overlayPictures` would fail. The cast gives a type to
 * what `require` returns and checks nothing at run time.
 */
export const waitingTile = require('@/src/images/actionOverlays/Blankblack_en-GB.png') as AppImage;
/**
 * The green counterpart of the tile above, under the same rules: one picture whatever the
 * language, no `words`, and a file name that must keep its start "Blank". Code that needs a text
 * with it has to bring its own, since there is no entry to look one up in. Like the pictures in
 * the table, it is required as soon as this module is loaded, and its path is a fixed string
 * because the bundler has to find the file while it builds.
 */
export const doneTile = require('@/src/images/actionOverlays/Blankgreen_en-GB.png') as AppImage;
