import { richEditorStyles } from '@/pions/richText/editorStyles';
import type { RichImageProps } from '@/platform/richTextInput/types';
import { CachedImage } from '@/ui/components/CachedImage';

/** A picture in a row that is being edited. */
export const RichInputImage = ({ source, style }: RichImageProps) => (
  <CachedImage source={source} style={[style, richEditorStyles.imageIndents, richEditorStyles.imageStyles]} />
);
