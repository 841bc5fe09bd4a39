import { type Ref, useEffect, useImperativeHandle, useState } from 'react';
import { StyleSheet, Text, TextInput, View } from 'react-native';
import { saveWithRetry } from '@/core/alerts/saveWithRetry';
import { getLocalizedDateString } from '@/core/dates/dates';
import { t } from '@/core/i18n/translate';
import { userId } from '@/core/session/selectors';
import { getState } from '@/core/store/storeRef';
import { updateUserNameRequest } from '@/data/account/requests';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { caretAtEnd, GROWS_WITH_TEXT, NO_FOCUS_RING } from '@/ui/forms/inputs';
import { useEditedTexts } from '@/ui/settings/useEditedTexts';
import { Color, FontStyle, Padding } from '@/ui/tokens';

const FIELDS = ['firstName', 'lastName'] as const;
type Field = (typeof FIELDS)[number];
type Names = Record<Field, string>;

function saveNames(id: string, names: Partial<Names>) {
  // The page also closes when the session ends.
  if (userId(getState()) !== id) return undefined;
  // Each save also holds what an earlier one of the page has not brought to the server yet.
  const [first] = Object.keys(names);
  return saveWithRetry(`${first} of ${id}`, () => updateUserNameRequest({ id, ...names }));
}

export type TitleHandle = { save: () => void };

type Props = {
  currentUser: Names & { id: string; email?: string | null; createdAt?: string | null };
  ref?: Ref<TitleHandle>;
};

/** Whose account it is. The name is edited in place, and saved by the return key and when the page closes. */
export function AccountSettingsTitle({ currentUser, ref }: Props) {
  const { id, firstName, lastName, email, createdAt } = currentUser;
  const { texts, setText, save } = useEditedTexts({ firstName, lastName }, (names) => saveNames(id, names));
  const [editing, setEditing] = useState<Field>();
  const [focused, setFocused] = useState<Field>();
  useEffect(() => save, [save]);
  useImperativeHandle(ref, () => ({ save }), [save]);

  const focus = (field: Field) => {
    setEditing(field);
    setFocused(field);
  };

  const submit = () => {
    setEditing(undefined);
    setFocused(undefined);
    save();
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
            onChangeText={(text) => setText(field, text)}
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
