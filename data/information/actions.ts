type PionEdit = { pion: unknown; homeId: string | null };

export const CARDLESS_PIONS_CACHE = {
  UPDATE_PION: 'vorla/information/CACHE/CARDLESS_PIONS/UPDATE_PION',
  DELETE_PION: 'vorla/information/CACHE/CARDLESS_PIONS/DELETE_PION',
};

/** Edits of a home's stored items that lie in no folder. */
export const cardlessPionsCache = {
  updatePion: ({ pion, homeId }: PionEdit) => ({
    type: CARDLESS_PIONS_CACHE.UPDATE_PION,
    payload: { pion, homeId },
  }),
  deletePion: ({ id, homeId }: { id: string; homeId: string | null }) => ({
    type: CARDLESS_PIONS_CACHE.DELETE_PION,
    payload: { id, homeId },
  }),
};

export type ShortcutSectionSize = { homeId: string; pionType: string; sectionId: string; size: number };

export const SET_SHORTCUT_SECTION_SIZE = 'vorla/information/SET_SHORTCUT_SECTION_SIZE';
export const setShortcutSectionSize = ({ homeId, pionType, sectionId, size }: ShortcutSectionSize) => ({
  type: SET_SHORTCUT_SECTION_SIZE,
  payload: { homeId, pionType, sectionId, size },
});
