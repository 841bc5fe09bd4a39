/*
 * Tries out text editing together with the on-screen keyboard: a field that saves itself, a field
 * in a bar above the keyboard, and a long form to scroll. The page owns the record and passes
 * values down; the fields hand changes back through `save`, which also logs them. The lines at the
 * top show the keyboard's state, the saves and the visits, so that the effects can be watched.
 */
import { useState } from 'react';
import { StyleSheet, Text, TextInput, View } from 'react-native';
import { dismissKeyboard } from '@/platform/input/keyboard';
import { RoundedButton } from '@/ui/buttons/RoundedButton';
import { SelectorButton } from '@/ui/buttons/SelectorButton';
import { NO_FOCUS_RING } from '@/ui/forms/inputs';
import { useEditing } from '@/ui/hooks/useEditing';
import { useOnReturn } from '@/ui/hooks/useOnReturn';
import { KeyboardAwareScrollView } from '@/ui/keyboard/KeyboardAwareScrollView';
import { KeyboardBar } from '@/ui/keyboard/KeyboardBar';
import { useKeyboard } from '@/ui/keyboard/useKeyboard';
import { Color, FontStyle, Padding, SMALLEST_TOUCH_AREA } from '@/ui/tokens';
import { Section } from '../Page';

export const title = 'Keyboard and editing';

type Edited = { value: string; onSave: (text: string) => void };

function Name({ value, onSave }: Edited) {
  // Blank text counts as invalid: both '' and three spaces trim to nothing. The test trims a copy,
  // so the text itself keeps its spaces.
  const { field } = useEditing(value, { onSave, isValid: (text) => text.trim() !== '' });
  return <TextInput {...field} aria-label="Name" style={[styles.field, styles.boxed]} />;
}

function VendorBar({ value, onSave, onClose }: Edited & { onClose: () => void }) {
  // Done calls finish alone and relies on onEnd to close the bar. No isValid is given, so an empty
  // vendor is not ruled out here; the page then titles its button "Vendor".
  const { field, finish, cancel } = useEditing(value, { onSave, onEnd: onClose });
  // Editing is called off before the page is asked to close the bar, so nothing is left pending
  // when the field unmounts.
  const leave = () => {
    cancel();
    onClose();
  };

  return (
    <KeyboardBar testID="bar" style={styles.bar}>
      <TextInput {...field} autoFocus aria-label="Vendor" style={[styles.field, styles.grows]} />
      <RoundedButton title="Cancel" inversed onPress={leave} />
      <RoundedButton title="Done" onPress={finish} />
    </KeyboardBar>
  );
}

export default function KeyboardPage() {
  const { shown, height } = useKeyboard();
  // "Rename elsewhere" sets the name to "Pantry" from outside, which shows how the field takes a
  // new value while it is mounted.
  const [record, setRecord] = useState({ name: 'Kitchen', vendor: 'Corner shop' });
  // A log in order of arrival, repeats included.
  const [saves, setSaves] = useState<string[]>([]);
  const [hasName, setHasName] = useState(true);
  // Also holds back the "Put away" bar, so that two bars are not mounted at once.
  const [hasBar, setHasBar] = useState(false);
  const [visits, setVisits] = useState(0);
  // Adds to the count of the render that made the callback, so it depends on useOnReturn calling
  // the newest one.
  useOnReturn(() => setVisits(visits + 1));

  // save('name') returns the handler for that key. Both setters start from the previous state, so
  // a late save from an older render does not undo another: saving "Hall" as name leaves the
  // vendor as it is by then.
  const save = (key: keyof typeof record) => (text: string) => {
    setRecord((before) => ({ ...before, [key]: text }));
    setSaves((before) => [...before, text]);
  };

  return (
    <View style={styles.grows}>
      <View style={styles.facts}>
        <Text testID="keyboard">{shown ? `Shown, ${height} high` : 'Hidden'}</Text>
        <Text testID="saves">Saved: {saves.join(', ')}</Text>
        <Text testID="visits">Visits: {visits}</Text>
      </View>
      <KeyboardAwareScrollView>
        <Section title="Saves itself, but never empty">
          {hasName && <Name value={record.name} onSave={save('name')} />}
        </Section>
        <Section title="Meanwhile" row>
          <SelectorButton title="Rename elsewhere" onPress={() => setRecord({ ...record, name: 'Pantry' })} />
          <SelectorButton title="Show the field" active={hasName} onPress={() => setHasName(!hasName)} />
        </Section>
        <Section title="Typed in a bar" row>
          <SelectorButton title={record.vendor || 'Vendor'} onPress={() => setHasBar(true)} />
        </Section>
        <Section title="A long form">
          {Array.from({ length: 10 }, (_, index) => `Room ${index + 1}`).map((name) => (
            <TextInput key={name} aria-label={name} placeholder={name} style={[styles.field, styles.boxed]} />
          ))}
        </Section>
      </KeyboardAwareScrollView>
      {shown && !hasBar && (
        <KeyboardBar style={styles.bar}>
          <RoundedButton title="Put away" inversed onPress={dismissKeyboard} />
        </KeyboardBar>
      )}
      {hasBar && <VendorBar value={record.vendor} onSave={save('vendor')} onClose={() => setHasBar(false)} />}
    </View>
  );
}

/**
 * In a row, minWidth: 0 lets the field shrink below its natural width on the web, which leaves
 * room for the buttons beside it.
 */
const styles = StyleSheet.create({
  grows: { flex: 1, minWidth: 0 },
  facts: { padding: Padding.MEDIUM, gap: Padding.TINY },
  field: { ...FontStyle.TEXT_NORMAL, ...NO_FOCUS_RING, minHeight: SMALLEST_TOUCH_AREA },
  boxed: { paddingHorizontal: Padding.MEDIUM, backgroundColor: Color.VORLA_BRIGHT_SAND },
  bar: { flexDirection: 'row', alignItems: 'center', gap: Padding.SMALL, paddingHorizontal: Padding.MEDIUM },
});
