/**
 * The phone's own search finds folders and items only on iOS. Here there is nothing to keep, and callers need
 * not ask which device they are on.
 */
const nothing = (..._unused: unknown[]): void => {};

export const indexHome = nothing;
export const reIndexHome = nothing;
export const deIndexHome = nothing;
export const deleteHomeCardsFromIndex = nothing;
export const indexCard = nothing;
export const reIndexCard = nothing;
export const deIndexCard = nothing;
export const deleteCardPionsFromIndex = nothing;
export const indexPion = nothing;
export const reIndexPion = nothing;
export const deIndexPion = nothing;
export const clearSearchIndex = (): null => null;
