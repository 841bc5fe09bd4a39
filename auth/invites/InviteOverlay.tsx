/*
 * Covers the screen with an invitation to a home and collects the answer. `InviteOverlay` holds
 * the picture and switches between two pages over it: the offer with its two answers, and an
 * explanation that leads back to the offer. The answers themselves are carried out by the parent's
 * `onAccept` and `onDecline`, and it is the parent that takes the overlay away.
 */
import { type ReactNode, useLayoutEffect, useRef, useState } from 'react';
import {
  Animated,
  LayoutAnimation,
  ScrollView,
  StatusBar,
  StyleSheet,
  Text,
  View,
  type ViewStyle,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';
import { getFrame, isKavloApp } from '@/core/config';
import { t } from '@/core/i18n/translate';
import { firstName } from '@/data/general/selectors';
import type { HomeInvite } from '@/data/records';
import { takeFocus } from '@/platform/input/focus';
import { ACTION_BUTTON_SIZE, ACTION_BUTTON_TYPES, ActionButton } from '@/ui/buttons/ActionButton';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { CachedImage } from '@/ui/components/CachedImage';
import { Veil } from '@/ui/components/Veil';
import { useFade } from '@/ui/hooks/animatedValues';
import { ModalLayer } from '@/ui/layers/ModalLayer';
import { Color, FontStyle, getHitSlopN, Padding, SCREEN_ANIMATION_DURATION } from '@/ui/tokens';

/**
 * Stands in whenever the home, its image or the image's address is missing or empty.
 */
const DEFAULT_PICTURE = isKavloApp
  ? require('@/src/images/vorla/defaultHome.png')
  : require('@/src/images/terms_background.png');
const LINK_REACH = getHitSlopN(4);

/** Until a promise that it gives has settled, neither answer can be given again. */
type Answer = () => unknown;
type Props = { homeInvite: HomeInvite; onAccept: Answer; onDecline: Answer };

/** Its children stand at the bottom, and scroll where a small screen or large type leaves no room. */
function Page({ style, children }: { style?: ViewStyle; children: ReactNode }) {
  const page = useRef<View>(null);
  const { bottom } = useSafeAreaInsets();
  // Runs once for each page that appears. The offer and the explanation each mount a `Page` of
  // their own, so the focus moves along at every switch, and a screen reader does not stay with
  // what has gone.
  useLayoutEffect(() => takeFocus(page.current), []);
  return (
    <View ref={page} style={styles.fill}>
      <ScrollView contentContainerStyle={styles.page}>
        <View style={[styles.column, { paddingBottom: MARGIN + bottom }, style]}>{children}</View>
      </ScrollView>
    </View>
  );
}

/**
 * The texts grow to fill the page, which pushes the button to the foot while they stay centred in
 * the space above it.
 */
function Explanation({ onClose }: { onClose: () => void }) {
  return (
    <View style={styles.explanation}>
      <Page style={styles.filling}>
        <View style={styles.explanationTexts}>
          <Text role="heading" style={styles.explanationTitle}>
            {t('invite.explanationTitle')}
          </Text>
          <Text style={styles.explanationText}>{t('invite.explanationText')}</Text>
        </View>
        <ActionButton title={t('invite.ok')} size={ACTION_BUTTON_SIZE.LARGE} onPress={onClose} />
      </Page>
    </View>
  );
}

function Offer({ homeInvite, onAccept, onDecline, onExplain }: Props & { onExplain: () => void }) {
  const invitedName = useSelector(firstName);
  // This state goes when the explanation replaces the offer. For that reason the link below is
  // disabled while an answer is under way: on coming back, both buttons would be free again with
  // the first answer still running.
  const [underWay, setUnderWay] = useState<'accept' | 'decline'>();
  const { inviteOwner, home } = homeInvite;
  // Missing names are dropped before joining, so a first name alone leaves no stray space. With
  // neither name the result is an empty string, and `||` goes on to the e-mail address.
  const owner =
    [inviteOwner?.firstName, inviteOwner?.lastName].filter(Boolean).join(' ') || inviteOwner?.email;

  // Both buttons are disabled during either answer, but only the pressed one shows that it is
  // loading.
  const button = (name: 'accept' | 'decline', answer: Answer) => ({
    title: t(`invite.${name}`),
    size: ACTION_BUTTON_SIZE.LARGE,
    loading: underWay === name,
    disabled: underWay !== undefined,
    onPress: async () => {
      setUnderWay(name);
      // An answer that returns no promise frees the buttons almost at once, so a parent has to
      // return the promise of its request.
      await answer();
      setUnderWay(undefined);
    },
  });

  return (
    <Page>
      <Veil />
      <Text role="heading" style={styles.invitation}>
        {`${invitedName || t('invite.noName')},\n${owner} ${t('invite.share', { title: home?.title })}`}
      </Text>
      <ActionButton {...button('accept', onAccept)} />
      <ActionButton {...button('decline', onDecline)} type={ACTION_BUTTON_TYPES.CANCEL} />
      <Touchable
        hitSlop={LINK_REACH}
        disabled={underWay !== undefined}
        onPress={onExplain}
        style={styles.link}
      >
        <Text style={styles.linkText}>{t('invite.explanationLink')}</Text>
      </Touchable>
    </Page>
  );
}

/** An invitation to a home, over the picture of that home. Only an answer closes it. */
export function InviteOverlay(props: Props) {
  const [isExplaining, setExplaining] = useState(false);
  // Starts one window height down and ends at 0, so the overlay slides up from below when it is
  // mounted.
  const translateY = useFade(0, { from: getFrame().height, duration: SCREEN_ANIMATION_DURATION });

  // Returns a handler, so `explain(true)` can be given directly as a property. The layout
  // animation has to be set up before the state changes, as it applies to the next layout.
  const explain = (shown: boolean) => () => {
    LayoutAnimation.easeInEaseOut();
    setExplaining(shown);
  };

  // A request to close, such as Android's Back, only leads from the explanation to the offer. On
  // the offer itself the value is already `false`, and the invitation stays until it is answered.
  return (
    <ModalLayer level="invitation" onRequestClose={explain(false)}>
      <StatusBar hidden />
      <Animated.View style={[styles.screen, { transform: [{ translateY }] }]}>
        <CachedImage
          source={props.homeInvite.home?.image?.largeUrl || DEFAULT_PICTURE}
          contentFit="cover"
          style={StyleSheet.absoluteFill}
        />
        {isExplaining ? (
          <Explanation onClose={explain(false)} />
        ) : (
          <Offer {...props} onExplain={explain(true)} />
        )}
      </Animated.View>
    </ModalLayer>
  );
}

/**
 * Used further up, but only while rendering, when the whole module has been evaluated.
 */
const MARGIN = 40;

/**
 * `page` grows to the full height and puts its content at the bottom; content that is taller makes
 * it scroll. The white ground of `explanation` hides the home's picture, which shows through
 * behind the offer.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  screen: { flex: 1, backgroundColor: Color.GRAY_5 },
  page: { flexGrow: 1, justifyContent: 'flex-end' },
  filling: { flexGrow: 1 },
  column: { gap: Padding.MEDIUM, padding: MARGIN },
  invitation: {
    ...FontStyle.TITLE_BIG,
    color: Color.WHITE,
    textAlign: 'center',
    marginBottom: 2 * Padding.MEDIUM,
  },
  link: { alignSelf: 'center', marginTop: Padding.MEDIUM },
  linkText: { ...FontStyle.TITLE_MICRO, color: Color.WHITE },
  explanation: { flex: 1, backgroundColor: Color.WHITE },
  explanationTexts: { flexGrow: 1, justifyContent: 'center', gap: 2 * Padding.MEDIUM },
  explanationTitle: { ...FontStyle.TITLE_BIG, textAlign: 'center' },
  explanationText: { ...FontStyle.TEXT_BIG, color: Color.GRAY_5, textAlign: 'center' },
});
