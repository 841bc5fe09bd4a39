import { type KeyboardEvent, useImperativeHandle, useInsertionEffect, useLayoutEffect, useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { cssOf } from './css.web';
import { type FieldProps, PLAIN } from './field';
import { textOf } from './spans';
import { createSurface, type Surface } from './surface.web';

/** The surface tells of the first two itself; the others are what a keyboard says while it composes. */
const UNTOLD_KEYS = ['Backspace', 'Enter', 'Unidentified', 'Process'];

const FIELD_CSS = `
  .rich-text-field { outline: none; white-space: pre-wrap; overflow-wrap: anywhere; -webkit-user-select: text; }
  .rich-text-field p { margin: 0; }`;

/** The browser's field: an editable element that Lexical fills. */
export function TextField(props: FieldProps) {
  const { block, styleOf, editable, placeholder, options } = props;
  const element = useRef<HTMLDivElement>(null);
  const surface = useRef<Surface>(undefined);
  const latest = useRef(props);

  useInsertionEffect(() => {
    latest.current = props;
  });
  useLayoutEffect(() => {
    if (element.current) surface.current = createSurface(element.current, () => latest.current);
    return surface.current?.remove;
  }, []);
  useLayoutEffect(() => {
    surface.current?.setEditable(editable);
    surface.current?.show(block);
  });
  useImperativeHandle(props.ref, () => ({
    focus: (range) => surface.current?.focus(range),
    blur: () => surface.current?.blur(),
  }));

  const handleKey = (event: KeyboardEvent) => {
    // As a text input does: or a pressable around the field would take Space and Enter for a press.
    event.stopPropagation();
    if (!UNTOLD_KEYS.includes(event.key)) props.onKey(event.key);
  };

  return (
    <View style={props.style}>
      <style href="rich-text-field" precedence="default">
        {FIELD_CSS}
      </style>
      {/* Not a View: inside a flex box, Chromium focuses an editable element at a click beside it. */}
      <div>
        {Boolean(placeholder) && !textOf(block.content) && (
          <Text
            aria-hidden
            numberOfLines={1}
            style={[
              styleOf(PLAIN),
              styles.placeholder,
              { color: options?.placeholderTextColor ?? 'darkgrey' },
            ]}
          >
            {placeholder}
          </Text>
        )}
        {/* biome-ignore lint/a11y/useSemanticElements: a textarea cannot show styles */}
        <div
          ref={element}
          className="rich-text-field"
          role="textbox"
          tabIndex={editable ? 0 : undefined}
          contentEditable={editable}
          aria-label={props.label}
          aria-placeholder={placeholder}
          aria-multiline
          aria-readonly={!editable}
          enterKeyHint={options?.onSubmitEditing ? 'next' : 'enter'}
          style={cssOf(styleOf(PLAIN))}
          onKeyDown={handleKey}
          onFocus={props.onFocus}
          onBlur={props.onBlur}
        />
      </div>
    </View>
  );
}

const styles = StyleSheet.create({
  placeholder: { position: 'absolute', pointerEvents: 'none', userSelect: 'none' },
});
