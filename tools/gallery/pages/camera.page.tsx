/*
 * Tries the camera component live. The switches in `on` set its props and decide which buttons are
 * offered, and those buttons call the camera through its ref by way of `useFileResult`. Status and
 * codes come back through callbacks into state.
 */
import { useRef, useState } from 'react';
import { StyleSheet, Switch, Text, View } from 'react-native';
import { Camera, type CameraHandle, type CameraStatus } from '@/platform/pictures/camera';
import { SelectorButton } from '@/ui/buttons/SelectorButton';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { Page, Section } from '../Page';
import { useFileResult } from '../useFileResult';

export const title = 'Camera';

/**
 * The names are labels, keys and fields of `on` at once, so one added here needs a starting value
 * there.
 */
const SETTINGS = ['Open', 'Video', 'Codes', 'Torch'] as const;
const MAX_DURATION = 5000;

export default function CameraPage() {
  // Empty while `Open` is off, because the camera is then unmounted. Hence the `?.` in the calls,
  // which then give undefined.
  const camera = useRef<CameraHandle>(null);
  const [on, setOn] = useState({ Open: true, Video: false, Codes: false, Torch: false });
  // Keeps its last value after the camera is gone, so the heading looks at `on.Open` first and
  // writes `closed` itself.
  const [status, setStatus] = useState<CameraStatus>();
  // Outlives the `Codes` switch: the last code is shown again when it is turned back on.
  const [code, setCode] = useState('');
  const { button, result } = useFileResult();

  // `Video` changes the mode of the mounted camera and swaps the two picture buttons for `Record`
  // and `Stop`.
  return (
    <Page>
      {on.Open && (
        <Camera
          ref={camera}
          mode={on.Video ? 'video' : 'photo'}
          light={on.Torch ? 'torch' : 'off'}
          onCode={on.Codes ? setCode : undefined}
          onStatus={setStatus}
          style={styles.camera}
        />
      )}
      <Section title={`Status: ${on.Open ? status : 'closed'}`} row>
        {SETTINGS.map((name) => (
          <View key={name} style={styles.setting}>
            <Switch
              aria-label={name}
              value={on[name]}
              onValueChange={(value) => setOn({ ...on, [name]: value })}
            />
            <Text style={FontStyle.TEXT_NORMAL}>{name}</Text>
          </View>
        ))}
        {!on.Video && button('Take picture', () => camera.current?.takePicture({ qualityPercent: 50 }))}
        {!on.Video && button('Take preview', () => camera.current?.takePreview())}
        {on.Video && button('Record', () => camera.current?.record({ maxDuration: MAX_DURATION }))}
        {on.Video && <SelectorButton title="Stop" onPress={() => camera.current?.stopRecording()} />}
        {on.Codes && <Text style={FontStyle.TEXT_NORMAL}>Code: {code}</Text>}
      </Section>
      {result}
    </Page>
  );
}

const styles = StyleSheet.create({
  camera: { height: 280, backgroundColor: Color.BLACK() },
  setting: { alignItems: 'center', gap: Padding.TINY },
});
