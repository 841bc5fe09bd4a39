/*
 * Declares the query that asks for a product's photos by brand and model, with `productInfo` as an
 * optional hint, typed with its answer.
 */
import { type Document, gql } from '@/core/request/document';
import type { ProductPhotoRecord } from './fetchBMPhotos';

export const productPhotos: Document<{ productPhotos: ProductPhotoRecord[] | null }> = gql`
  query productPhotos($brand: String!, $model: String!, $productInfo: String) {
    productPhotos(brand: $brand, model: $model, productInfo: $productInfo) {
      id
      url
      smallUrl
      mediumUrl
      description
      status
    }
  }
`;
