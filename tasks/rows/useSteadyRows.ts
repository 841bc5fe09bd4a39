import { useMemo } from 'react';
import type { Task } from '@/data/records';
import { getTaskRowKey } from '@/data/tasks/rowKey';
import { useBriefState } from '@/ui/hooks/useBriefState';
import { useLatest } from '@/ui/hooks/useLatest';
import { isSecondTap } from '@/ui/layers/doubleTap';
import { findStoredTask } from './storedTask';

type Group = { data: readonly Task[] };

/**
 * The groups, whose rows stay in their places while one after the other is ticked: the next tap is meant for what stands
 * there. `tick` says whether a tap is one of its own, and not the second of a double one.
 */
export function useSteadyRows<Rows extends Group>(groups: readonly Rows[]) {
  const [ticked, setTicked] = useBriefState<{ groups: readonly Rows[]; id: string }>();

  const steady = useMemo(() => {
    const rows = new Map(groups.flatMap(({ data }) => data).map((row) => [getTaskRowKey(row), row]));
    const held = new Set(ticked?.groups.flatMap(({ data }) => data).map(getTaskRowKey));
    if (!ticked || [...rows.keys()].some((key) => !held.has(key))) return groups;
    const now = (row: Task) => {
      const stored = findStoredTask(row.id);
      return rows.get(getTaskRowKey(row)) ?? (stored ? { ...row, ...stored } : []);
    };
    return ticked.groups.map((group) => ({ ...group, data: group.data.flatMap(now) }));
  }, [groups, ticked]);

  const tick = useLatest((id: string) => {
    if (ticked?.id === id && isSecondTap()) return false;
    setTicked({ groups: steady, id });
    return true;
  });
  return { steady, tick };
}
