import { useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import CanvasPage from './CanvasPage';
import type { JobQueue, Order } from './JobQueue';

/** The phone has no canvas, so the work is done in a web view that nobody sees. */
export function HiddenView({ jobs }: { jobs: JobQueue }) {
  const [{ viewKey, job }, setOrder] = useState<Order>({ viewKey: 0 });
  // Before the effects of the screen and its parts, which may call at once.
  useLayoutEffect(() => jobs.connect(setOrder), [jobs]);

  return (
    <View aria-hidden style={styles.hidden}>
      <CanvasPage
        key={viewKey}
        job={job}
        onAnswer={jobs.answer}
        dom={{ onRenderProcessGone: jobs.breakDown }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  // Not `display: 'none'`, under which the web view would not be made at all.
  hidden: { position: 'absolute', width: 1, height: 1, opacity: 0, pointerEvents: 'none' },
});
