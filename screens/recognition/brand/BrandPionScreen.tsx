/*
 * Joins the stored product with the edits kept for it, and builds the form on the result. The
 * joined values feed the fields, the photo, the menu and the brand suggestions, and what is typed
 * or chosen goes back into the edits. These are kept under an id, which a new product has to begin
 * with as one of this device and which may change while the form is open. A known product that has
 * not arrived shows a notice in place of the fields.
 */
import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { requestAction } from '@/core/actions/toolkit';
import { t } from '@/core/i18n/translate';
import { toPlain } from '@/core/immutable';
import { isLocalId, makeUID } from '@/core/localIds';
import type { ScreenProps } from '@/core/navigation/types';
import { dispatch } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { getCardById } from '@/data/cards/selectors';
import { DELETE_FILE } from '@/data/general/actions';
import { brandAndModelSliderCompleted } from '@/data/general/selectors';
import { deleteItem } from '@/pions/frame/deleteItem';
import { KEEPS_TYPING } from '@/platform/input/focus';
import { dismissKeyboard } from '@/platform/input/keyboard';
import { Tag } from '@/ui/buttons/Tag';
import { LoadNotice } from '@/ui/components/LoadNotice';
import { useEdits } from '@/ui/forms/useEdits';
import { Back } from '@/ui/headers/Back';
import { HeaderButton } from '@/ui/headers/HeaderButton';
import { PionHeader } from '@/ui/headers/PionHeader';
import { useStatusBarStyle } from '@/ui/hooks/useStatusBarStyle';
import { useTimeout } from '@/ui/hooks/useTimeout';
import { KeyboardAwareScrollView } from '@/ui/keyboard/KeyboardAwareScrollView';
import { AUTO_FOCUS_DELAY, Color, NAV_BAR_NEIGHT, Padding } from '@/ui/tokens';
import { FIELD_NAMES, PRODUCT_FIELDS } from './fieldNames';
import { BrandChips } from './parts/BrandChips';
import { BrandPionBurger } from './parts/BrandPionBurger';
import { DataFields } from './parts/DataFields';
import { useLeaving } from './parts/useLeaving';
import { useProduct } from './parts/useProduct';
import { useTyping } from './parts/useTyping';
import { BrandPionImageInfo } from './photo/BrandPionImageInfo';
import { useProductPhoto } from './photo/useProductPhoto';
import { textsOf } from './productFields';
import type { ProductForm } from './productForm';
import { BrandAndModelSlider } from './slider/BrandAndModelSlider';

/** Where a product is recorded: brand, model, what else is known of it, and its photo. It is saved when it is left. */
export function BrandPionScreen({ navigation, route }: ScreenProps<'Brand'>) {
  const params = route.params ?? {};
  const { cardId } = params;
  // The initialiser runs on the first render only, so a new product keeps the one id that was made
  // for it.
  const [editsId, setEditsId] = useState(() => params.id ?? makeUID());
  // One that could not be made has an id of this device alone when it is opened again.
  const id = isLocalId(editsId) ? undefined : editsId;
  // The id comes after the spread so that it replaces the one in the route, which may be of this
  // device alone.
  const { pion, load } = useProduct({ ...params, id });
  const card = useSelector((state: RootState) => getCardById(state, cardId));
  const isIntroduced = useSelector(brandAndModelSliderCompleted);
  // Held from the first render on. Otherwise the slider would vanish as soon as the store counts
  // it as completed, and the timer below would get a delay after all.
  const [isFirstRun] = useState(!isIntroduced);

  const storedTexts = useMemo(() => textsOf(pion), [pion]);
  // The edits may come back with another id than the one asked for. Setting the state while
  // rendering makes React render again with the new id, and the comparison keeps that from going
  // on for ever.
  const { edits, values, change } = useEdits<ProductForm>(editsId, storedTexts);
  // It may be made while the form is open.
  if (edits.id !== editsId) setEditsId(edits.id);
  // Gets both the texts on the screen and the stored ones, besides the stored photo and the choice
  // that is not saved yet.
  const photo = useProductPhoto({
    texts: values,
    storedTexts,
    photo: toPlain(pion?.get('productPhoto')),
    choice: values.photo,
    onChoose: (choice) => change({ photo: choice }),
    coverOf: cardId,
  });
  // Has to come after the photo, whose followTexts it is given.
  const typing = useTyping({
    texts: values,
    onChange: (name, text) => change({ [name]: text }),
    onNamed: photo.followTexts,
  });
  /** Whoever is typing already stays where they are. */
  const focusBrand = () => {
    // The timer and the closing slider both call this late, when another field may be in use.
    if (!typing.active) typing.focus(FIELD_NAMES.brand);
  };
  const leaving = useLeaving({ navigation, route, edits, pion });

  useStatusBarStyle('dark-content');
  // Only a new product gets a delay. On the first run the slider focuses the brand when it closes,
  // and a product with an id is mostly there to be read.
  useTimeout(focusBrand, id || isFirstRun ? null : AUTO_FOCUS_DELAY);

  // The folder is that of the record, which may differ from the one in the route. Without a record
  // there is nothing to delete, and the answer is false.
  const remove = async () =>
    pion ? deleteItem({ id: pion.get('id'), cardId: pion.get('card'), type: pion.get('type') }) : false;

  const menu = (
    <BrandPionBurger
      pion={pion}
      texts={values}
      remove={remove}
      deleteFile={(file) => dispatch(requestAction(DELETE_FILE)(file))}
      navigation={navigation}
    />
  );
  // Stands in for the menu while a field is active. Both titles do the same: they close the
  // keyboard, and cancel takes no text back.
  const endTyping = (
    <HeaderButton
      title={t(`pion.placeholders.timeline.header.${typing.hasChanged ? 'done' : 'cancel'}`)}
      onPress={dismissKeyboard}
    />
  );
  // The notice needs an id without a record. A new product has neither, so it goes straight to the
  // fields.
  return (
    <View testID="BrandPionScreen" style={styles.screen}>
      {/* A press on the way out is not to count as leaving the field, which would look for other photos. */}
      <View {...KEEPS_TYPING} style={styles.header}>
        <PionHeader
          left={<Back testID="BrandPionScreen.BackButton" onPress={leaving.goBack} />}
          title={<Tag isHeaderTag tag={card} onPress={leaving.openFolder} />}
          right={typing.active ? endTyping : menu}
        />
      </View>
      <KeyboardAwareScrollView
        overScrollMode="never"
        style={styles.scroller}
        contentContainerStyle={styles.content}
      >
        {id && !pion ? (
          <LoadNotice load={load} hasContent={false} />
        ) : (
          <>
            <DataFields sortedFieldsList={PRODUCT_FIELDS} {...typing.fields} />
            <BrandPionImageInfo {...photo.section} />
          </>
        )}
      </KeyboardAwareScrollView>
      {typing.active === FIELD_NAMES.brand && (
        <BrandChips query={values.brand} onSelect={typing.chooseBrand} />
      )}
      {/* Whoever has begun to type under it goes on where they are. */}
      {isFirstRun && <BrandAndModelSlider onClose={focusBrand} />}
    </View>
  );
}

/**
 * Room under the last field, inside what scrolls.
 */
const FREE_BELOW = 80;

/**
 * The zIndex draws the header over the scroller where they overlap, though the scroller comes
 * later.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden', backgroundColor: Color.WHITE },
  header: { zIndex: 1 },
  scroller: { marginTop: NAV_BAR_NEIGHT },
  content: { paddingTop: Padding.MEDIUM, paddingBottom: FREE_BELOW },
});
