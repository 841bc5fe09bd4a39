import { httpRequest } from '@/core/request/cancellable';
import { type Document, gql } from '@/core/request/document';
import { requireRecord } from '@/core/request/epics';
import { withProps } from '@/core/withProps';

export type ProductPhotoRecord = {
  id: string;
  /** Is sent back as the `file` of the product that takes the photo. */
  url: string;
  smallUrl?: string | null;
  mediumUrl?: string | null;
  /** May be the address of the page that it comes from. */
  description?: string | null;
  status?: string | null;
};

const productPhotos: Document<{ productPhotos: ProductPhotoRecord[] | null }> = gql`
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

type Product = { brand: string; model: string; productInfo?: string | null };

/** The photos that the server knows of a product, often none. Fails when the server cannot be asked. */
export async function fetchBMPhotos({ brand, model, productInfo = null }: Product) {
  const { data } = await httpRequest({ query: productPhotos, variables: { brand, model, productInfo } });
  return requireRecord(data).productPhotos ?? [];
}

export const withFetchBMPhotos = withProps({ fetchBMPhotos });
