/*
 * Shows a receipt as a preview of its first page beside the facts known about it. The immutable
 * item is turned into a plain object once, and the preview, the facts and sharing all read from
 * that. Opening goes to the receipt screen and needs at least one page, whereas sharing works on
 * the files. Facts leaves out each line whose value is missing.
 */
import { Image, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { useSelector } from 'react-redux';
import { PionTypes } from '@/core/constants/pions';
import { getLocalizedDateString } from '@/core/dates/dates';
import { isPDFType } from '@/core/files';
import { t } from '@/core/i18n/translate';
import { toPlain } from '@/core/immutable';
import { getCurrentScreenName } from '@/core/navigation/NavigationService';
import { RouteNames } from '@/core/routeNames';
import type { RootState } from '@/core/store/types';
import { getAmountDisplay } from '@/data/pionHelpers';
import { isConvertingPion } from '@/data/pions/selectors';
import type { Pion } from '@/data/records';
import { PionKind, type PionKindProps } from '@/pions/frame/PionKind';
import { SHAREABLE_FILE_TYPES, shareFiles } from '@/ui/device/share';
import { getCategoryIcon } from '@/ui/icons/categoryIcons';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { PagePreview } from '../document/PagePreview';
import { pdfCaption } from '../document/pdfCaption';

const CIRCLE = 72;
const CATEGORY_ICON = 28;
/**
 * The texts grow with the system's letters only up to this factor: at a scale of 2 they are drawn
 * 1.3 times as large.
 */
const LARGEST_TEXT = 1.3;
/** With larger letters the texts above need the line of the pages. */
const LARGE_TEXT = 1.1;

/** All its files. A document has the receipt's title for its name, unless there are several. */
function share({ files, title }: Pion) {
  // Files without a url are skipped. If none is left, nothing is shared.
  const urls = files?.flatMap(({ url }) => url ?? []) ?? [];
  const documents = urls.filter(isPDFType);
  const kind = t('pion.pionHeaderTitles.pdf');
  // Numbers count the documents alone. With a photo first and two documents after it, the
  // documents are still called 1 and 2. A single one falls back to the general word when the
  // receipt has no title.
  const document = (url: string) => ({
    url,
    type: SHAREABLE_FILE_TYPES.PDF,
    name: documents.length > 1 ? `${kind} ${documents.indexOf(url) + 1}` : title || kind,
  });
  if (urls.length) void shareFiles(urls.map((url) => (isPDFType(url) ? document(url) : { url })));
}

/**
 * Vendor, date and amount are tested for truth, so an empty text or an amount of 0 gives no line.
 */
function Facts({ payload = {}, pages }: Pick<Pion<'receipt'>, 'payload' | 'pages'>) {
  const { vendor, purchased_at: date, amount, currency, expenseTypes } = payload;
  const { fontScale } = useWindowDimensions();
  // Missing pages count as 0. The caption shows at a font scale of 1, but at 1.2 its text is
  // empty, which leaves the room to the facts.
  const count = pages?.length ?? 0;
  const line = { numberOfLines: 1, maxFontSizeMultiplier: LARGEST_TEXT };

  // Category icons overlap, with the earlier ones on top: three of them get the zIndex 3, 2 and 1.
  // Each one after the first is pulled left by its negative margin.
  return (
    <View style={styles.facts}>
      <View>
        {vendor ? (
          <Text {...line} testID={`Pions.ReceiptPion.VendorName#${vendor}`} style={styles.vendor}>
            {vendor}
          </Text>
        ) : null}
        {date ? (
          <Text {...line} testID={`Pions.ReceiptPion.PurchaseDate#${date}`} style={styles.fact}>
            {getLocalizedDateString(date, 'D MMMM YYYY')}
          </Text>
        ) : null}
        {amount ? (
          <Text {...line} testID={`Pions.ReceiptPion.Amount#${amount}`} style={styles.fact}>
            {getAmountDisplay(amount, currency)}
          </Text>
        ) : null}
      </View>
      <Text testID={`Pions.ReceiptPion.PagesSize#${count}`} style={styles.pages}>
        {fontScale < LARGE_TEXT ? pdfCaption(count) : ''}
      </Text>
      <View style={styles.categories}>
        {expenseTypes?.map((category, index) => (
          <Image
            key={category}
            aria-hidden
            source={getCategoryIcon(category).round}
            style={[
              styles.category,
              { zIndex: expenseTypes.length - index },
              index > 0 && styles.overlapping,
            ]}
          />
        ))}
      </View>
    </View>
  );
}

/** What was bought, where and for how much. A press opens its pages. */
export function ReceiptPion(props: PionKindProps) {
  const { pion, card, navigate } = props;
  // The plain copy is for reading. Navigation below still passes on the immutable item.
  const receipt = toPlain(pion);
  const { id, payload, files, pages } = receipt;
  // This hook has to stay above the early return, as React needs the same hooks in the same order
  // on each render.
  const isConverting = useSelector((state: RootState) => isConvertingPion(state, pion));
  const [file, page] = [files?.[0], pages?.[0]];
  if (!file) return null;

  // The file stands in as the picture until the first page exists. The size comes from the page
  // alone, so it is undefined until then.
  const picture = page ?? file;

  const open = () => {
    // A press is ignored while the first file is uploading or as long as there are no pages to
    // show.
    if (file.uploading || !page) return;
    navigate?.(RouteNames.RECEIPT, {
      homeId: pion.get('home'),
      cardTitle: card?.get('title'),
      cardId: pion.get('card'),
      pionId: id,
      pion,
      fromSourceScreen: getCurrentScreenName(),
    });
  };

  // The child is a function so that the press handler of the frame reaches the preview.
  return (
    <PionKind {...props} type={PionTypes.RECEIPT} open={open} actions={{ share: () => share(receipt) }}>
      {(press) => (
        <View style={styles.row}>
          <PagePreview
            label={t('pion.pionHeaderTitles.receipt')}
            uri={picture.mediumUrl || picture.smallUrl}
            size={page}
            isPending={Boolean(file.uploading) || isConverting}
            circle={CIRCLE}
            onPress={press}
          />
          <Facts payload={payload} pages={pages} />
        </View>
      )}
    </PionKind>
  );
}

/**
 * The categories are placed absolutely in the lower right corner, so they take no room from the
 * facts and do not shift them.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  facts: { flex: 1, justifyContent: 'space-between', marginLeft: Padding.MEDIUM },
  vendor: { ...FontStyle.TITLE_SMALL, color: Color.BLACK_100 },
  fact: { ...FontStyle.TEXT_NORMAL, color: Color.BLACK_100 },
  pages: { ...FontStyle.TEXT_SMALL, color: Color.BLACK_40 },
  categories: { position: 'absolute', right: 0, bottom: -1, flexDirection: 'row' },
  category: { width: CATEGORY_ICON, height: CATEGORY_ICON },
  overlapping: { marginLeft: -Padding.SMALL },
});
