import type { ComponentType, Ref } from 'react';
import type { StyleProp, TextInputProps, ViewStyle } from 'react-native';
import type { FontTable, ImageBlock, RichTextBlock, StyleTable } from './format';

export type RichImageProps = { source: { uri: string }; style: ImageBlock['size'] };

export type RichTextFieldProps = Pick<TextInputProps, 'returnKeyType' | 'returnKeyLabel'> & {
  placeholderTextColor?: string;
  /** With it, Enter makes no line break and reports no value: it calls this, and the focus stays. */
  onSubmitEditing?: () => void;
};

export type RichTextInputProps = {
  /** What is shown. An edit that does not come back here with the next render is taken back. */
  value: RichTextBlock[];
  styleList: StyleTable;
  crossPlatformFonts?: FontTable;
  /** Its name for a screen reader, translated. */
  label: string;
  /** Shown while there is neither text nor a picture. */
  placeholder?: string;
  editable?: boolean;
  ImageComponent?: ComponentType<RichImageProps>;
  style?: StyleProp<ViewStyle>;
  /** Of each text field. */
  textInputStyle?: StyleProp<ViewStyle>;
  textInputProps?: RichTextFieldProps;
  testID?: string;
  ref?: Ref<RichTextInputHandle>;
  onValueChanged: (value: RichTextBlock[]) => void;
  /** Both are told when they change, and whenever the focus arrives. A selection has the styles that all of it has. */
  onSelectedStyleChanged?: (styles: string[]) => void;
  onSelectedTagChanged?: (tag: string) => void;
  onFocus?: () => void;
  onBlur?: () => void;
  /** Comes before the key's edit: "Backspace" finds the row empty only if there was nothing left to delete. */
  onKeyPress?: (key: string) => void;
  /** Backspace at the start of the text below a picture has removed it. `id` is its file's. */
  onRemoveImage?: (image: { id: string | null }) => void;
  /** The text was changed at its very end. */
  onChangeTail?: () => void;
};

export type RichTextInputHandle = {
  /** Puts the cursor at the very end, or before the last text, unless the input has the focus already. */
  focus(atStart?: boolean): void;
  blur(): void;
  /** Toggles a style on the selection or for what is typed next, or sets the tag of the selected lines. */
  applyToolbar(name: string): void;
  /**
   * Begins a text block at the cursor, behind the word that this is in, or at the end if there never was one. Typing goes on
   * there while a picture is on its way. Gives its id.
   */
  makeRoom(): string;
  /**
   * Above the text block `room`, and tells whether that is still there. Without it the picture comes at the cursor, or at the end
   * if there never was one, and typing goes on in an empty text block below it.
   */
  insertImage(url: string, imageId: string | null, height: number, width: number, room?: string): boolean;
  /** Draws `value` again. Only a value that was changed in place needs it. */
  forceUpdateFocusedInput(): void;
  /** The block in `value` that has the focus or had it last; -1 if none ever had. */
  readonly focusInputIndex: number;
  /** The end of the selection in that block, also after the focus has left. */
  readonly cursorPosition: number;
};
