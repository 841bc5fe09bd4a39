// Written by `npm run icons` from the tables in tools/icons/: make changes there.
import type { AppImage } from './entry';

/** The pictures are drawn for three pixels a point; this is their side in points. */
export const OVERLAY_PICTURE_SIZE = 144;

/** The picture of each short confirmation, by its base name and the language of its text. */
export const overlayPictures = {
  Tagsupdated: {
    'en-GB': require('@/src/images/actionOverlays/Tagsupdated_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Tagsupdated_sv-SE.png') as AppImage,
  },
  Flashon: {
    'en-GB': require('@/src/images/actionOverlays/Flashon_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Flashon_sv-SE.png') as AppImage,
  },
  Flashoff: {
    'en-GB': require('@/src/images/actionOverlays/Flashoff_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Flashoff_sv-SE.png') as AppImage,
  },
  Flashauto: {
    'en-GB': require('@/src/images/actionOverlays/Flashauto_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Flashauto_sv-SE.png') as AppImage,
  },
  Gridon: {
    'en-GB': require('@/src/images/actionOverlays/Gridon_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Gridon_sv-SE.png') as AppImage,
  },
  Gridoff: {
    'en-GB': require('@/src/images/actionOverlays/Gridoff_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Gridoff_sv-SE.png') as AppImage,
  },
  Cardtitleupdated: {
    'en-GB': require('@/src/images/actionOverlays/Cardtitleupdated_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Cardtitleupdated_sv-SE.png') as AppImage,
  },
  Coverpictureupdated: {
    'en-GB': require('@/src/images/actionOverlays/Coverpictureupdated_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Coverpictureupdated_sv-SE.png') as AppImage,
  },
  Textcopied: {
    'en-GB': require('@/src/images/actionOverlays/Textcopied_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Textcopied_sv-SE.png') as AppImage,
  },
  Autocrop: {
    'en-GB': require('@/src/images/actionOverlays/Autocrop_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Autocrop_sv-SE.png') as AppImage,
  },
  Manualcrop: {
    'en-GB': require('@/src/images/actionOverlays/Manualcrop_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Manualcrop_sv-SE.png') as AppImage,
  },
  Scanprocessing: {
    'en-GB': require('@/src/images/actionOverlays/Scanprocessing_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Scanprocessing_sv-SE.png') as AppImage,
  },
  Bookmarkadded: {
    'en-GB': require('@/src/images/actionOverlays/Bookmarkadded_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Bookmarkadded_sv-SE.png') as AppImage,
  },
  Bookmarkremoved: {
    'en-GB': require('@/src/images/actionOverlays/Bookmarkremoved_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Bookmarkremoved_sv-SE.png') as AppImage,
  },
  Captionadded: {
    'en-GB': require('@/src/images/actionOverlays/Captionadded_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Captionadded_sv-SE.png') as AppImage,
  },
  Gridview: {
    'en-GB': require('@/src/images/actionOverlays/Gridview_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Gridview_sv-SE.png') as AppImage,
  },
  Listview: {
    'en-GB': require('@/src/images/actionOverlays/Listview_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Listview_sv-SE.png') as AppImage,
  },
  Invitationsent: {
    'en-GB': require('@/src/images/actionOverlays/Invitationsent_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Invitationsent_sv-SE.png') as AppImage,
  },
  ImageSaved: {
    'en-GB': require('@/src/images/actionOverlays/ImageSaved_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/ImageSaved_sv-SE.png') as AppImage,
  },
  SavedToContacts: {
    'en-GB': require('@/src/images/actionOverlays/SavedToContacts_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/SavedToContacts_sv-SE.png') as AppImage,
  },
  ImagePinned: {
    'en-GB': require('@/src/images/actionOverlays/ImagePinned_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/ImagePinned_sv-SE.png') as AppImage,
  },
  ImageUnPinned: {
    'en-GB': require('@/src/images/actionOverlays/ImageUnPinned_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/ImageUnPinned_sv-SE.png') as AppImage,
  },
  Carddeleted: {
    'en-GB': require('@/src/images/actionOverlays/Carddeleted_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Carddeleted_sv-SE.png') as AppImage,
  },
  MoveCompleted: {
    'en-GB': require('@/src/images/actionOverlays/MoveCompleted_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/MoveCompleted_sv-SE.png') as AppImage,
  },
  Homedeleted: {
    'en-GB': require('@/src/images/actionOverlays/Homedeleted_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Homedeleted_sv-SE.png') as AppImage,
  },
  Homeshared: {
    'en-GB': require('@/src/images/actionOverlays/Homeshared_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Homeshared_sv-SE.png') as AppImage,
  },
  Newalbum: {
    'en-GB': require('@/src/images/actionOverlays/Newalbum_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Newalbum_sv-SE.png') as AppImage,
  },
  Newbrandmodel: {
    'en-GB': require('@/src/images/actionOverlays/Newbrandmodel_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Newbrandmodel_sv-SE.png') as AppImage,
  },
  Newcard: {
    'en-GB': require('@/src/images/actionOverlays/Newcard_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Newcard_sv-SE.png') as AppImage,
  },
  Newlink: {
    'en-GB': require('@/src/images/actionOverlays/Newlink_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Newlink_sv-SE.png') as AppImage,
  },
  Newnote: {
    'en-GB': require('@/src/images/actionOverlays/Newnote_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Newnote_sv-SE.png') as AppImage,
  },
  Newpdf: {
    'en-GB': require('@/src/images/actionOverlays/Newpdf_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Newpdf_sv-SE.png') as AppImage,
  },
  Newyoutube: {
    'en-GB': require('@/src/images/actionOverlays/Newyoutube_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Newyoutube_sv-SE.png') as AppImage,
  },
  Photodeleted: {
    'en-GB': require('@/src/images/actionOverlays/Photodeleted_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Photodeleted_sv-SE.png') as AppImage,
  },
  Photosuploaded: {
    'en-GB': require('@/src/images/actionOverlays/Photosuploaded_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Photosuploaded_sv-SE.png') as AppImage,
  },
  Piondeleted: {
    'en-GB': require('@/src/images/actionOverlays/Piondeleted_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Piondeleted_sv-SE.png') as AppImage,
  },
  Statusupdated: {
    'en-GB': require('@/src/images/actionOverlays/Statusupdated_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/Statusupdated_sv-SE.png') as AppImage,
  },
  LocationUpdated: {
    'en-GB': require('@/src/images/actionOverlays/LocationUpdated_en-GB.png') as AppImage,
    'sv-SE': require('@/src/images/actionOverlays/LocationUpdated_sv-SE.png') as AppImage,
  },
};

export const waitingTile = require('@/src/images/actionOverlays/Blankblack_en-GB.png') as AppImage;
export const doneTile = require('@/src/images/actionOverlays/Blankgreen_en-GB.png') as AppImage;
