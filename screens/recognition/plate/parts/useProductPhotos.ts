import { useEffect, useRef, useState } from 'react';
import { fetchBMPhotos, type ProductPhotoRecord } from '../../brand/fetchBMPhotos';

const OFFERED_AFTER = 1000;

type Photos = readonly ProductPhotoRecord[] | null;

/** Looks for photos of a product, and offers them a moment later. Where none are found, one's own can be taken. */
export function useProductPhotos() {
  const [photos, setPhotos] = useState<Photos>(null);
  const [isOffered, setOffered] = useState(false);
  const search = useRef(0);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  useEffect(() => () => clearTimeout(timer.current), []);

  const offer = (product: { brand: string; model: string }) => {
    const own = ++search.current;
    setPhotos(null);
    const show = (answer: Photos) => {
      if (own === search.current) setPhotos(answer);
    };
    fetchBMPhotos(product).then(show, () => show([]));
    clearTimeout(timer.current);
    timer.current = setTimeout(() => setOffered(true), OFFERED_AFTER);
  };

  return { found: photos, isOffered, offer, close: () => setOffered(false) };
}
