import { type ReactNode, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { usePageWidth } from '@/ui/layers/useFrame';
import { type CarouselHandle, PagedCarousel } from '@/ui/lists/PagedCarousel';
import { TabBar } from '@/ui/tabs/TabBar';
import type { TabTitle } from '@/ui/tabs/types';

/** So many tabs on either side of the one in view keep their lists, and with them their places. */
const KEPT_TABS = 10;

type Props<Tag> = {
  tabs: readonly TabTitle<Tag>[];
  /** `distance` counts tabs from the one in view. */
  renderPage: (tab: TabTitle<Tag>, distance: number) => ReactNode;
  /** A swipe gives no id. */
  onTabChange: (index: number, id?: string) => void;
};

/** A bar of titles above pages that lie side by side. */
export function TabBarList<Tag>({ tabs, renderPage, onTabChange }: Props<Tag>) {
  const width = usePageWidth();
  const pages = useRef<CarouselHandle>(null);
  const [index, setIndex] = useState(0);
  // Another home may have fewer tabs.
  const current = Math.min(index, tabs.length - 1);

  const show = (next: number, id?: string) => {
    setIndex(next);
    onTabChange(next, id);
  };
  const press = (next: number, id: string) => {
    if (next === current) return;
    pages.current?.scrollToPage(next, false);
    show(next, id);
  };

  return (
    <View style={styles.fill}>
      <TabBar tabs={tabs} currentTabIndex={current} onTabPress={press} />
      <PagedCarousel
        ref={pages}
        data={tabs}
        keyExtractor={({ key }) => key}
        renderItem={({ item, index }) => (
          <View style={StyleSheet.absoluteFill}>{renderPage(item, Math.abs(index - current))}</View>
        )}
        width={width}
        onPageChange={show}
        drawAhead={KEPT_TABS}
        controls={false}
        style={styles.fill}
      />
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
