import { useEffect, useMemo, useState } from 'react';
import { useLatest } from '@/ui/hooks/useLatest';
import { PageScroll } from './PageScroll';

/** The scroll state of each page, in the order of the keys. A page keeps its own when the tabs around it change. */
export function usePages(keys: string[], onScroll?: (offset: number, index: number) => void) {
  const [known] = useState(() => new Map<string, PageScroll>());
  const report = useLatest((key: string, offset: number) => onScroll?.(offset, keys.indexOf(key)));

  useEffect(() => {
    for (const key of known.keys()) if (!keys.includes(key)) known.delete(key);
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: the keys count by their content
  return useMemo(
    () =>
      keys.map((key) => {
        const page = known.get(key) ?? new PageScroll((offset) => report(key, offset));
        known.set(key, page);
        return page;
      }),
    [JSON.stringify(keys)],
  );
}
