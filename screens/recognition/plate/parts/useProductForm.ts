import { useState } from 'react';
import { openFullScreenCamera } from '@/capture/camera/FullScreenCamera';
import type { CapturedImage } from '@/capture/upload/types';
import { dispatch } from '@/core/store/storeRef';
import { detectTypePlateContent } from '@/data/pions/actions';
import { useFinishing } from '@/ui/forms/useFinishing';
import { useLatest } from '@/ui/hooks/useLatest';
import { useOnChange } from '@/ui/hooks/useOnChange';
import { useOnHidden } from '@/ui/hooks/useOnHidden';
import type { ProductPhotoRecord } from '../../brand/fetchBMPhotos';
import { PRODUCT_FIELDS } from '../../brand/fieldNames';
import type { PhotoChoice } from '../../brand/productForm';
import { type Detected, initialSheet, proposed } from '../sheet/sheetState';
import { useSheetState } from '../sheet/useSheetState';
import { useFolderProduct } from './useFolderProduct';
import type { Plate } from './usePlate';
import { useProductPhotos } from './useProductPhotos';
import { useRecognizedProduct } from './useRecognizedProduct';

type Options = Omit<Parameters<typeof useFolderProduct>[0], 'cardId' | 'read'> & { plate: Plate };

/** The product of the folder in which a type plate lies: its fields, what fills them, and its photo. */
export function useProductForm({ plate, ...options }: Options) {
  const { cardId, isInFolder, isTypePlate, remoteKey } = plate;
  const { isScan, editsId } = options;
  const read = useRecognizedProduct(remoteKey, (news) => {
    if (isTypePlate) sheet.detect(news);
    offerPhotos(ofProduct);
  });
  const product = useFolderProduct({ ...options, cardId, read });
  const { edits, isStored, isOther, change } = product;
  const ofProduct: Detected = isOther ? {} : read;

  const photos = useProductPhotos();
  const offerPhotos = ({ brand, model }: Detected) => {
    // One that is there was perhaps taken by hand, and is changed on the product's own screen.
    if (isTypePlate && cardId && brand && model && !product.hasPhoto) photos.offer({ brand, model });
  };

  // What was not saved is to be seen.
  const isOpenAtFirst = isScan || Boolean(editsId);
  const [isSeen, setSeen] = useState(isOpenAtFirst);
  const readAgain = () => {
    if (remoteKey && !read.brand) dispatch(detectTypePlateContent.fetch({ remoteKey }));
  };
  const sheet = useSheetState({
    product,
    initial: initialSheet(isStored, read, isScan),
    isOpenAtFirst,
    onComplete: (values) =>
      offerPhotos({ brand: ofProduct.brand ?? values.brand, model: ofProduct.model ?? values.model }),
    onToggle: readAgain,
    // What was read tells of which product the plate is, and is forgotten with the app.
    onOpen: () => {
      setSeen(true);
      if (!isScan && !product.isOwn) readAgain();
    },
  });
  // In a folder into which it is moved a plate is as if it had been opened there.
  const [openedIn] = useState(cardId);
  useOnChange(isStored, () => {
    // It is a further one, which says what was read too, except where somebody has typed.
    const untouched = Object.entries(read).filter(([name]) => !(name in edits.getShown()));
    if (!isStored) sheet.propose(Object.fromEntries(untouched));
    else if (isOther || cardId !== openedIn) sheet.propose({});
  });

  /**
   * What was only detected makes no product by itself where nobody has looked at the fields, nor for a plate that somebody has
   * taken out of the folder.
   */
  const acceptable = (detected: Detected) =>
    isStored || edits.isUnsaved || (isInFolder && isSeen) ? proposed(product.latestValues(), detected) : {};

  /** Answers whether it is offered again, as it could not be saved. */
  const save = useLatest(async () => {
    const detected = acceptable(sheet.latest.current.detected);
    // The product remembers its plate, also if that tells nothing new.
    const isFound = isScan && isStored && !product.isOwn && !isOther && read.model;
    if (Object.keys(detected).length || isFound) change(detected, detected);
    const values = product.latestValues();
    // Nobody means to empty a whole product here.
    if (!PRODUCT_FIELDS.some((name) => values[name])) edits.cancel();
    return product.save();
  });
  const isUnsaved = Object.keys(acceptable(sheet.state.detected)).length > 0;
  useFinishing(edits, save);
  useOnHidden(save, isUnsaved);

  const savePhoto = (photo?: PhotoChoice) => {
    photos.close();
    if (photo) change({ photo });
    void save();
  };
  const takeOwn = useLatest(([own]: CapturedImage[] = []) => savePhoto(own && { own }));

  return {
    sheet,
    isUnsaved,
    save,
    editsId: () => edits.id,
    /** For a plate that is deleted. What was only read on it makes no product. */
    saveTyped: () => void (edits.isUnsaved && save()),
    chooser: {
      // It would take the keyboard away from whoever is typing.
      visible: photos.isOffered && !sheet.state.typing,
      photos: photos.found,
      onSkip: photos.close,
      onPhotoSelect: (found: ProductPhotoRecord) => savePhoto({ found }),
      onUserPhotoSelect: () => openFullScreenCamera({ returnImagesOnly: true, close: takeOwn }),
    },
  };
}
