import { useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import {
  StyleSheet,
  Text,
  TextInput,
  type TextInputChangeEvent,
  type TextInputKeyPressEvent,
} from 'react-native';
import { type FieldProps, PLAIN } from './field';
import { cursorAt, type Range, textOf } from './spans';
import { findChange, keyOf } from './textChange';

/** The event carries the selection, though its declared type does not say so. */
type Changed = TextInputChangeEvent['nativeEvent'] & { selection?: Range };

/** The phone's field: a plain input whose children are the styled runs. */
export function TextField(props: FieldProps) {
  const { block, styleOf, options } = props;
  const input = useRef<TextInput>(null);
  const spans = useRef(block.content);
  const selection = useRef(cursorAt(0));
  /** A deletion comes as a key and as a change, in either order. This is the one of them that came alone so far. */
  const halfDeletion = useRef<'key' | 'change'>(undefined);
  /** Android takes a text only if it differs from the one drawn before, so a refused edit is drawn once first. */
  const [typed, setTyped] = useState<string>();

  useLayoutEffect(() => {
    // Android tells of this move a little later. A held Backspace would by then have removed the next picture too.
    const grown = textOf(block.content).length - textOf(spans.current).length;
    if (grown) selection.current = cursorAt(Math.max(selection.current.end + grown, 0));
    spans.current = block.content;
    if (typed !== undefined) setTyped(undefined);
  });

  const select = (range: Range) => {
    selection.current = range;
    props.onSelect(range);
  };

  useImperativeHandle(props.ref, () => ({
    focus(range) {
      input.current?.focus();
      input.current?.setSelection(range.start, range.end);
      select(range);
    },
    blur: () => input.current?.blur(),
  }));

  const submit = () => {
    props.onKey('Enter');
    options?.onSubmitEditing?.();
  };

  const handleChange = ({ nativeEvent }: TextInputChangeEvent) => {
    const { text, selection: reported }: Changed = nativeEvent;
    const before = textOf(spans.current);
    if (text === before) return;
    const cursor = reported?.end ?? selection.current.end + text.length - before.length;
    const key = keyOf(findChange(before, text, cursor));
    halfDeletion.current =
      text.length < before.length && halfDeletion.current !== 'key' ? 'change' : undefined;
    setTyped(text);
    // Some keyboards write a line break although the field asks for an action.
    if (key === 'Enter' && options?.onSubmitEditing) return submit();

    if (key) props.onKey(key);
    spans.current = props.spansFor(spans.current, text, cursor);
    selection.current = cursorAt(cursor);
    props.onChange(spans.current, selection.current);
  };

  // Keys are told from the changes, since Android guesses them and may send them late. Only this one changes nothing.
  const handleKey = ({ nativeEvent }: TextInputKeyPressEvent) => {
    if (nativeEvent.key !== 'Backspace' || halfDeletion.current === 'change')
      halfDeletion.current = undefined;
    else if (selection.current.end > 0 && textOf(spans.current)) halfDeletion.current = 'key';
    else props.onBackspaceAtStart();
  };

  const isRefused = typed !== undefined && typed !== textOf(block.content);
  const runs = isRefused ? [{ ...PLAIN, id: 'typed', text: typed }] : block.content;

  return (
    <TextInput
      {...options}
      ref={input}
      aria-label={props.label}
      placeholder={props.placeholder}
      editable={props.editable}
      multiline
      scrollEnabled={false}
      disableFullscreenUI
      underlineColorAndroid="transparent"
      submitBehavior={options?.onSubmitEditing ? 'submit' : 'newline'}
      style={[styles.input, styleOf(PLAIN), props.style]}
      onChange={handleChange}
      onKeyPress={handleKey}
      onSubmitEditing={submit}
      onSelectionChange={({ nativeEvent }) => select(nativeEvent.selection)}
      onFocus={props.onFocus}
      onBlur={props.onBlur}
    >
      <Text>
        {runs.map((run) => (
          <Text key={run.id} style={styleOf(run)}>
            {run.text}
          </Text>
        ))}
      </Text>
    </TextInput>
  );
}

const styles = StyleSheet.create({
  input: { padding: 0, textAlignVertical: 'top' },
});
