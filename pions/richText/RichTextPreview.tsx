/*
 * Draws a note's row by setting a check box or a bullet before the shared text view, and giving
 * that view preview styles. The check box is only a picture of the state, which the wrapper around
 * it puts into words. RichCheckBox takes its status at mount, so its key changes with
 * checkBoxStatus to mount it anew. Whether new props cause a redraw is left to isEqual instead of
 * memo's shallow comparison.
 */
import { memo } from 'react';
import { Text, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { isEqual } from '@/core/immutable';
import type { RichTextBlock } from '@/platform/richTextInput/format';
import type { RichImageProps } from '@/platform/richTextInput/types';
import { CachedImage } from '@/ui/components/CachedImage';
import { OUT_OF_REACH } from '@/ui/layers/Unreachable';
import { CNRichTextView } from './CNRichTextView';
import { BULLET_SYMBOL } from './constants';
import { richEditorStyles } from './editorStyles';
import { RichCheckBox } from './RichCheckBox';
import { textPreviewStyles } from './styles';

/**
 * A stored picture of 300 by 200 is drawn 150 by 100.
 */
const PICTURE_SCALE = 0.5;
const CHECK_BOX_SCALE = 0.75;

/**
 * The incoming style holds the scaled size and comes last, so it wins over imageStyles where both
 * set a property.
 */
const RichPreviewImage = ({ source, style }: RichImageProps) => (
  <View style={richEditorStyles.imagePreviewIndents}>
    <CachedImage source={source} contentFit="cover" style={[richEditorStyles.imageStyles, style]} />
  </View>
);

type Props = {
  value?: readonly RichTextBlock[];
  withCheckBox?: boolean;
  checkBoxStatus?: boolean;
  withBullet?: boolean;
};

/** One row of a note as lists show it: in plain text, with small pictures. */
export const RichTextPreview = memo(function RichTextPreview({
  value,
  withCheckBox = false,
  checkBoxStatus = false,
  withBullet = false,
}: Props) {
  // Covers a missing value as well as one that is not a list; an empty list still draws its check
  // box or bullet.
  if (!Array.isArray(value)) return null;
  return (
    <View style={richEditorStyles.sortablePreviewRow}>
      {withCheckBox && (
        <View
          accessible
          role="img"
          aria-label={t(checkBoxStatus ? 'pion.note.done' : 'pion.note.notDone')}
          style={richEditorStyles.checkBoxPreviewWrapper}
        >
          <View {...OUT_OF_REACH}>
            <RichCheckBox
              key={checkBoxStatus ? 'done' : 'undone'}
              initialStatus={checkBoxStatus}
              scale={CHECK_BOX_SCALE}
            />
          </View>
        </View>
      )}
      {withBullet && <Text style={richEditorStyles.bulletChar}>{BULLET_SYMBOL}</Text>}
      <CNRichTextView
        value={value}
        styleList={textPreviewStyles}
        ImageComponent={RichPreviewImage}
        imageScale={PICTURE_SCALE}
        simplifyStyles
      />
    </View>
  );
}, isEqual);
