import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { FullScreenCamera } from '@/capture/camera/FullScreenCamera';
import { SelectorBar } from '@/capture/camera/SelectorBar';
import { ThumbnailButton } from '@/capture/camera/ThumbnailButton';
import { captureService, Options } from '@/capture/upload/captureService';
import type { CapturedImage } from '@/capture/upload/types';
import { t } from '@/core/i18n/translate';
import { SelectorButton } from '@/ui/buttons/SelectorButton';
import { FontStyle, THUMBNAIL_SIZE } from '@/ui/tokens';
import { Page, Section } from '../Page';

export const title = 'Taking photos';

const MODES = ['One photo', 'Series', 'Busy afterwards'] as const;
const PICTURES = {
  camera: require('@/src/images/selectorBar/active/camera_button.png'),
  images: require('@/src/images/selectorBar/active/images_button.png'),
  files: require('@/src/images/selectorBar/active/files_button.png'),
};
const THUMBNAIL = { pionId: 'album', cardId: 'folder', width: THUMBNAIL_SIZE, height: THUMBNAIL_SIZE };

export default function PhotosPage() {
  const [mode, setMode] = useState<(typeof MODES)[number]>();
  const [photos, setPhotos] = useState<CapturedImage[]>();
  const [isBusy, setBusy] = useState(false);
  const [isBarOpen, setBarOpen] = useState(false);

  const close = (images?: CapturedImage[]) => {
    const staysOpen = mode === 'Busy afterwards' && Boolean(images);
    setPhotos(images);
    setBusy(staysOpen);
    if (!staysOpen) setMode(undefined);
  };
  const selector = (name: keyof typeof PICTURES, onPress: () => void) => ({
    title: t(`pion.selector.${name}`),
    imageSource: PICTURES[name],
    width: 48,
    height: 48,
    onPress,
  });
  const selectors = [
    selector('camera', () => setMode('Series')),
    selector('images', () => captureService.captureWithOptions(Options.CAMERA_ROLL).then(setPhotos)),
    selector('files', () => captureService.captureWithOptions(Options.FILES).then(setPhotos)),
  ];

  return (
    <Page>
      <Section title="Camera" row>
        {MODES.map((name) => (
          <SelectorButton key={name} title={name} onPress={() => setMode(name)} />
        ))}
        <SelectorButton title="Menu" onPress={() => captureService.capture().then(setPhotos)} />
        <SelectorButton title="Bar" active={isBarOpen} onPress={() => setBarOpen(!isBarOpen)} />
      </Section>
      <Section title="Album">
        <Text testID="result" style={FontStyle.TEXT_NORMAL}>
          {photos?.map(({ mime }) => mime).join(' ') || 'Nothing'}
        </Text>
        <View style={styles.grid}>
          <ThumbnailButton {...THUMBNAIL} loading index={0} photoId="uploading" onPress={() => {}} />
          {photos?.map(({ path, name }, index) => (
            <ThumbnailButton
              key={path}
              {...THUMBNAIL}
              index={index + 1}
              photoId={path}
              uri={path}
              caption={name}
              onPress={() => {}}
            />
          ))}
        </View>
      </Section>
      <SelectorBar
        hideOnItemPress
        selectors={selectors}
        isVisible={isBarOpen}
        inactivityTimer={10}
        onAutoClose={() => setBarOpen(false)}
      />
      <FullScreenCamera
        returnImagesOnly
        visible={Boolean(mode)}
        multicapture={mode === 'Series'}
        showSpinner={isBusy}
        close={close}
      />
    </Page>
  );
}

const styles = StyleSheet.create({ grid: { flexDirection: 'row', flexWrap: 'wrap' } });
