import { useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { enterAdd } from '@/capture/upload/adds';
import type { CapturedImage } from '@/capture/upload/types';
import { showNotSavedAlert, showUploadErrorAlert } from '@/core/alerts/alerts';
import type { RouteParams } from '@/core/navigation/types';
import type { RootState } from '@/core/store/types';
import { getFirstBrandPionByCardId } from '@/data/cards/pionSelectors';
import { detectTypePlateContent } from '@/data/pions/actions';
import { useOnChange } from '@/ui/hooks/useOnChange';
import { textsOf } from '../../brand/productFields';
import { uploadOwnPhoto } from '../../brand/uploadOwnPhoto';
import { editsOf, hasEdits } from '../../fields';
import type { Detected } from '../sheet/sheetState';
import { useSheetState } from '../sheet/useSheetState';
import type { Plate } from './usePlate';
import { useProductPhotos } from './useProductPhotos';
import { useProductSaving } from './useProductSaving';
import { useRecognizedProduct } from './useRecognizedProduct';

type Options = {
  plate: Plate;
  /** The plate was scanned just now. */
  isScan: boolean;
  unsaved?: NonNullable<RouteParams['CaptureContentScreen']>['unsaved'];
};

/** The product of the folder in which a type plate lies: its fields, what fills them, and its photo. */
export function useProductForm({ plate, isScan, unsaved }: Options) {
  const { cardId, isFetched, isInFolder, isTypePlate, remoteKey } = plate;
  const dispatch = useDispatch();
  const stored = useSelector((state: RootState) => getFirstBrandPionByCardId(state, cardId));
  const product = { id: stored?.get('id'), values: textsOf(stored) };

  // A plate may be placed in a folder only now. The product of that folder, if it has one, is then another.
  const [productFolder, setProductFolder] = useState<string | null | undefined>(cardId);
  if (cardId && isFetched && productFolder === undefined) setProductFolder(stored ? null : cardId);
  const mayWrite = isFetched && productFolder === cardId && (stored || isInFolder);

  const photos = useProductPhotos();
  const [isCameraOpen, setCameraOpen] = useState(false);
  const offerPhotos = ({ brand, model }: Detected) => {
    if (isTypePlate && productFolder && brand && model) photos.offer({ brand, model });
  };

  const recognized = useRecognizedProduct(remoteKey, (news, all) => {
    if (isTypePlate) sheet.detect(news);
    offerPhotos(all);
  });
  // What was not saved is to be seen.
  const isOpenAtFirst = isScan || Boolean(unsaved);
  const sheet = useSheetState({
    initial: [
      stored ? product.values : null,
      recognized,
      { draft: unsaved?.values, isRecognizeMode: isScan },
    ],
    isOpenAtFirst,
    onComplete: ({ brand, model }) =>
      offerPhotos({ brand: recognized.brand ?? brand, model: recognized.model ?? model }),
    onToggle: () => {
      if (remoteKey && !recognized.brand) dispatch(detectTypePlateContent.fetch({ remoteKey }));
    },
  });
  useOnChange(stored, () => productFolder && sheet.followProduct(product.values));

  const { save, unsaved: unsavedProduct } = useProductSaving({
    sheet: sheet.latest,
    cardId: mayWrite ? cardId : null,
    product,
    setBuiltFrom: sheet.setBuiltFrom,
    unsaved,
  });
  const isEdited = sheet.state.typing?.isChanged || hasEdits(sheet.state.fields);
  const isFolderUnknown = Boolean(cardId && !isFetched);
  const savePhoto = (photo?: string) => save(photo).catch(showNotSavedAlert);
  /** Without it the rest is saved all the same. */
  const saveOwnPhoto = async (photo: CapturedImage): Promise<void> => {
    const stored = await uploadOwnPhoto(photo).catch((error) =>
      showUploadErrorAlert(error, () => enterAdd(cardId, saveOwnPhoto(photo))),
    );
    await savePhoto(stored || undefined);
  };

  return {
    sheet,
    isOpenAtFirst,
    isUnsaved: Boolean(isEdited && (mayWrite || isFolderUnknown)),
    save: async () => {
      sheet.endTyping();
      // A second product would be made beside one that is not known yet.
      if (isEdited && isFolderUnknown) throw new Error('The folder of the type plate has not been fetched');
      await save();
    },
    unsaved: () => ({
      values: editsOf({ values: sheet.latest.current.fields.values, builtFrom: product.values }),
      ...unsavedProduct(),
    }),
    chooser: {
      visible: photos.isOffered,
      photos: photos.found,
      onSkip: photos.close,
      onPhotoSelect: ({ url }: { url: string }) => {
        photos.close();
        void savePhoto(url);
      },
      onUserPhotoSelect: () => setCameraOpen(true),
    },
    camera: {
      visible: isCameraOpen,
      close: (images: CapturedImage[] = []) => {
        setCameraOpen(false);
        photos.close();
        const [photo] = images;
        void enterAdd(cardId, photo ? saveOwnPhoto(photo) : savePhoto());
      },
    },
  };
}
