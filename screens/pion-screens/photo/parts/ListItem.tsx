/*
 * Draws one page of the carousel: the picture, a veil while editing, the progress of an upload,
 * and the caption fields over a gradient. Taps and zooming go to the callbacks of the parent, and
 * the two caption callbacks pass through to `PhotoFields` untouched.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { type ComponentProps, memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { UploadingIndicator } from '@/capture/camera/UploadingIndicator';
import type { ImageFile } from '@/data/records';
import { PicturePage } from '@/ui/media/PicturePage';
import { Color } from '@/ui/tokens';
import { PhotoFields } from '../PhotoFields';

/**
 * Heights of the gradient behind the texts. The stored texts decide between them, so typing alone
 * does not change it.
 */
const SHADING = { withText: 160, empty: 120 };

type Props = Pick<ComponentProps<typeof PhotoFields>, 'onCaptionUpdate' | 'onCaptionContentChange'> & {
  photo: ImageFile;
  label: string;
  width: number;
  height: number;
  fullScreen: boolean;
  isPortrait: boolean;
  editing: boolean;
  hasCaptions: boolean;
  toggleFullscreenMode: () => void;
  handleMove: (scale: number) => void;
};

/** One photo over the whole screen, with its caption. */
export const ListItem = memo(function ListItem({
  photo,
  label,
  width,
  height,
  fullScreen,
  isPortrait,
  editing,
  hasCaptions,
  toggleFullscreenMode,
  handleMove,
  ...fields
}: Props) {
  const { id, caption, description, upload, requestId } = photo;
  // When this turns false, as by going full screen or turning the phone sideways, `PhotoFields`
  // unmounts and thereby saves what was typed.
  const hasFields = isPortrait && !fullScreen && !upload && hasCaptions;

  // The veil comes before the gradient and the fields, so it darkens the picture but not the
  // texts.
  return (
    <PicturePage
      photo={photo}
      width={width}
      height={height}
      label={label}
      onTap={toggleFullscreenMode}
      onMove={handleMove}
    >
      {editing && <View style={styles.dark} />}
      {upload && <UploadingIndicator key={requestId} requestId={requestId} />}
      {hasFields && (
        <>
          <LinearGradient
            colors={[Color.TRANSPARENT_BLACK, Color.BLACK(100)]}
            style={[styles.shading, { height: caption || description ? SHADING.withText : SHADING.empty }]}
          />
          <PhotoFields
            {...fields}
            refId={id}
            name={`photos.${id}`}
            caption={caption}
            description={description}
            editing={editing}
          />
        </>
      )}
    </PicturePage>
  );
});

const styles = StyleSheet.create({
  dark: { ...StyleSheet.absoluteFill, backgroundColor: Color.VEIL, pointerEvents: 'none' },
  shading: { position: 'absolute', left: 0, right: 0, bottom: 0, pointerEvents: 'none' },
});
