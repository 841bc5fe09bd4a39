import { steps } from '@/core/actions/slices';

export const RECENT = steps('vorla/quickStart/RECENT', 'ADD');
export const recent = {
  add: ({ item, homeId }: { item: unknown; homeId: string | null }) => ({
    type: RECENT.ADD,
    payload: { item, homeId },
  }),
};

export const WHATS_NEW = steps('vorla/quickStart/WHATS_NEW', 'ADD_NEW_ITEM', 'FETCH');
export const whatsNew = {
  addNewItem: ({ homeId, item }: { homeId: string; item: { id: string } }) => ({
    type: WHATS_NEW.ADD_NEW_ITEM,
    payload: { homeId, item },
  }),
  fetch: ({ homeId }: { homeId: string }) => ({ type: WHATS_NEW.FETCH, payload: { homeId } }),
};

export const SUGGESTED_ACTIONS = steps('vorla/quickStart/SUGGESTED_ACTIONS', 'FETCH', 'SUCCESS', 'ERROR');
export const suggestedActions = {
  fetch: ({ homeId }: { homeId?: string | null }) => ({ type: SUGGESTED_ACTIONS.FETCH, payload: { homeId } }),
};

export type SectionSize = { homeId: string; sectionId: string; size: number };

export const SET_SECTION_SIZE = 'vorla/quickStart/SET_SECTION_SIZE';
export const setSectionPlatesSize = ({ homeId, sectionId, size }: SectionSize) => ({
  type: SET_SECTION_SIZE,
  payload: { homeId, sectionId, size },
});
