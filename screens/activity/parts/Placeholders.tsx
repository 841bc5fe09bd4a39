/*
 * Draws the centred text that stands in for an empty list. `Placeholder` looks up its title and
 * subtitle by the name of a tab, while `InboxPlaceholder` asks the store whether the current home
 * has an address, and shows either that address or the texts of the `new` tab.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import type { TextKeyIn } from '@/core/i18n/keys';
import { t } from '@/core/i18n/translate';
import { currentHomeId } from '@/core/session/selectors';
import type { RootState } from '@/core/store/types';
import { getHomeEmailById } from '@/data/homes/selectors';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { HomeEmailLink } from './HomeEmailLink';

/** What a tab says when its list is empty. */

const Block = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.block}>
    <Text allowFontScaling={false} style={[styles.text, styles.title]}>
      {title}
    </Text>
    {children}
  </View>
);

type Tab = 'all' | 'todo' | 'new' | 'tips';
/**
 * The `satisfies` checks below hold the built keys against this type, so a tab name that lacks a
 * title or a subtitle text fails to compile.
 */
type Key = TextKeyIn<'activity.placeholders'>;

export const Placeholder = ({ tab }: { tab: Tab }) => (
  <Block title={t(`activity.placeholders.${`${tab}.title` satisfies Key}`)}>
    <Text allowFontScaling={false} style={[styles.text, styles.subtitle]}>
      {t(`activity.placeholders.${`${tab}.subtitle` satisfies Key}`)}
    </Text>
  </Block>
);

/** Not every home server takes mail in. Without it a home has no address. */
export function InboxPlaceholder() {
  const hasAddress = useSelector((state: RootState) =>
    Boolean(getHomeEmailById(state, currentHomeId(state))),
  );
  if (!hasAddress) return <Placeholder tab="new" />;
  return (
    <Block title={t('settings.propertiesPlaceholder')}>
      <HomeEmailLink />
    </Block>
  );
}

/**
 * The block fills its parent. `box-none` lets touches beside its children through to what lies
 * beneath, while the address link can still be pressed.
 */
const styles = StyleSheet.create({
  block: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 15,
    paddingHorizontal: Padding.BIG,
    pointerEvents: 'box-none',
  },
  text: { color: Color.BLACK_50, textAlign: 'center' },
  title: FontStyle.TITLE_TINY,
  subtitle: FontStyle.TEXT_SMALL,
});
