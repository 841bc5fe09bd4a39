import { useMemo } from 'react';
import {
  type GestureResponderEvent,
  type StyleProp,
  StyleSheet,
  Text,
  type TextProps,
  type TextStyle,
} from 'react-native';
import { isWeb } from '@/core/config';
import { hasWebScheme } from '@/core/links';
import { openPage } from '@/ui/device/openPage';
import { Color } from '@/ui/tokens';
import { findLinks } from './parts/findLinks';

type Props = Omit<TextProps, 'children'> & {
  children?: string | null;
  linkStyle?: StyleProp<TextStyle>;
  /** Cuts the text there. A link that is cut still leads to its whole address. */
  shownLength?: number;
  /** Mail addresses and phone numbers are links too. */
  withContacts?: boolean;
  /** Gets a web address with its scheme. Without it, the page opens in the browser that the user has chosen. */
  onLinkPress?: (url: string) => void;
};

/** As a real link it is reached by the Tab key and has the browser's own menu. */
const anchor = (href: string) => isWeb && { href, hrefAttrs: { rel: 'noopener noreferrer' } };

/** A text in which the links can be pressed. A press on a link does not reach what lies around the text. */
export function LinkedText({
  children,
  linkStyle,
  shownLength = Number.POSITIVE_INFINITY,
  withContacts,
  onLinkPress,
  ...others
}: Props) {
  const runs = useMemo(() => findLinks(children ?? '', withContacts), [children, withContacts]);

  const press = (url: string) => (event?: GestureResponderEvent) => {
    event?.preventDefault();
    if (onLinkPress && hasWebScheme(url)) onLinkPress(url);
    else void openPage(url);
  };

  return (
    <Text {...others}>
      {runs.map(({ start, text: whole, url }) => {
        const text = whole.slice(0, Math.max(0, shownLength - start));
        return url && text ? (
          <Text
            key={start}
            role="link"
            {...anchor(url)}
            onPress={press(url)}
            style={[styles.link, linkStyle]}
          >
            {text}
          </Text>
        ) : (
          text
        );
      })}
    </Text>
  );
}

const styles = StyleSheet.create({
  link: { color: Color.LINK_PION_SUGGESTION, textDecorationLine: 'underline' },
});
