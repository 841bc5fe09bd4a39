/*
 * Tries two paged carousels and a folding box inside a `Hideable`. The first carousel has a fixed
 * height and is steered from outside: by its ref, by a lock on scrolling and by removing pages. It
 * reports its page, which the heading and the dots follow. The second holds texts of unequal
 * length within the folding box, so that a change of height can be watched while it is folded or
 * grows.
 */
import { useRef, useState } from 'react';
import { StyleSheet, Text, TextInput, View } from 'react-native';
import { SelectorButton } from '@/ui/buttons/SelectorButton';
import { usePageWidth } from '@/ui/layers/useFrame';
import { Collapsible } from '@/ui/lists/Collapsible';
import { type CarouselHandle, PagedCarousel } from '@/ui/lists/PagedCarousel';
import { Indicators } from '@/ui/sections/Indicators';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { colourOf, Hideable, idOf, makeThings } from '../listExamples';
import { Page, Section } from '../Page';

export const title = 'Carousel and folding box';

/**
 * Pages count from 0, so this is the third picture, and the heading adds 1. The carousel and the
 * `page` state both begin from it, which makes the dots agree before any scroll.
 */
const FIRST_PAGE = 2;
/**
 * The space at the end parts the sentences when the text is repeated.
 */
const SENTENCE = 'Keep the receipt in the folder of the thing you bought. ';

export default function Carousel() {
  const carousel = useRef<CarouselHandle>(null);
  // Passed as a function, so the twelve things are made once and not at each draw.
  const [things, setThings] = useState(() => makeThings(12));
  const [page, setPage] = useState(FIRST_PAGE);
  // Sets `scrollEnabled` and nothing else; the button to the last page does not look at it.
  const [held, setHeld] = useState(false);
  const [collapsed, setCollapsed] = useState(false);
  // How many sentences the middle page holds: 2, then 4, then 6. The data starts as 1, 2, 2, where
  // values repeat, so the keys are taken from the index.
  const [length, setLength] = useState(2);
  // `Section` pads its content by `MEDIUM` on both sides and the folding box has the same margin,
  // so one width fits both carousels. A change to either spacing has to be made here too.
  const width = usePageWidth() - 2 * Padding.MEDIUM;

  // Sets the page itself as well, so heading and dots do not depend on a report from the carousel.
  // Twelve things give index 11.
  const goToLast = () => {
    carousel.current?.scrollToPage(things.length - 1);
    setPage(things.length - 1);
  };

  return (
    <Hideable
      buttons={
        <>
          <SelectorButton title="Hold" active={held} onPress={() => setHeld(!held)} />
          <SelectorButton title="To the last" onPress={goToLast} />
          <SelectorButton title="Remove the last" onPress={() => setThings(things.slice(0, -1))} />
        </>
      }
    >
      <Page>
        <Section title={`Of a given height, on ${page + 1}`}>
          <PagedCarousel
            ref={carousel}
            testID="carousel"
            data={things}
            keyExtractor={idOf}
            width={width}
            initialPage={FIRST_PAGE}
            onPageChange={setPage}
            scrollEnabled={!held}
            style={styles.carousel}
            renderItem={({ item }) => (
              <View style={[styles.page, { backgroundColor: colourOf(item.number) }]}>
                <Text style={FontStyle.TITLE_HUGE}>Picture {item.id}</Text>
                <TextInput aria-label={`Caption ${item.id}`} placeholder="Caption" style={styles.caption} />
              </View>
            )}
          />
          <Indicators inverted pages={things.length} currentPage={page} style={styles.dots} />
        </Section>
        <Section title="As high as its pages, in a folding box" row>
          <SelectorButton title={collapsed ? 'Unfold' : 'Fold'} onPress={() => setCollapsed(!collapsed)} />
          <SelectorButton title="More text" onPress={() => setLength(length + 2)} />
        </Section>
        <Collapsible collapsed={collapsed} style={styles.message}>
          <PagedCarousel
            data={[1, length, 2]}
            keyExtractor={(_, index) => `${index}`}
            width={width}
            drawAhead={Number.POSITIVE_INFINITY}
            renderItem={({ item }) => <Text style={styles.text}>{SENTENCE.repeat(item)}</Text>}
          />
        </Collapsible>
        <Text style={styles.text}>Below the box</Text>
      </Page>
    </Hideable>
  );
}

/**
 * The height of 240 goes to the first carousel alone; the second is given none.
 */
const styles = StyleSheet.create({
  carousel: { height: 240 },
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: Padding.MEDIUM },
  caption: { ...FontStyle.TEXT_NORMAL, padding: Padding.SMALL, backgroundColor: Color.WHITE },
  dots: { alignSelf: 'center' },
  message: { margin: Padding.MEDIUM, borderRadius: 12, backgroundColor: Color.VORLA_BRIGHT_SAND },
  text: {
    ...FontStyle.TEXT_NORMAL,
    paddingVertical: Padding.MEDIUM,
    paddingHorizontal: Padding.BIG,
    textAlign: 'center',
  },
});
