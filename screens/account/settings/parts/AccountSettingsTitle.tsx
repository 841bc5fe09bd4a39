import { type Ref, useCallback, useEffect, useImperativeHandle, useState } from 'react';
import { StyleSheet, Text, TextInput, View } from 'react-native';
import { saveWithRetry } from '@/core/alerts/saveWithRetry';
import { getLocalizedDateString } from '@/core/dates/dates';
import { t } from '@/core/i18n/translate';
import { forgetWritten } from '@/core/request/written';
import { currentUser as storedUser } from '@/core/session/selectors';
import { getState } from '@/core/store/storeRef';
import { updateUserNameRequest } from '@/data/account/requests';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import type { Change, Edits } from '@/ui/forms/edits';
import { caretAtEnd, GROWS_WITH_TEXT, NO_FOCUS_RING } from '@/ui/forms/inputs';
import { useEdits } from '@/ui/forms/useEdits';
import { useFinishing } from '@/ui/forms/useFinishing';
import { Color, FontStyle, Padding } from '@/ui/tokens';

const FIELDS = ['firstName', 'lastName'] as const;
type Field = (typeof FIELDS)[number];
type Names = Record<Field, string>;

/** By save, what the account was called when that was first sent. */
const calledBefore = new WeakMap<Change<Names>, Names>();

/** A save without an answer is sent again. By then the account may have a newer name, which stays. */
async function sendNames(id: string, change: Change<Names>) {
  const now = storedUser(getState());
  const before = calledBefore.get(change) ?? now;
  calledBefore.set(change, before);
  const due = FIELDS.filter((field) => field in change.values && now[field] === before[field]);
  const names = Object.fromEntries(due.map((field) => [field, change.values[field]]));
  if (due.length) await updateUserNameRequest({ id, ...names }, change.key);
  else forgetWritten(change.key);
}

async function saveNames(edits: Edits<Names>) {
  if (!edits.isUnsaved) return;
  const save = () => edits.save((change) => sendNames(edits.id, change));
  if ((await saveWithRetry(`name of ${edits.id}`, save)) === 'discarded') edits.drop();
}

export type TitleHandle = { save: () => Promise<void> };

type Props = {
  currentUser: Names & { id: string; email?: string | null; createdAt?: string | null };
  ref?: Ref<TitleHandle>;
};

/** Whose account it is. The name is edited in place, and saved by the return key and when the page closes. */
export function AccountSettingsTitle({ currentUser, ref }: Props) {
  const { id, firstName, lastName, email, createdAt } = currentUser;
  const { edits, values: texts, change } = useEdits<Names>(id, { firstName, lastName });
  const save = useCallback(() => saveNames(edits), [edits]);
  const [editing, setEditing] = useState<Field>();
  const [focused, setFocused] = useState<Field>();
  useFinishing(edits, save);
  useEffect(() => () => void save(), [save]);
  useImperativeHandle(ref, () => ({ save }), [save]);

  const focus = (field: Field) => {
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
