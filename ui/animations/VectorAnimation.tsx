import { useEffect, useEffectEvent, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import Svg from 'react-native-svg';
import { type AnimationSource, FRAMES_PER_SECOND } from './animation';

type Playing = {
  from: number;
  to: number;
  duration: number;
  loop: boolean;
  still: boolean;
  onFinish?: () => void;
};

function usePlayhead({ from, to, duration, loop, still, onFinish }: Playing) {
  const [share, setShare] = useState(0);
  const finish = useEffectEvent(() => onFinish?.());

  useEffect(() => {
    if (still) return;
    const started = performance.now();
    const step = () => {
      const played = (performance.now() - started) / duration;
      setShare(loop ? played % 1 : Math.min(played, 1));
      if (loop || played < 1) frame = requestAnimationFrame(step);
      else finish();
    };
    let frame = requestAnimationFrame(step);
    return () => cancelAnimationFrame(frame);
  }, [duration, loop, still]);

  return from + (to - from) * share;
}

type Props = {
  source: AnimationSource;
  /** Shows this one moment, from 0 to 1, instead of playing. */
  progress?: number;
  /** The first and the last frame to play; otherwise all. */
  frames?: readonly [number, number];
  speed?: number;
  loop?: boolean;
  onFinish?: () => void;
  /** Gives the size. The drawing covers the box. */
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** Plays one of `animations/` from the moment it is shown. To play again, give it a new `key`. */
export function VectorAnimation({
  source,
  progress,
  frames: [first, last] = [0, source.frames],
  speed = 1,
  loop = false,
  onFinish,
  style,
  testID,
}: Props) {
  const playhead = usePlayhead({
    from: first / source.frames,
    to: last / source.frames,
    duration: ((last - first) / FRAMES_PER_SECOND / speed) * 1000,
    loop,
    still: progress !== undefined,
    onFinish,
  });

  return (
    <View aria-hidden testID={testID} style={[{ pointerEvents: 'none' }, style]}>
      <Svg width="100%" height="100%" viewBox="0 0 100 100" preserveAspectRatio="xMidYMid slice">
        {source.draw(progress ?? playhead)}
      </Svg>
    </View>
  );
}
