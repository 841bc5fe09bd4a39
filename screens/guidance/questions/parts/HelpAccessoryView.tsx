import { memo, useRef, useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { KEPT_FORM } from '@/core/store/persistedSlices';
import { dispatch, getState } from '@/core/store/storeRef';
import { form } from '@/data/form/actions';
import { getFormValues } from '@/data/form/selectors';
import { isLeavingField } from '@/platform/input/focus';
import { RoundedButton, RoundedButtonSize } from '@/ui/buttons/RoundedButton';
import { GROWS_WITH_TEXT, NO_FOCUS_RING } from '@/ui/forms/inputs';
import { KeyboardBar } from '@/ui/keyboard/KeyboardBar';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { QUESTION_PLACEHOLDERS } from './examples';
import { TextCarousel } from './TextCarousel';

const LEAST_HEIGHT = 63;
/** More would grow over the title. */
const MOST_LINES = 5;
/** The longest example takes four lines on a narrow phone. */
const HINT_HEIGHT = 4 * FontStyle.CARD_TITLE_BIG.lineHeight;

/** What is typed and has no answer yet. It is found again, also by the next start of the app. */
const DRAFT = `${KEPT_FORM}question`;
export const forgetDraft = () => dispatch(form.destroy(DRAFT));
const draft = () => (getFormValues(getState(), DRAFT).get('text') as string | undefined) ?? '';

type Props = { defaultValue?: string | null; onSubmitEditing: (question: string) => void };

/** The question while it is typed, on top of the keyboard. It is handed over when the field is left. */
export const HelpAccessoryView = memo(function HelpAccessoryView({
  defaultValue = null,
  onSubmitEditing,
}: Props) {
  const given = defaultValue ?? '';
  const [{ text, from }, setTyped] = useState(() => ({ text: given || draft(), from: given }));
  if (from !== given) setTyped({ text: given, from: given });
  /** The "done" key also takes the focus away, which must not ask a second time. */
  const isHandedOver = useRef(false);

  const type = (typed: string) => {
    setTyped({ text: typed, from: given });
    dispatch(form.change(DRAFT, 'text', typed));
  };
  const submit = () => {
    if (isHandedOver.current) return;
    isHandedOver.current = true;
    onSubmitEditing(text.trim());
  };

  return (
    <KeyboardBar transparent style={styles.bar}>
      <View>
        <TextInput
          autoFocus
          multiline
          autoCorrect={false}
          allowFontScaling={false}
          returnKeyType="done"
          submitBehavior="blurAndSubmit"
          blurOnSubmit
          aria-label={t('helpScreen.askAnything').trim()}
          testID="HelpMeVorla.Question"
          value={text}
          onChangeText={type}
          onFocus={() => {
            isHandedOver.current = false;
          }}
          onSubmitEditing={submit}
          onBlur={(event) => isLeavingField(event) && submit()}
          style={[styles.field, NO_FOCUS_RING, GROWS_WITH_TEXT]}
        />
        {!text && <TextCarousel data={QUESTION_PLACEHOLDERS} containerStyle={styles.hints} />}
      </View>
      {text ? (
        <RoundedButton
          size={RoundedButtonSize.LARGE}
          title={t('helpScreen.getAnswer')}
          onPress={submit}
          touchableContainerStyle={styles.button}
        />
      ) : null}
    </KeyboardBar>
  );
});

const styles = StyleSheet.create({
  bar: { paddingVertical: Padding.SMALL, backgroundColor: Color.WHITE },
  field: {
    ...FontStyle.CARD_TITLE_BIG,
    minHeight: LEAST_HEIGHT,
    maxHeight: MOST_LINES * FontStyle.CARD_TITLE_BIG.lineHeight,
    paddingHorizontal: Padding.MEDIUM,
    paddingVertical: 0,
    textAlignVertical: 'bottom',
  },
  hints: { position: 'absolute', left: 0, right: 0, bottom: 0, height: HINT_HEIGHT },
  button: { marginHorizontal: Padding.MEDIUM, marginTop: Padding.SMALL },
});
