import { useEffect, useRef, useState } from 'react';
import { fetchBMPhotos, type ProductPhotoRecord } from '../../brand/fetchBMPhotos';

const OFFERED_AFTER = 1000;

type Photos = readonly ProductPhotoRecord[] | null;

/** Looks for photos of a product, and offers them a moment later, unless it has found none by then. */
export function useProductPhotos() {
  const [photos, setPhotos] = useState<Photos>(null);
  const [isOffered, setOffered] = useState(false);
  const search = useRef(0);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  useEffect(() => () => clearTimeout(timer.current), []);

  const offer = (product: { brand: string; model: string }) => {
    const own = ++search.current;
    let found: Photos = null;
    setPhotos(null);
    const show = (answer: Photos) => {
      found = answer;
      if (own === search.current) setPhotos(answer);
    };
    fetchBMPhotos(product).then(show, () => show([]));
    clearTimeout(timer.current);
    timer.current = setTimeout(() => setOffered(found?.length !== 0), OFFERED_AFTER);
  };

  return { found: photos, isOffered, offer, close: () => setOffered(false) };
}
