/*
 * Shows one item read-only, as a title, lines of facts, a text and pictures. The route may name
 * the item by id, bring a copy of it, or both; the copy serves until the store has the item. If a
 * card is given, it is fetched, and the state of that request goes to the page.
 */
import { StyleSheet, Text } from 'react-native';
import { useSelector } from 'react-redux';
import { formattedDateString } from '@/core/dates/dates';
import { t } from '@/core/i18n/translate';
import { toPlain } from '@/core/immutable';
import { openInAppBrowser } from '@/core/links';
import type { RouteParams } from '@/core/navigation/types';
import type { RootState } from '@/core/store/types';
import { card } from '@/data/cards/actions';
import { CardsActionTypes } from '@/data/cards/actionTypes';
import { getPionByIdFromCard } from '@/data/cards/pionSelectors';
import type { ImageFile, Pion } from '@/data/records';
import { CachedImage } from '@/ui/components/CachedImage';
import { useRequest } from '@/ui/hooks/useRequest';
import type { Line } from '@/ui/plainPage/PlainLine';
import { PlainPage } from '@/ui/plainPage/PlainPage';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { pionTitle } from './pionLine';

/**
 * Picked from both routes' params together, so a field needs to exist in only one of them.
 */
type Params = Pick<
  NonNullable<RouteParams['Note'] & RouteParams['Receipt']>,
  'id' | 'pionId' | 'cardId' | 'pion'
>;

/**
 * The order here is the order on the page. Each id is also a key of `facts` and the end of a
 * translation key, so a new one needs all three.
 */
const FACTS = ['brand', 'model', 'added'] as const;

/**
 * Lists and single pictures end up in one list: photos a and b, no pages and a photo c give a, b,
 * c. Missing pictures, and those without an address, are dropped.
 */
const picturesOf = ({ photos, pages, photo }: Pion): ImageFile[] =>
  [photos, pages, photo].flat().flatMap((picture) => (picture?.largeUrl || picture?.url ? [picture] : []));

/**
 * A fact without a value gets no line, and the line that opens the file comes last.
 */
function factsOf({ brand, model, createdAt, file }: Pion): Line[] {
  const facts = { brand, model, added: createdAt && formattedDateString(createdAt) };
  const lines: Line[] = FACTS.filter((id) => facts[id]).map((id) => ({
    id,
    title: t(`plainPage.facts.${id}`),
    value: facts[id],
  }));
  if (!file?.url) return lines;
  return [
    ...lines,
    { id: 'file', title: t('plainPage.openFile'), onPress: () => void openInAppBrowser(file.url) },
  ];
}

/** One item of any kind, to be read: its text, its pictures and what is known of it. */
export function PlainPionPage({ route }: { route: { params?: Params } }) {
  const { id, pionId, cardId, pion: given } = route.params ?? {};
  // The id in the params goes before that of the copy, which is an immutable map here and so is
  // read with `get`.
  const wanted = id ?? pionId ?? given?.get('id');
  const stored = useSelector((state: RootState) => getPionByIdFromCard(state, cardId, wanted));
  // Without a `cardId` no fetch action is made.
  const load = useRequest(CardsActionTypes.CARD, cardId && card.fetch({ id: cardId }));
  const pion = toPlain(stored ?? given);

  // These early returns must stay below the hooks, which React needs to run in the same order at
  // every render.
  if (!wanted) return <PlainPage title={t('tabbar.add')} note={t('plainPage.noAdding')} />;
  if (!pion)
    return <PlainPage title={t('squarePlates.untitled')} load={load} empty={t('plainPage.noItem')} />;
  // A picture of 800 by 600 gets the ratio 1.33. One that lacks a measure, or has a zero, is drawn
  // as a square, which also avoids a division by zero.
  return (
    <PlainPage title={pionTitle(pion)} lines={factsOf(pion)} load={load}>
      {pion.content ? (
        <Text selectable style={styles.text}>
          {pion.content}
        </Text>
      ) : null}
      {picturesOf(pion).map(({ id: key, largeUrl, url, caption, width, height }) => (
        <CachedImage
          key={key}
          source={largeUrl || url}
          alt={caption || pionTitle(pion)}
          contentFit="contain"
          style={[styles.picture, { aspectRatio: width && height ? width / height : 1 }]}
        />
      ))}
    </PlainPage>
  );
}

const styles = StyleSheet.create({
  text: { ...FontStyle.TEXT_BIG, color: Color.BLACK_100, marginBottom: Padding.MEDIUM },
  picture: { width: '100%', borderRadius: 10, marginBottom: Padding.MEDIUM },
});
