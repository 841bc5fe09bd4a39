/** What is kept of a product, in the order in which it is shown. */
export const FIELD_NAMES = {
  brand: 'brand',
  model: 'model',
  productInfo: 'productInfo',
  serial: 'serial',
} as const;
export const PRODUCT_FIELDS = Object.values(FIELD_NAMES);

export type ProductFieldName = keyof typeof FIELD_NAMES;
export type ProductFields = Record<ProductFieldName, string>;
