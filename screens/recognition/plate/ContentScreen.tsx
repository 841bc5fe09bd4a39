/*
 * Shows the scanned or stored photo of a type plate together with the sheet of product fields that
 * is filled from it. The hook for scanned pages makes the item and sends its pages, while the form
 * hook finds the folder's product and saves what is typed. Both go on after the screen has closed,
 * and the closing save joins them: the form is saved first, then the pages are awaited. Tapped
 * words travel from the pages to the sheet, whose state also decides whether the header and the
 * lower part show typing or the usual buttons.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import {
  type PageOperations,
  withDirectCreateAndUploadPion,
} from '@/capture/pages/withDirectCreateAndUploadPion';
import { PionTypes } from '@/core/constants/pions';
import { NavigationService } from '@/core/navigation/NavigationService';
import { RouteActions } from '@/core/navigation/RouteActions';
import type { ScreenProps } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import type { RootState } from '@/core/store/types';
import { getRecognizedImage } from '@/data/pions/selectors';
import { useStatusBarStyle } from '@/ui/hooks/useStatusBarStyle';
import { Color } from '@/ui/tokens';
import { plateOf } from '../brand/productFields';
import { ContentPages } from '../page/ContentPages';
import { OpenFieldsButton } from '../page/OpenFieldsButton';
import { useScannedPages } from '../page/useScannedPages';
import { useClosingSave } from '../useClosingSave';
import { PlateHeader } from './parts/PlateHeader';
import { ProductPhotoChooser } from './parts/ProductPhotoChooser';
import { usePlate } from './parts/usePlate';
import { useProductForm } from './parts/useProductForm';
import { FieldInput } from './sheet/FieldInput';
import { FieldSheet } from './sheet/FieldSheet';

type Props = ScreenProps<'CaptureContentScreen'> & PageOperations;

/** The photo of a type plate, from which the folder's product gets its brand, model and numbers. */
function PlateScreen({ navigation, route, ...operations }: Props) {
  const params = route.params ?? {};
  const { uris, cardId, cardTitle, homeId, pionId, unsent } = params;
  const [page, setPage] = useState(0);
  useStatusBarStyle('dark-content');

  const plate = usePlate(params);
  const { pion, pages, card, isTypePlate } = plate;
  const scan = useScannedPages({
    uris,
    type: PionTypes.TYPE_PLATE,
    pionId,
    cardId,
    cardTitle,
    homeId,
    unsent,
    // Once the item exists the route names it, so the plate is looked up by its id from then on.
    // The scan keeps running, because its hook settles whether this is a scan at the first
    // drawing.
    onMade: (made) => navigation.setParams({ pionId: made.get('id'), cardId: made.get('card') }),
    operations,
  });
  // Opens the screen anew with what was left. An item counts as stored when it has an id and none
  // of its pages are outstanding. Otherwise the pictures go along with the unsent state, whose
  // creationId lets the next try fill the same item. A pionId that came from onMade is left out
  // then, since with it the new screen would not send the pictures.
  const openAgain = (editsId: string) => {
    const left = scan.unsent();
    const isStored = pionId && !left.incompletePionId;
    const shown = isStored ? { pionId, pion: params.pion } : { uris, type: params.type };
    const again = { cardId, cardTitle, homeId, ...shown, editsId, unsent: left };
    NavigationService.dispatch(RouteActions.push(RouteNames.CAPTURE_CONTENT_SCREEN, again));
  };
  // An empty list of words still counts as read, since it is the presence of the list that is
  // tested and not its length.
  const hasWords = useSelector((state: RootState) =>
    Boolean(getRecognizedImage(state, plate.remoteKey)?.get('detectedWords')),
  );
  // Until the item exists, or if it names no plate, the key of its creation stands for the plate.
  const { sheet, chooser, ...form } = useProductForm({
    plate,
    plateId: plateOf(pion) ?? scan.creationId,
    isRead: hasWords,
    isScan: scan.isScan,
    editsId: params.editsId,
    openAgain,
  });
  const { typing, isRecognizeMode } = sheet.state;

  useClosingSave({
    isUnsaved: scan.isSending || scan.hasFailed || form.isUnsaved,
    // After a cancel neither the form nor the pages are waited for. Otherwise whenStored rejects
    // if the pages could not be stored, and that failure is passed on to the caller.
    finish: async () => {
      if (scan.isCancelled()) return;
      // What is offered again opens with the pages that are still to be sent.
      const isOffered = await form.save();
      if (!isOffered) await scan.whenStored();
    },
    openAgain: () => openAgain(form.editsId()),
    discard: scan.discard,
  });

  return (
    <View testID="ContentScreen" style={styles.screen}>
      <PlateHeader
        navigation={navigation}
        params={params}
        pion={pion}
        card={card}
        // Until it is stored there is nothing to fetch.
        photoUrl={pages[page]?.remoteKey && pages[page].url}
        typing={typing}
        endTyping={sheet.endTyping}
        onDelete={() => {
          // The burger calls this before it goes back, so the flag is already set when the closing
          // save asks for it. The scan deletes its unfinished item itself, unless the route
          // already names it.
          scan.cancel();
          form.saveTyped();
        }}
      />
      <ContentPages
        pages={pages}
        isTypePlate={isTypePlate}
        isRecognizeMode={isRecognizeMode}
        pickerOpened={sheet.isOpen}
        onOCRBoxPress={sheet.tapWord}
        onPageChange={setPage}
      />
      <FieldSheet sheet={sheet} hasWords={hasWords} />
      {typing ? (
        <FieldInput
          name={typing.name}
          text={sheet.values[typing.name]}
          onChangeText={sheet.changeText}
          onEnd={sheet.endTyping}
        />
      ) : (
        isTypePlate && card && plate.isFetched && !sheet.isOpen && <OpenFieldsButton onPress={sheet.open} />
      )}
      <ProductPhotoChooser {...chooser} />
    </View>
  );
}

/**
 * The wrapper hands the page operations in as props. PlateScreen gathers everything besides
 * navigation and route into one object for the scan.
 */
export const ContentScreen = withDirectCreateAndUploadPion(PlateScreen);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Color.VORLA_BRIGHT_SAND },
});
