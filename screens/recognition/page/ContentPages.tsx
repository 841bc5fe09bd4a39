import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useCurrentPage } from '@/cards/header/useCurrentPage';
import { useLatest } from '@/ui/hooks/useLatest';
import { useFrame } from '@/ui/layers/useFrame';
import { PagedCarousel } from '@/ui/lists/PagedCarousel';
import { ContentThumbnail, type ContentThumbnailProps, type PageRecord } from './ContentThumbnail';

type Props = Omit<ContentThumbnailProps, 'image' | 'toggleScrollEnabled'> & {
  pages: readonly PageRecord[];
  onPageChange: (index: number) => void;
};

/** The pages of a receipt or a type plate, over the whole screen and one in sight at a time. */
export function ContentPages({ pages, onPageChange, onOCRBoxPress, ...page }: Props) {
  const { width } = useFrame();
  const [canSwipe, setCanSwipe] = useState(true);
  // A page has hundreds of words, and is not drawn again for each that is tapped.
  const takeWord = useLatest(onOCRBoxPress);
  // A picture that was just taken has no id.
  const keyOf = ({ id, path }: PageRecord, index: number) => id ?? path ?? String(index);
  const { carousel, currentPage, turnTo } = useCurrentPage(pages.map(keyOf));
  const tellPage = useLatest(onPageChange);
  useEffect(() => tellPage(currentPage), [tellPage, currentPage]);
  return (
    <PagedCarousel
      ref={carousel}
      data={pages}
      keyExtractor={keyOf}
      renderItem={({ item }) => (
        <ContentThumbnail {...page} image={item} onOCRBoxPress={takeWord} toggleScrollEnabled={setCanSwipe} />
      )}
      width={width}
      scrollEnabled={canSwipe}
      onPageChange={turnTo}
      style={styles.pages}
    />
  );
}

const styles = StyleSheet.create({ pages: { flex: 1 } });
