import { useEffect, useRef, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { colorFilter } from '@/platform/paper/colors';
import { isSameOutline, type Outline } from '@/platform/paper/outline';
import { usePaper } from '@/platform/paper/usePaper';
import { Camera, type CameraHandle, type CameraStatus } from '@/platform/pictures/camera';
import type { LocalImage } from '@/platform/pictures/localFile';
import { Color } from '@/ui/tokens';
import { Page, Section } from '../Page';
import { useFileResult } from '../useFileResult';

export const title = 'Paper';

const PRESETS = Object.entries({
  'B & W': { saturation: 0, contrast: 1.4, brightness: 1 },
  Greyscale: { saturation: 0, contrast: 1, brightness: 1 },
  Graphics: { saturation: 1, contrast: 1.5, brightness: 1 },
  Natural: { saturation: 1, contrast: 1, brightness: 1 },
});
const BROKEN = { uri: 'data:image/jpeg;base64,AAAA', name: 'a.jpg', mime: 'image/jpeg', width: 1, height: 1 };
const PAUSE_BETWEEN_LOOKS = 250;

export default function PaperPage() {
  const paper = usePaper();
  const camera = useRef<CameraHandle>(null);
  const [status, setStatus] = useState<CameraStatus>();
  const [seen, setSeen] = useState<{ outline: Outline | null; isStill: boolean }>();
  const [page, setPage] = useState<LocalImage>();
  const { button, result } = useFileResult();

  useEffect(() => {
    if (status !== 'live') return;
    async function look() {
      const preview = await camera.current?.takePreview();
      const outline = preview ? await paper.findOutline(preview) : null;
      setSeen({ outline, isStill: isSameOutline(seen?.outline ?? null, outline) });
    }
    const timer = setTimeout(
      () => look().catch(() => setSeen({ outline: null, isStill: false })),
      PAUSE_BETWEEN_LOOKS,
    );
    return () => clearTimeout(timer);
  }, [paper, status, seen]);

  async function scan() {
    const picture = await camera.current?.takePicture({ qualityPercent: 90 });
    if (!picture) return null;
    const straight = await paper.straighten(picture);
    setPage(straight);
    return straight;
  }

  const outline = seen?.outline ? (seen.isStill ? 'steady' : 'moving') : 'none';
  return (
    <Page>
      {paper.hiddenView}
      <Camera ref={camera} onStatus={setStatus} style={styles.camera} />
      <Section title={seen ? `Outline: ${outline}` : `Camera: ${status}`} row>
        {button('Scan', scan)}
        {button('Broken file', () => paper.straighten(BROKEN))}
      </Section>
      {page && (
        <Section title="Shown through a filter; press to save" row>
          {PRESETS.map(([name, colors]) => (
            <View key={name}>
              <View style={{ filter: colorFilter(colors) }}>
                <Image source={{ uri: page.uri }} resizeMode="contain" style={styles.sample} />
              </View>
              {button(name, () => paper.applyColors(page, colors))}
            </View>
          ))}
        </Section>
      )}
      {result}
    </Page>
  );
}

const styles = StyleSheet.create({
  camera: { height: 220, backgroundColor: Color.BLACK() },
  sample: { width: 140, height: 140 },
});
