import { httpRequest } from '@/core/request/cancellable';
import { requireRecord } from '@/core/request/epics';
import { withProps } from '@/core/withProps';
import { productPhotos } from './documents';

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

type Product = { brand: string; model: string; productInfo?: string | null };

/** The photos that the server knows of a product, often none. Fails when the server cannot be asked. */
export async function fetchBMPhotos({ brand, model, productInfo = null }: Product) {
  const { data } = await httpRequest({ query: productPhotos, variables: { brand, model, productInfo } });
  return requireRecord(data).productPhotos ?? [];
}

export const withFetchBMPhotos = withProps({ fetchBMPhotos });
