/** The pictures that explain one thing over the whole screen, by the names that the app asks for. Their words are the app's own texts, `hintWords`. */
export const hints = {
  Hinttags: { id: 'TAGS', drawings: ['tag', 'folder'] },
  Hintinfo: { id: 'INFORMATION_TILES', drawings: ['files', 'plus-circle'] },
  Hintcard: { id: 'CARD', drawings: ['folder-open', 'heart'] },
  Hinttitle: { id: 'CARD_TITLE', drawings: ['pencil-simple', 'folder'] },
  Hintunconnected: { id: 'TBI', drawings: ['plugs', 'clock'] },
  Hinttagowntitle: { id: 'TAG_OWN_TITLE', drawings: ['tag', 'plus-circle'] },
  Hintshortcut: { id: 'SHORTCUT', drawings: ['push-pin', 'squares-four'] },
  Hinttodo: { id: 'TODO', drawings: ['list-checks', 'sparkle'] },
} as const;
