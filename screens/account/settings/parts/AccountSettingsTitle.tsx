/*
 * Shows whose account the page is about, with the name as a heading that turns into two inputs
 * when tapped. What is typed goes into the edits kept under the user's id, and `saveNames` sends
 * them on submit, on cleanup or when the page calls `save` through the ref. The inputs also appear
 * without a tap as long as either name is empty.
 */
import { type Ref, useCallback, useEffect, useImperativeHandle, useState } from 'react';
import { StyleSheet, Text, TextInput, View } from 'react-native';
import { getLocalizedDateString } from '@/core/dates/dates';
import { t } from '@/core/i18n/translate';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { caretAtEnd, GROWS_WITH_TEXT, NO_FOCUS_RING } from '@/ui/forms/inputs';
import { useEdits } from '@/ui/forms/useEdits';
import { useFinishing } from '@/ui/forms/useFinishing';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { type Names, saveNames } from './saveNames';

const FIELDS = ['firstName', 'lastName'] as const;

export type TitleHandle = { save: () => Promise<void> };

type Props = {
  currentUser: Names & { id: string; email?: string | null; createdAt?: string | null };
  ref?: Ref<TitleHandle>;
};

/** Whose account it is. The name is edited in place, and saved by the return key and when the page closes. */
export function AccountSettingsTitle({ currentUser, ref }: Props) {
  const { id, firstName, lastName, email, createdAt } = currentUser;
  const { edits, values: texts, change } = useEdits<Names>(id, { firstName, lastName });
  // Bound to the present `edits`, so a new `edits` gives a new `save`, and the effects below
  // follow it.
  const save = useCallback(() => saveNames(edits), [edits]);
  // Keeps the inputs on screen and picks the one that takes the focus. Blur does not clear it, so
  // they stay open until submit.
  const [editing, setEditing] = useState<keyof Names>();
  // The field that has the focus now, used for colours. A blur clears it just when it still names
  // that same field, because the next field may have reported its focus already.
  const [focused, setFocused] = useState<keyof Names>();
  useFinishing(edits, save);
  // The cleanup runs on unmount and also when `save` is replaced, and then calls the old one, so
  // names typed under earlier edits are still sent. With nothing unsaved it does nothing.
  useEffect(() => () => void save(), [save]);
  useImperativeHandle(ref, () => ({ save }), [save]);

  // Setting `editing` here matters when a name was empty. With "Ann" and no last name, typing "L"
  // fills both texts, and without it the inputs would give way to the heading after that one
  // letter.
  const focus = (field: keyof Names) => {
    setEditing(field);
    setFocused(field);
  };

  const submit = () => {
    setEditing(undefined);
    setFocused(undefined);
    void save();
  };

  return (
    <View style={styles.block}>
      <Text allowFontScaling={false} style={styles.caption}>
        {t('settings.accountList.accountFor')}
      </Text>
      {texts.firstName && texts.lastName && !editing ? (
        <Touchable onPress={() => setEditing('firstName')}>
          <Text allowFontScaling={false} style={styles.name}>
            {`${texts.firstName} ${texts.lastName}`}
          </Text>
        </Touchable>
      ) : (
        FIELDS.map((field) => (
          <TextInput
            key={field}
            ref={editing === field ? caretAtEnd : undefined}
            aria-label={t(`signUpScreen.${field}`)}
            placeholder={t(`signUpScreen.${field}`)}
            placeholderTextColor={focused === field ? Color.TRANSPARENT : Color.DEFAULT_BUTTON_TEXT_COLOR}
            value={texts[field]}
            autoFocus={editing === field}
            multiline
            submitBehavior="blurAndSubmit"
            blurOnSubmit
            returnKeyType="done"
            autoCapitalize="sentences"
            autoCorrect
            allowFontScaling={false}
            onFocus={() => focus(field)}
            onBlur={() => setFocused((now) => (now === field ? undefined : now))}
            onChangeText={(text) => change({ [field]: text })}
            onSubmitEditing={submit}
            style={[styles.name, styles.field, focused && focused !== field && styles.waiting]}
          />
        ))
      )}
      <Text allowFontScaling={false} style={styles.facts}>
        {createdAt &&
          `${t('settings.registered', { date: getLocalizedDateString(createdAt, 'D MMMM YYYY') })}\n`}
        {email}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: Padding.TINY, padding: 2 * Padding.MEDIUM, paddingBottom: Padding.MEDIUM },
  caption: { ...FontStyle.CAPS_BIG, color: Color.BLACK_60, textAlign: 'center', textTransform: 'uppercase' },
  name: { ...FontStyle.TITLE_HUGE, color: Color.BLACK_100, textAlign: 'center' },
  field: { ...GROWS_WITH_TEXT, ...NO_FOCUS_RING, padding: 0 },
  waiting: { color: Color.DEFAULT_BUTTON_TEXT_COLOR },
  facts: { ...FontStyle.TEXT_SMALL, color: Color.BLACK_60, textAlign: 'center' },
});
