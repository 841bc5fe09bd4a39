import { useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import type { InAppMessage } from '@/core/constants/guidance';
import { canHandleDeepLink, handleDeepLink } from '@/core/deepLinks/deepLinks';
import { t } from '@/core/i18n/translate';
import { ensureURLProtocol, isURL, openLink } from '@/core/links';
import { dispatch } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { messages } from '@/data/quickStart/actions';
import { getScreenMessage } from '@/data/quickStart/selectors';
import { ButtonColors, RoundedButton } from '@/ui/buttons/RoundedButton';
import { useLayoutTransition } from '@/ui/hooks/animatedValues';
import { Collapsible } from '@/ui/lists/Collapsible';
import { Padding } from '@/ui/tokens';
import { AdditionalMessage, Message } from './parts/Message';
import { MessageToggle, TOGGLE_TIME } from './parts/MessageToggle';
import { isBigButtonMode, offersButtons, offersToStop, toggled } from './parts/messageRules';

const SPACER_TIME = 150;
const CARD_TOP = 2 * Padding.MEDIUM;

export type MessageBlockProps = {
  /** The key of the screen whose message it shows. */
  screen: string;
  /** Kept free under the big bulb, so that the host's content starts below it. */
  contentPadding?: number;
  /** What the block keeps of its height when it is collapsed. */
  collapsedHeight?: number;
  /** Closes what lies over the app's screens, before a button of the message opens one of them. */
  onLeave?: () => void;
};

/** The message that explains a screen, or the bulb that it has shrunk to. Nothing, once it is dismissed. */
export function MessageBlock(props: MessageBlockProps) {
  const message = useSelector((state: RootState) => getScreenMessage(state, props.screen));
  return message && <Block key={props.screen} {...props} message={message} />;
}

type BlockProps = MessageBlockProps & { message: InAppMessage };

function Block({ screen, message: stored, contentPadding = 0, collapsedHeight = 0, onLeave }: BlockProps) {
  const [longPressed, setLongPressed] = useState(false);
  const [leaving, setLeaving] = useState(false);
  const message = leaving ? { ...stored, collapsed: true } : stored;
  const { collapsed } = message;
  const big = isBigButtonMode(message);
  const spacer = useLayoutTransition(collapsed && big ? contentPadding : 0, SPACER_TIME);

  const toggleMessage = (longPress: boolean) => {
    if (collapsed) setLongPressed(big && longPress);
    dispatch(messages.update({ screen, message: toggled(message) }));
  };

  const onActionPress = (url: string) => {
    if (!isURL(url)) return;
    if (!canHandleDeepLink(url)) return void openLink(ensureURLProtocol(url), { outside: true });
    onLeave?.();
    void handleDeepLink({ url });
  };

  const onDismiss = () => {
    setLeaving(true);
    // Not a timer of the component: the wish holds also when the screen is left during the fade.
    setTimeout(() => dispatch(messages.remove({ screen })), TOGGLE_TIME);
  };

  return (
    <View style={[styles.block, { paddingTop: collapsedHeight }]}>
      {/* The card starts equally far down whatever the block keeps, so it may have to reach up into that. */}
      <View style={[styles.through, !collapsed && { marginTop: Math.min(0, CARD_TOP - collapsedHeight) }]}>
        <Collapsible
          collapsed={collapsed}
          style={[styles.cards, { paddingTop: Math.max(0, CARD_TOP - collapsedHeight) }]}
        >
          <Message message={message} />
          {offersButtons(message, longPressed) &&
            message.additionalButtons?.map((button) => (
              <AdditionalMessage key={button.action} message={button} onPress={onActionPress} />
            ))}
          {offersToStop(message, longPressed) && (
            <RoundedButton
              title={t('messages.stop')}
              buttonColor={ButtonColors.ORANGE}
              onPress={onDismiss}
              touchableContainerStyle={styles.stop}
            />
          )}
        </Collapsible>
      </View>
      <Animated.View style={[styles.through, { height: spacer }]} />
      <MessageToggle collapsed={collapsed} big={big} leaving={leaving} onToggle={toggleMessage} />
    </View>
  );
}

const styles = StyleSheet.create({
  // The bulb hangs over what follows the block, and must be pressable there.
  block: { zIndex: 1, pointerEvents: 'box-none' },
  through: { pointerEvents: 'box-none' },
  cards: { paddingBottom: 2 * Padding.MEDIUM },
  stop: { alignSelf: 'center', maxWidth: '100%', marginTop: 2 * Padding.MEDIUM },
});
