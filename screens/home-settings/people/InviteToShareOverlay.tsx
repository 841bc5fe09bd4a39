/*
 * Draws a dialog over the picture of the home, in which a first name and an address are typed. The
 * inner component keeps the step and both texts; its main button first leads from the introduction
 * to the fields and then hands the texts to onAccept. It neither sends nor closes anything itself:
 * the parent does so in the two callbacks and through visible.
 */
import { useRef, useState } from 'react';
import {
  Animated,
  ScrollView,
  StatusBar,
  StyleSheet,
  Text,
  TextInput,
  type TextInputProps,
  View,
} from 'react-native';
import { t } from '@/core/i18n/translate';
import { useRemoteFlag } from '@/core/remoteConfig';
import { ACTION_BUTTON_SIZE, ACTION_BUTTON_TYPES, ActionButton } from '@/ui/buttons/ActionButton';
import { Blur } from '@/ui/components/Blur';
import { CachedImage } from '@/ui/components/CachedImage';
import { NO_FOCUS_RING } from '@/ui/forms/inputs';
import { isEmail } from '@/ui/forms/validators';
import { useFade } from '@/ui/hooks/animatedValues';
import { useKeyboard } from '@/ui/keyboard/useKeyboard';
import { ModalLayer } from '@/ui/layers/ModalLayer';
import { Color, FontStyle, Padding, STATUS_BAR_HEIGHT } from '@/ui/tokens';

/**
 * Stands behind the dialog when the home has no picture, be it undefined, null or an empty string.
 */
const DEFAULT_PICTURE = require('@/src/images/terms_background.png');

type Props = {
  visible: boolean;
  /**
   * The address comes without outer spaces and has passed isEmail. The first name comes as typed
   * and may be empty.
   */
  onAccept: (firstName: string, email: string) => void;
  /**
   * Called by the cancel button and also when the layer asks to be closed.
   */
  onDecline: () => void;
  homeTitle?: string;
  /** The address of the home's picture. */
  homeImage?: string | null;
  /** What the form begins with. The introduction is then left out. */
  draft?: { firstName: string; email: string };
};

/**
 * The order of the props matters: a field may override the defaults above the spread, but not the
 * style below it. The placeholder doubles as the accessible name, since it is no longer seen once
 * something is typed.
 */
const Field = (props: TextInputProps & { ref?: React.Ref<TextInput> }) => (
  <TextInput
    aria-label={props.placeholder}
    placeholderTextColor={Color.WHITE_60}
    autoCorrect={false}
    spellCheck={false}
    {...props}
    style={[styles.field, NO_FOCUS_RING]}
  />
);

function Invitation({ onAccept, onDecline, homeTitle = '', homeImage, draft }: Omit<Props, 'visible'>) {
  // The draft is read on mount only. With one, the dialog begins at the fields with both texts
  // filled in; a draft that changes later alters neither the step nor the texts.
  const [introMode, setIntroMode] = useState(!draft);
  const [firstName, setFirstName] = useState(draft?.firstName ?? '');
  const [email, setEmail] = useState(draft?.email ?? '');
  const emailField = useRef<TextInput>(null);
  const keyboard = useKeyboard();
  const mail = useRemoteFlag('mail');
  const opacity = useFade(1, { from: 0 });
  const send = () => onAccept(firstName, email);

  // In the first field the return key submits without a blur, so the keyboard stays up while the
  // focus moves to the address. In the second it sends, but only an address that passes the test
  // which also enables the button. The note about mail needs a flag that came from the remote
  // source and is off; a value from elsewhere does not show it.
  const fields = (
    <>
      <Field
        placeholder={t('invite.firstName')}
        value={firstName}
        onChangeText={setFirstName}
        autoComplete="off"
        returnKeyType="next"
        submitBehavior="submit"
        onSubmitEditing={() => emailField.current?.focus()}
      />
      <Field
        ref={emailField}
        placeholder={t('invite.email')}
        value={email}
        onChangeText={(text) => setEmail(text.trim())}
        autoComplete="off"
        keyboardType="email-address"
        autoCapitalize="none"
        onSubmitEditing={() => isEmail(email) && send()}
      />
      {mail.source === 'remote' && !mail.value && <Text style={styles.note}>{t('invite.noMail')}</Text>}
    </>
  );

  // The introduction has no address to test, so the main button is disabled in the second step
  // only. Taps are handled while the keyboard is up, so a button reacts to the first press instead
  // of merely closing the keyboard. The empty view at the end shrinks from seven small paddings to
  // three when the keyboard takes up room.
  return (
    <Animated.View testID="InviteToShareDialog" style={[styles.screen, { opacity }]}>
      <StatusBar hidden />
      <CachedImage source={homeImage || DEFAULT_PICTURE} contentFit="cover" style={StyleSheet.absoluteFill} />
      <Blur tint="dark" strength={12} />
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
        <View style={styles.texts}>
          <Text style={styles.caption}>
            {t(introMode ? 'invite.sharingHome' : 'invite.inviteSome').toUpperCase()}
          </Text>
          <Text role="heading" numberOfLines={3} style={styles.title}>
            {homeTitle}
          </Text>
          {introMode ? <Text style={styles.body}>{t('invite.body', { homeTitle })}</Text> : fields}
        </View>
        <View style={styles.buttons}>
          <ActionButton
            title={t(introMode ? 'invite.continue' : 'invite.sendInvitation')}
            size={ACTION_BUTTON_SIZE.LARGE}
            disabled={!introMode && !isEmail(email)}
            onPress={introMode ? () => setIntroMode(false) : send}
          />
          <ActionButton
            title={t('invite.cancel')}
            size={ACTION_BUTTON_SIZE.LARGE}
            type={ACTION_BUTTON_TYPES.CANCEL}
            onPress={onDecline}
          />
          <View style={{ height: (keyboard.shown ? 3 : 7) * Padding.SMALL }} />
        </View>
      </ScrollView>
    </Animated.View>
  );
}

/** Invites somebody to the home: first what that means, then whom. Each opening starts afresh. */
export const InviteToShareOverlay = ({ visible, ...invitation }: Props) => (
  <ModalLayer visible={visible} onRequestClose={invitation.onDecline}>
    <Invitation {...invitation} />
  </ModalLayer>
);

/**
 * The page grows to at least the height of the screen, which puts the buttons at the bottom under
 * a short text; a longer text makes it scroll.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Color.GRAY_5 },
  page: { flexGrow: 1, justifyContent: 'space-between', paddingTop: STATUS_BAR_HEIGHT + 2 * Padding.MEDIUM },
  texts: { paddingHorizontal: 20, gap: Padding.MEDIUM },
  caption: { ...FontStyle.CAPS_SMALL, color: Color.WHITE },
  title: { ...FontStyle.TITLE_ENORMOUS, color: Color.WHITE },
  body: { ...FontStyle.TEXT_BIG, color: Color.WHITE },
  field: {
    ...FontStyle.TEXT_BIG,
    height: 48,
    paddingHorizontal: Padding.MEDIUM,
    color: Color.WHITE,
    borderRadius: 10,
    backgroundColor: Color.BLACK_30,
  },
  note: { ...FontStyle.TEXT_SMALL, color: Color.WHITE },
  buttons: { gap: Padding.MEDIUM, paddingTop: 2 * Padding.MEDIUM, paddingHorizontal: 40 },
});
