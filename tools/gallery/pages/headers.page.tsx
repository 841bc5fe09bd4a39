/*
 * Lines up the app's header bars and their buttons, each bar in a coloured strip of its own.
 * Presses are answered by toasts instead of real navigation, apart from the move button, which
 * drives a small loading state. The sample card, image and navigation are made once at module
 * level and passed to the bars that need them.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { toImmutable } from '@/core/immutable';
import type { Card, ImageFile } from '@/data/records';
import { SimpleHeader } from '@/screens/onboarding/home/SimpleHeader';
import { Ellipsis } from '@/ui/components/Ellipsis';
import { Back } from '@/ui/headers/Back';
import { BackButton } from '@/ui/headers/BackButton';
import { BarButton } from '@/ui/headers/BarButton';
import { EditHeader } from '@/ui/headers/EditHeader';
import { Burger, Cog } from '@/ui/headers/glyphButtons';
import { Header } from '@/ui/headers/Header';
import { HeaderButton } from '@/ui/headers/HeaderButton';
import { MovePionButton } from '@/ui/headers/MovePionButton';
import { PionHeader } from '@/ui/headers/PionHeader';
import { Search, SearchPreview } from '@/ui/headers/Search';
import { SearchHeader } from '@/ui/headers/SearchHeader';
import { TransparentHeader } from '@/ui/headers/TransparentHeader';
import { Toast } from '@/ui/overlays/Toast';
import { PionTitle } from '@/ui/titles/PionTitle';
import { Title } from '@/ui/titles/Title';
import { Color, NAVIGATION_BAR_HEIGHT, Padding } from '@/ui/tokens';
import { Page, Section } from '../Page';

export const title = 'Headers';

/**
 * Works in two steps: tell('Back') shows nothing yet, but returns the handler that does. The
 * handler ignores the arguments of the press, and `void` drops what Toast returns.
 */
const tell = (message: string) => () => void Toast({ message });
/**
 * Each method shows its own name, so a header that calls goBack produces a toast saying "goBack"
 * and the page stays where it is.
 */
const navigation = { navigate: tell('navigate'), goBack: tell('goBack'), dispatch: tell('dispatch') };
/**
 * The long title gives EditHeader more text than a narrow bar can hold.
 */
const card = toImmutable<Card>({ id: 'card-1', title: 'The boiler in the cellar under the old wing' });
/**
 * Takes the address out of what require returns, so that must be an object with a uri and not a
 * bare asset number.
 */
const image = toImmutable<ImageFile>({
  id: 'image-1',
  mediumUrl: require('@/src/images/terms_background.png').uri,
});

/** Bars lie over the top of their parent, from edge to edge. */
const Room = ({ ground = Color.EVENT_KEY, children }: { ground?: string; children: ReactNode }) => (
  <View style={[styles.room, { backgroundColor: ground }]}>{children}</View>
);

/**
 * Both forms of title are tried on TransparentHeader: a plain string, here too long for the bar,
 * and a Title element with a subtitle.
 */
export default function Headers() {
  // MovePionButton sets this and the Done button clears it. Done exists just while it is true, so
  // the two can be pressed in turn as often as you like.
  const [isLoading, setIsLoading] = useState(false);
  const back = <BackButton title={t('header.back')} onPress={tell('Back')} />;
  // The two Headers get the pair by spreading, so the keys must match the prop names.
  // TransparentHeader takes the left one alone and puts a cancel button at the right.
  const glyphs = { left: <Cog onPress={tell('Cog')} />, right: <Burger /> };

  return (
    <Page>
      <Section title="SimpleHeader">
        <View style={styles.picture}>
          <SimpleHeader title="Your home" navigation={navigation} />
        </View>
      </Section>
      <Section title="TransparentHeader">
        <Room ground={Color.WHITE}>
          <TransparentHeader
            left={back}
            right={<HeaderButton title={t('header.done')} onPress={tell('Done')} />}
          />
        </Room>
        <Room ground={Color.ACTION_VORLA}>
          <TransparentHeader
            withShadow={false}
            left={glyphs.left}
            title="A title that is too long for its room"
            right={<BarButton title={t('header.cancel')} />}
          />
        </Room>
        <Room>
          <TransparentHeader title={<Title title="Kitchen" subtitle="Ground floor" titleCase="regular" />} />
        </Room>
      </Section>
      <Section title="PionHeader, EditHeader">
        <Room>
          <PionHeader
            left={<Back onPress={tell('Back')} />}
            title={<PionTitle title="Dishwasher" />}
            right={<Ellipsis />}
          />
        </Room>
        <Room>
          <EditHeader navigation={navigation} card={card} />
        </Room>
        <Room ground={Color.VORLA_BRIGHT_SAND}>
          <PionHeader
            title={
              <MovePionButton
                navigation={navigation}
                isLoading={isLoading}
                onPress={() => setIsLoading(true)}
              />
            }
            right={isLoading && <HeaderButton title={t('header.done')} onPress={() => setIsLoading(false)} />}
          />
        </Room>
      </Section>
      <Section title="Header">
        <Room>
          <Header {...glyphs} title="Blurred" image={image} />
        </Room>
        <Room>
          <Header {...glyphs} title="Unified" unified />
        </Room>
      </Section>
      <Section title="SearchHeader, Search, SearchPreview" ground={Color.EVENT_KEY}>
        <Room>
          <SearchHeader cancelSearch={tell('Cancel')} />
        </Room>
        <Search openSearch={tell('Search')} />
        <SearchPreview openSearch={tell('Search')} />
      </Section>
    </Page>
  );
}

/**
 * A bar that lies over its parent adds no height to it. Without a fixed height the rooms would
 * collapse and the bars would cover one another.
 */
const styles = StyleSheet.create({
  picture: {
    height: 2 * NAVIGATION_BAR_HEIGHT,
    marginHorizontal: -Padding.MEDIUM,
    backgroundColor: Color.EVENT_KEY,
  },
  room: { height: NAVIGATION_BAR_HEIGHT + Padding.SMALL, marginHorizontal: -Padding.MEDIUM },
});
