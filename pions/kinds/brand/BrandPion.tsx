/*
 * Shows a product with its photo, brand, model and details, and gives the frame what its menu
 * does: search, copy, share and delete. The texts for these are derived from the plain record on
 * each render. Deleting takes a detour if there is a photo: the frame hands its delete sequence to
 * `deleteWithPhoto`, which starts it, waits for the answer and then asks for the photo's deletion.
 */
import { StyleSheet, Text, View } from 'react-native';
import { requestAction } from '@/core/actions/toolkit';
import { PionTypes } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import { toPlain } from '@/core/immutable';
import { createGoogleSearchQuery, openLinkInBrowser } from '@/core/links';
import { getCurrentScreenName } from '@/core/navigation/NavigationService';
import { answerTo } from '@/core/request/outcome';
import { RouteNames } from '@/core/routeNames';
import { dispatch } from '@/core/store/storeRef';
import { DELETE_FILE } from '@/data/general/actions';
import { PionsActionTypes, STATUS } from '@/data/pions/actionTypes';
import { copyToClipboard } from '@/pions/frame/copyToClipboard';
import { PionKind, type PionKindProps } from '@/pions/frame/PionKind';
import { DOT_SYMBOL } from '@/pions/frame/pionTexts';
import { ProgressCircle } from '@/ui/components/ProgressCircle';
import { shareText } from '@/ui/device/share';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { ProductPicture } from './ProductPicture';

const SPINNER = 36;
/** Chosen by the system's mail and message apps as a subject, never shown here. */
const SHARE_TITLE = 'B&M pion';

/** The photo goes only once the server has let go of the product: a delete that fails must not cost it its photo. */
async function deleteWithPhoto(pionId: string, photoId: string, sequence: () => Promise<void>) {
  // The photo's deletion stands after the `await`, so a rejected answer jumps over it into the
  // `catch`. The error ends there, and the promise given back to the frame resolves in both cases.
  try {
    await answerTo({ id: pionId }, PionsActionTypes.DELETE_PION, () => void sequence());
    dispatch(requestAction(DELETE_FILE)({ id: photoId }));
  } catch {
    // The list shows the product again.
  }
}

/** A product of the home: its brand and model, and what else is known of it. */
export function BrandPion(props: PionKindProps) {
  const { pion, card, navigate } = props;
  const { id, brand, model, productInfo, serial, productPhoto } = toPlain(pion);
  // One of the two is enough; an empty string counts as missing. Product info or a serial alone do
  // not make it known.
  const isKnown = Boolean(brand || model);
  // The line break stays even where a part is missing: 'Bosch' without a model gives 'Bosch\n',
  // and neither gives '\n'.
  const twoLines = `${brand ?? ''}\n${model ?? ''}`;
  // Missing and empty parts are filtered out, so no dot is left dangling: 'White' and '12' give
  // 'White • Serial: 12', and '12' alone gives 'Serial: 12'.
  const details = [productInfo, serial && `${t('pion.brand.serial')}: ${serial}`].filter(Boolean);

  // The item's own `card` field steps in for the id where no folder was passed; the title is then
  // left undefined.
  const open = () =>
    navigate?.(RouteNames.BRAND, {
      cardId: card?.get('id') ?? pion.get('card'),
      title: card?.get('title'),
      subtitle: brand,
      id,
      pion,
      fromSourceScreen: getCurrentScreenName(),
    });

  // Does nothing for an unknown product, whose query would be a single blank.
  const search = () => {
    if (isKnown) void openLinkInBrowser(createGoogleSearchQuery(`${brand ?? ''} ${model ?? ''}`));
  };
  const share = () => {
    if (isKnown) void shareText(SHARE_TITLE, twoLines);
  };

  // `aroundDelete` is set only for a photo with an id; otherwise the frame gets no detour. The
  // photo's place is kept while there is a `smallUrl` or the upload is pending. The spinner shows
  // just in the second case without the first, because `ProductPicture` puts `wait` before the
  // picture. The frame's `press` is passed on to the photo, so a press on it acts like one on the
  // item.
  return (
    <PionKind
      {...props}
      type={PionTypes.BRAND}
      open={open}
      pressFields={{ brand, model }}
      actions={{ webSearch: search, copyText: () => void copyToClipboard(twoLines), share }}
      aroundDelete={
        productPhoto?.id ? (sequence) => deleteWithPhoto(id, productPhoto.id, sequence) : undefined
      }
    >
      {(press) => (
        <View style={styles.row}>
          {(productPhoto?.smallUrl || productPhoto?.status === STATUS.PENDING) && (
            <View style={styles.picture}>
              <ProductPicture
                label={t('pion.brand.photo')}
                uri={productPhoto.smallUrl}
                wait={
                  !productPhoto.smallUrl && (
                    <ProgressCircle indeterminate width={SPINNER} height={SPINNER} color={Color.BLACK_50} />
                  )
                }
                onPress={press}
              />
            </View>
          )}
          <View style={styles.texts}>
            {brand ? (
              <Text testID={`Pions.BrandPion.BrandName#${brand}`} style={styles.brand}>
                {brand}
              </Text>
            ) : null}
            {model ? (
              <Text testID={`Pions.BrandPion.BrandModel#${model}`} style={styles.model}>
                {model}
              </Text>
            ) : null}
            {details.length > 0 && (
              <Text numberOfLines={2} style={styles.details}>
                {details.join(` ${DOT_SYMBOL} `)}
              </Text>
            )}
          </View>
        </View>
      )}
    </PionKind>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  picture: { marginRight: Padding.MEDIUM },
  texts: { flex: 1, justifyContent: 'center' },
  brand: { ...FontStyle.TITLE_SMALL, color: Color.BLACK_100 },
  model: { ...FontStyle.TITLE_SMALL, color: Color.BLACK_50 },
  details: { ...FontStyle.TEXT_SMALL, marginTop: Padding.SMALL, color: Color.DARK_GREY },
});
