/**
 * Holds the words that the shared page puts around people's own content, in English and Swedish.
 * The English object is also the pattern, since its type is the one that the Swedish object must
 * satisfy. The order of the keys under facts is the order of the rows on the page, and readOnly
 * has no full stop because the page adds the last day and the stop after it.
 */
const en = {
  locale: 'en-GB',
  readOnly: 'Shared with you to read. The link works until',
  untitled: 'Folder',
  empty: 'There is nothing here yet.',
  folders: 'Folders',
  openDocument: 'Open the document',
  openPicture: 'Open the picture',
  onlyInApp: 'This file can only be seen in the app.',
  ended: {
    title: 'This link no longer works',
    text: 'It has run out, or the folder is gone. Ask the person who sent it for a new one.',
  },
  kinds: {
    note: 'Note',
    photo: 'Photos',
    pdf: 'Document',
    receipt: 'Receipt',
    typePlate: 'Type plate',
    brand: 'Brand and model',
    url: 'Link',
    youtube: 'Video',
    timeline: 'Event',
    arNote: 'Notes in the room',
  } as Record<string, string>,
  facts: {
    brand: 'Brand',
    model: 'Model',
    productInfo: 'Other info',
    serial: 'Serial number',
    vendor: 'Bought from',
    amount: 'Amount',
    date: 'Date',
  },
};

/**
 * A missing fact fails to compile, but kinds is a plain Record, so a new kind has to be added to
 * both languages by hand.
 */
const sv: SharedTexts = {
  locale: 'sv-SE',
  readOnly: 'Delad med dig: du kan läsa men inte ändra. Länken fungerar till den',
  untitled: 'Mapp',
  empty: 'Här finns inget än.',
  folders: 'Mappar',
  openDocument: 'Öppna dokumentet',
  openPicture: 'Öppna bilden',
  onlyInApp: 'Den här filen kan bara visas i appen.',
  ended: {
    title: 'Länken fungerar inte längre',
    text: 'Den har gått ut, eller så är mappen borta. Be den som skickade den om en ny.',
  },
  kinds: {
    note: 'Anteckning',
    photo: 'Bilder',
    pdf: 'Dokument',
    receipt: 'Kvitto',
    typePlate: 'Typskylt',
    brand: 'Märke och modell',
    url: 'Länk',
    youtube: 'Video',
    timeline: 'Händelse',
    arNote: 'Anteckningar i rummet',
  },
  facts: {
    brand: 'Märke',
    model: 'Modell',
    productInfo: 'Övrig info',
    serial: 'Serienummer',
    vendor: 'Köpt hos',
    amount: 'Belopp',
    date: 'Datum',
  },
};

export type SharedTexts = typeof en;
export const SHARED_TEXTS = { en, sv };
