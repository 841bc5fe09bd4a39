// What a square tile shows of each kind of pion: selections for the documents that fetch many at once.

/** Of every picture that can be opened. Without its own size a phone shows it no finer than the screen, also zoomed. */
export const PICTURE = 'id url tinyUrl smallUrl mediumUrl largeUrl width height averageColor';

/** The notes that somebody placed in a room with the camera. */
export const SCENE = `
  scene {
    id home size mime md5 name url
    notes {
      pointerAnchorId noteAnchorId caption description pointerAnchorColor order
      image { ${PICTURE} }
    }
  }
`;

/** All of an event but its `title`. */
export const EVENT = `
  eventTitle eventTypes timelineDescription: description
  startDate endDate timeGranularity showOnTimeline cardTitle
`;

/** The kinds that every list of tiles asks for in the same way. A document may ask for more of a kind beside it. */
export const INFORMATION_TILES = `
  ... on PhotoPion { title photos { home ${PICTURE} caption description } source }
  ... on BrandPion { title brand model productInfo productPhoto { smallUrl mediumUrl status } }
  ... on NotePion { title source content richContent files { id } }
  ... on PDFPion { title documentName source file { ... on PDFFile { id payload url smallUrl mediumUrl largeUrl } } }
  ... on UrlPion { url title urlTitle preview favicon source }
  ... on ReceiptPion {
    title source
    files {
      id
      ... on ImageFile { ${PICTURE} }
      ... on PDFFile { url pages }
    }
    pages { remoteKey ${PICTURE} }
  }
  ... on TimelinePion { eventTitle eventTypes startDate endDate timeGranularity }
  ... on YouTubePion {
    url title thumbnailUrl duration urlTitle uploadedBy
    file { url ... on VideoFile { duration recordedDate mediumUrl } }
  }
  ... on TypePlatePion {
    title aspectRatio caption rotation
    photo { remoteKey ${PICTURE} }
  }
  ... on ARNotePion { title payload ${SCENE} }
`;

export const TIP_TILE = `... on TipPion { title image { ${PICTURE} } }`;

export const TODO_TILE = `... on ActionPion { title content actionType pionType image { ${PICTURE} } }`;

/** For a document that is opened straight from its tile. */
export const PDF_PAGES = `
  ... on PDFPion {
    file { ... on PDFFile { name pages annotations { ... on PDFAnnotation { page caption description bookmarked } } } }
  }
`;
