import { useRef, useState } from 'react';
import { openFullScreenCamera } from '@/capture/camera/FullScreenCamera';
import type { CapturedImage } from '@/capture/upload/types';
import type { ImageFile } from '@/data/records';
import { useLatest } from '@/ui/hooks/useLatest';
import { useTimeout } from '@/ui/hooks/useTimeout';
import { fetchBMPhotos, type ProductPhotoRecord } from '../fetchBMPhotos';
import type { ProductFields } from '../fieldNames';
import type { PhotoChoice } from '../productForm';

type Options = {
  /** Of the product as it is stored. */
  photo?: ImageFile | null;
  texts: ProductFields;
  /** The texts that the photo belongs to. */
  storedTexts: ProductFields;
  /** The photo that was chosen in its place, and is not saved yet. */
  choice?: PhotoChoice;
  onChoose: (choice?: PhotoChoice) => void;
  /** The folder whose cover an own photo becomes. */
  coverOf?: string | null;
};

const NOTE_STAYS = 5000;

/** The photo of a product, and the ways to another: those that the server finds, and the camera. */
export function useProductPhoto({ photo, texts, storedTexts, choice, onChoose, coverOf }: Options) {
  /** A search has begun, so the photo that there was no longer shows, until another is chosen. */
  const [isDropped, setDropped] = useState(false);
  const [found, setFound] = useState<readonly ProductPhotoRecord[] | null>(null);
  const [isChoosing, setChoosing] = useState(false);
  const [isNoneNoted, setNoneNoted] = useState(false);
  const [offersSearch, setOffersSearch] = useState(false);
  const searched = useRef<ProductFields>(undefined);
  const own = isDropped ? undefined : choice?.own;
  const shown = choice ? choice.found : isDropped ? undefined : photo;
  const hasProduct = Boolean(texts.brand && texts.model);

  useTimeout(() => setNoneNoted(false), isNoneNoted ? NOTE_STAYS : null);

  const search = useLatest(async () => {
    setOffersSearch(false);
    if (!hasProduct) return;
    searched.current = texts;
    setFound(null);
    setChoosing(true);
    setDropped(true);
    // An own photo exists nowhere else, so it stays until another is chosen.
    if (!choice?.own) onChoose();
    const { brand, model, productInfo } = texts;
    const photos = await fetchBMPhotos({ brand, model, productInfo: productInfo || null }).catch(() => []);
    // The answer for another product may come after that for the newest.
    if (searched.current === texts) setFound(photos);
  });

  const choose = (next: PhotoChoice) => {
    onChoose(next);
    setDropped(false);
    setChoosing(false);
    setNoneNoted(false);
  };

  const takeOwn = useLatest(([own]: CapturedImage[] = []) => own && choose({ own, coverOf }));

  /** To be called when brand or model has been left. */
  const followTexts = () => {
    const { brand, model } = searched.current ?? storedTexts;
    if (!hasProduct || (brand === texts.brand && model === texts.model)) return;
    if (shown || own) setOffersSearch(true);
    else void search();
  };

  return {
    followTexts,
    section: {
      productPhoto: shown,
      cameraImage: own,
      productPhotos: found,
      showCarousel: isChoosing,
      showNoImageFound: isNoneNoted,
      showActionButtons: hasProduct,
      showAT: offersSearch,
      openCamera: useLatest(() =>
        openFullScreenCamera({ returnImagesOnly: true, screen: 'BRAND_PION_SCREEN', close: takeOwn }),
      ),
      onPhotoSelect: useLatest((record: ProductPhotoRecord) => choose({ found: record })),
      onPressSkipImage: useLatest(() => {
        setChoosing(false);
        setDropped(false);
        setNoneNoted(!photo && !choice?.own);
      }),
      onSearch: search,
      onDismissAT: useLatest(() => setOffersSearch(false)),
    },
  };
}
