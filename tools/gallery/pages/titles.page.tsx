/*
 * Lets one editable title at a time be tried out and lists what it reported. The chosen name picks
 * a component from a table, and that component gets a callback which appends each event to a list
 * shown at the bottom. Saving, navigating and losing focus end up in that list and reach no real
 * data. The list belongs to the page, so it survives a change of example.
 */
import { fromJS } from 'immutable';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { dismissKeyboard } from '@/platform/input/keyboard';
import { SelectorButton } from '@/ui/buttons/SelectorButton';
import { FormContext, useField, useForm } from '@/ui/forms/form';
import { TextField } from '@/ui/forms/TextField';
import { required } from '@/ui/forms/validators';
import { EditHeader } from '@/ui/headers/EditHeader';
import { EditableCardTitle } from '@/ui/titles/EditableCardTitle';
import { EditableCardTitleIOS } from '@/ui/titles/EditableCardTitleIOS';
import { EditableTitle } from '@/ui/titles/EditableTitle';
import { TitleIOS } from '@/ui/titles/TitleIOS';
import { Color, NAVIGATION_BAR_HEIGHT, Padding, Typography } from '@/ui/tokens';
import { Page, Section } from '../Page';

export const title = 'Titles that can be typed';

type Example = { note: (event: string) => void };

/** As on a folder's screen: the field is there while the title is missing or being changed. */
function LargeTitle({ note, start, isLightMode }: Example & { start: string; isLightMode: boolean }) {
  // The start value is read only on mounting. An empty one is falsy, so the field shows at once
  // even though editing is false, and saving an empty title would keep the field there.
  const [text, setText] = useState(start);
  const [editing, setEditing] = useState(false);
  // Stores the text but leaves the editing flag alone. The title comes back when the field reports
  // lost focus through handleFocusChange.
  const save = (values: { title: string }) => {
    setText(values.title);
    note(`saved ${values.title}`);
  };

  return (
    <View style={[styles.wide, !isLightMode && styles.dark]}>
      {text && !editing ? (
        <TitleIOS
          title={text}
          onPress={() => setEditing(true)}
          titleStyle={!isLightMode && { color: Color.WHITE }}
        />
      ) : (
        <EditableCardTitleIOS
          initialValues={{ title: text }}
          editingTitle={editing}
          handleFocusChange={setEditing}
          isLightMode={isLightMode}
          save={save}
        />
      )}
    </View>
  );
}

function Fields({ note }: Example) {
  const form = useForm('gallery');
  // The form is passed by hand because this hook runs above the FormContext provider, which only
  // reaches the components rendered inside it.
  const brand = useField('brand', { form, validate: required });
  // Stands in for navigation by noting what was asked. Only the first argument of navigate, the
  // target, is written down.
  const navigation = {
    navigate: (...to: unknown[]) => note(String(to[0])),
    goBack: () => note('back'),
    dispatch: () => note('replaced'),
  };

  return (
    <View style={[styles.wide, styles.dark, styles.screen]}>
      <EditHeader navigation={navigation} values={fromJS({ brand: true })} save={() => note('saved')} />
      <FormContext value={form}>
        <EditableTitle />
      </FormContext>
      <TextField
        {...brand}
        showError
        isPassive
        placeholder="Brand"
        onBlur={() => note('blurred')}
        style={Typography.BRAND_TEXT}
      />
    </View>
  );
}

/**
 * The keys double as button labels and as the section heading. Each value is a component of its
 * own, so going from Large to Untitled remounts LargeTitle and its new start value is read. Keep
 * the table outside the page: components made anew on each render would lose their state at every
 * noted event.
 */
const EXAMPLES = {
  Large: ({ note }: Example) => <LargeTitle note={note} start="Kitchen" isLightMode />,
  Untitled: ({ note }: Example) => <LargeTitle note={note} start="" isLightMode={false} />,
  Small: ({ note }: Example) => (
    <View style={[styles.wide, styles.dark, styles.screen]}>
      <EditableCardTitle dismiss={dismissKeyboard} save={(values) => note(`saved ${values.title}`)} />
    </View>
  ),
  Fields,
};
type Name = keyof typeof EXAMPLES;

/** One at a time, since a screen has one such title. Choosing another is like leaving the screen. */
export default function Titles() {
  const [shown, setShown] = useState<Name>('Large');
  // Appended to through an updater function, so that several events noted before the next render
  // are all kept.
  const [events, setEvents] = useState<string[]>([]);
  const Shown = EXAMPLES[shown];

  return (
    <Page>
      <Section title="Examples" row>
        {(Object.keys(EXAMPLES) as Name[]).map((name) => (
          <SelectorButton key={name} title={name} active={name === shown} onPress={() => setShown(name)} />
        ))}
      </Section>
      <Section title={shown}>
        <Shown note={(event) => setEvents((before) => [...before, event])} />
      </Section>
      <Section title="What happened">
        <Text role="status">{events.join(', ')}</Text>
      </Section>
    </Page>
  );
}

/**
 * The negative margin in wide widens an example by Padding.MEDIUM on either side, and the top
 * padding in screen leaves the height of a navigation bar free.
 */
const styles = StyleSheet.create({
  wide: { marginHorizontal: -Padding.MEDIUM, paddingVertical: Padding.SMALL },
  dark: { backgroundColor: Color.EVENT_KEY },
  screen: {
    alignItems: 'center',
    gap: Padding.MEDIUM,
    padding: Padding.MEDIUM,
    paddingTop: NAVIGATION_BAR_HEIGHT + Padding.MEDIUM,
  },
});
