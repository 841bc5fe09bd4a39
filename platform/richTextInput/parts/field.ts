import type { Ref } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import type { RichTextSpan, TextBlock } from '../format';
import type { RichTextFieldProps } from '../types';
import type { Range } from './spans';

export type FieldHandle = { focus(selection: Range): void; blur(): void };

/** How a field reaches the editor. */
export type FieldConnection = {
  ref: Ref<FieldHandle>;
  /** What `spans` become now that the field holds `text`. It changes nothing. */
  spansFor(spans: RichTextSpan[], text: string, cursor: number): RichTextSpan[];
  onChange(spans: RichTextSpan[], selection: Range): void;
  onSelect(selection: Range): void;
  /** Before the key's edit. */
  onKey(key: string): void;
  /** In place of `onKey`: there is nothing in this field to delete. Not every keyboard tells that the key is held. */
  onBackspaceAtStart(isHeld?: boolean): void;
  onStyleShortcut(name: string): void;
  onFocus(): void;
  onBlur(): void;
};

/** A field draws one text block. When it is given another text, its cursor keeps its distance from the end. */
export type FieldProps = FieldConnection & {
  block: TextBlock;
  styleOf(span: Pick<RichTextSpan, 'stype' | 'tag'>): TextStyle;
  label: string;
  placeholder?: string;
  editable: boolean;
  style?: StyleProp<ViewStyle>;
  options?: RichTextFieldProps;
};

/** The look of the field itself, and so of its cursor and placeholder. */
export const PLAIN = { stype: [], tag: 'body' };
