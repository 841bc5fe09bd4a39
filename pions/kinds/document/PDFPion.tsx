/*
 * Shows a document with its thumbnail, name and page count, and offers renaming, sharing and
 * conversion to a receipt. Two states steer it: `isUploading` blocks opening and removes sharing
 * and conversion, and both this and `isConverting` mark the thumbnail as pending. Renaming goes
 * through `savePion`, conversion is dispatched to the store, and each is told the inbox tab when
 * the item is shown among the activity.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { callEditDocumentNameAlert } from '@/core/alerts/prompt';
import { PionTypes } from '@/core/constants/pions';
import { formattedDateString } from '@/core/dates/dates';
import { t } from '@/core/i18n/translate';
import { toPlain } from '@/core/immutable';
import { getCurrentScreenName } from '@/core/navigation/NavigationService';
import { RouteNames } from '@/core/routeNames';
import { dispatch } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { TABS } from '@/data/cards/actionTypes';
import { convertPion } from '@/data/pions/actions';
import { isConvertingPion } from '@/data/pions/selectors';
import { PionKind, type PionKindProps } from '@/pions/frame/PionKind';
import { savePion, useTyped } from '@/pions/frame/savePion';
import { SHAREABLE_FILE_TYPES, shareFile } from '@/ui/device/share';
import { Color, FontStyle, Padding, Typography } from '@/ui/tokens';
import { pdfCaption } from './pdfCaption';
import { ThumbnailPDFButton } from './ThumbnailPDFButton';

type FilePayload = { thumbnails?: { width?: number; height?: number }[]; scanned?: boolean };

/** A scanned or picked document. Without its file, which a failed upload leaves behind, there is nothing to show. */
export function PDFPion(props: PionKindProps) {
  const { card, navigate, fromActivity } = props;
  // Lays a name that was just typed over the stored one, so the line on screen, the dialog, the
  // shared file and the receipt agree while it is being saved.
  const pion = useTyped(props.pion, 'documentName');
  const { id, title, documentName, createdAt, file, payload } = toPlain(pion);
  // The selector has to run before the return below, as a file may arrive or vanish between
  // renders.
  const isConverting = useSelector((state: RootState) => isConvertingPion(state, pion));
  if (!file) return null;

  // The payload of the file, not that of the item: `payload` above holds `conversionCancelledAt`,
  // this one what is known of the pages.
  const { thumbnails, scanned }: FilePayload = file.payload ?? {};
  const isUploading = Boolean(file.uploading);
  const activityTab = fromActivity ? TABS.INBOX : undefined;

  const open = () => {
    // The frame gets `open` during an upload too, so the check has to be here.
    if (isUploading) return;
    navigate?.(RouteNames.PDF, {
      cardId: pion.get('card'),
      title: card?.get('title'),
      id,
      subtitle: title,
      page: 1,
      pionType: pion.get('type'),
      pion,
      fromSourceScreen: getCurrentScreenName(),
    });
  };

  const saveName = (name: string) => {
    // An empty name is dropped without a word, and the old one stays.
    if (name) void savePion(pion, { documentName: name }, activityTab);
  };
  const rename = () => callEditDocumentNameAlert({ inputFieldValue: documentName, onSubmit: saveName });

  // A document without a name is shared under the general title for documents. Without a url
  // nothing happens.
  const share = () => {
    const name = documentName || t('pion.pionHeaderTitles.pdf');
    if (file.url) void shareFile(file.url, SHAREABLE_FILE_TYPES.PDF, { name });
  };

  const convert = () => {
    // So the server refuses it if it arrives after its own cancelling.
    const known = payload?.conversionCancelledAt ?? null;
    // The same moment goes out twice, as the value and as the list of known ones: 'noon' gives
    // 'noon' and ['noon']. If no conversion was ever cancelled, they are null and [null].
    const edit = {
      // Where a receipt shows what was written about it.
      payload: { conversionCancelledAt: known, description: documentName },
      knownTexts: { conversionCancelledAt: [known] },
    };
    dispatch(convertPion.fetch({ id, type: PionTypes.RECEIPT, ...edit }, activityTab));
  };

  // A scan is called by its date even if it has a name; other documents show the name, or nothing.
  const firstLine = scanned ? `${t('pion.pdf.scanned')} ${formattedDateString(createdAt)}` : documentName;
  const bookmarks = file.annotations?.length ?? 0;

  // Spreading `false` adds no keys, so during an upload the menu is left with `documentName`
  // alone. The texts turn blank where they would not hold yet: the name while converting, the page
  // count while uploading. `size` is that of the first page's thumbnail, undefined if the file
  // lists none.
  return (
    <PionKind
      {...props}
      type={PionTypes.PDF}
      open={open}
      isUploading={isUploading}
      // Until the file has arrived there is nothing to share or to convert.
      actions={{ documentName: rename, ...(!isUploading && { share, convert }) }}
    >
      {(press) => (
        <View style={styles.row}>
          <ThumbnailPDFButton
            pion={pion}
            size={thumbnails?.[0]}
            isFilePending={isUploading || isConverting}
            onPress={press}
          />
          <View style={styles.texts}>
            <Text numberOfLines={3} style={styles.name}>
              {isConverting ? '' : firstLine}
            </Text>
            {bookmarks > 0 && <Text style={styles.fact}>{t('pion.pdf.toc', { count: bookmarks })}</Text>}
            <Text style={styles.fact}>{isUploading ? '' : pdfCaption(file.pages)}</Text>
          </View>
        </View>
      )}
    </PionKind>
  );
}

/**
 * `texts` may shrink, so a long name wraps beside the thumbnail instead of running out of the row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  texts: { flexShrink: 1, justifyContent: 'space-between', marginLeft: Padding.MEDIUM },
  name: { ...FontStyle.TEXT_NORMAL, color: Color.BLACK_100 },
  fact: { ...Typography.PION_LINK_TEXT, color: Color.BLACK_70 },
});
