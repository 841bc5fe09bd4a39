/** Properties for a view whose text fields stand below each other: the up and down keys lead from one to the next. */
export const ARROWS_CROSS_FIELDS: object = {};
