/*
 * Draws the blocks of a note as a column of text fields and pictures, and leaves all editing to
 * one `Editor` that lives as long as the component. The editor gets the newest props on every
 * commit, hands each field its handlers through `connect`, and serves as the handle behind the
 * ref. It asks for a new render through `redraw`.
 */
import { useImperativeHandle, useInsertionEffect, useLayoutEffect, useReducer, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { drawnStyleOf, type ImageBlock } from './format';
import { Editor } from './parts/Editor';
import { TextField } from './parts/TextField';
import type { RichImageProps, RichTextInputProps } from './types';

/** Edits a list of blocks: styled text, a field for each block, with pictures between. It grows with its content. */
export function RichTextInput(props: RichTextInputProps) {
  const { value, styleList, crossPlatformFonts, editable = true } = props;
  // The count is never read. Raising it forces a render even when the owner keeps the same value.
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  const [editor] = useState(() => new Editor(props, redraw));

  // Insertion effects run before layout effects, so `didDraw` already works with the props of this
  // render.
  useInsertionEffect(() => editor.setProps(props));
  useLayoutEffect(() => editor.didDraw());
  useImperativeHandle(props.ref, () => editor, [editor]);

  return (
    <View style={props.style} testID={props.testID}>
      {value.map((block, index) => {
        // Counted from the end, as the editor does: of 3 blocks the first has place 3 and the last
        // 1.
        const place = value.length - index;
        if (block.component === 'image')
          return <Picture key={place} block={block} ImageComponent={props.ImageComponent} />;
        // A block of another kind is not drawn but still counts, which keeps the places in step
        // with the editor's.
        if (block.component !== 'text') return null;
        return (
          <TextField
            key={place}
            block={block}
            styleOf={(span) => drawnStyleOf(span, styleList, crossPlatformFonts)}
            label={props.label}
            placeholder={value.length === 1 ? props.placeholder : undefined}
            editable={editable}
            style={props.textInputStyle}
            options={props.textInputProps}
            {...editor.connect(place)}
          />
        );
      })}
    </View>
  );
}

const PlainImage = (props: RichImageProps) => <Image {...props} />;

type PictureProps = { block: ImageBlock } & Pick<RichTextInputProps, 'ImageComponent'>;

/** A picture that was stored on a wider screen shrinks to the row. */
function Picture({ block: { url, size }, ImageComponent = PlainImage }: PictureProps) {
  const [room, setRoom] = useState(0);
  // Until the row is measured `room` is 0 and the stored size is used. A picture 800 wide in a row
  // of 400 gets the scale 0.5, and one that fits is never enlarged.
  const scale = room > 0 && room < size.width ? room / size.width : 1;
  return (
    <View style={styles.picture} onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.width)}>
      <ImageComponent
        source={{ uri: url }}
        style={{ width: size.width * scale, height: size.height * scale }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  picture: { alignItems: 'center', overflow: 'hidden' },
});
