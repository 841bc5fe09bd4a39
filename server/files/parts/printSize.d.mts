type Size = { width: number; height: number };

/**
 * How large a page is drawn so that its print stays legible: a sheet of A4 with this longest edge, and what is longer than
 * that, such as a receipt, as wide as the sheet.
 */
export function printSize(page: Size, longestEdge: number): Size;
