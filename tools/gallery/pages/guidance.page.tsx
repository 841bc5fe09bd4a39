/*
 * Puts the top headers, tooltips, hints, a tutorial and the in-app messages on one page. Tooltips,
 * hints and messages come from loops over the app's own constants, so a new entry there shows up
 * here. The one piece of state is whether the picture header is expanded.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TooltipAligns } from '@/core/constants/app';
import { HVW_TUTORIALS, IN_APP_MESSAGES } from '@/core/constants/guidance';
import { getShortenedCurrentLocale, t } from '@/core/i18n/translate';
import type { ScreenNavigation } from '@/core/navigation/types';
import { RoundedButton } from '@/ui/buttons/RoundedButton';
import { Hints, openHintOverlay } from '@/ui/hints/hints';
import { MessageBlock } from '@/ui/hints/MessageBlock';
import { Tooltip } from '@/ui/hints/Tooltip';
import { TutorialComponent } from '@/ui/hints/TutorialComponent';
import { Color, Padding } from '@/ui/tokens';
import { TopHeader } from '@/ui/topHeader/TopHeader';
import { Page, Section } from '../Page';

export const title = 'Top header, messages and hints';

/**
 * Has just these two methods, and the double cast hides that from the type check. A component that
 * calls another one, such as goBack, would throw here, so add the method first.
 */
const navigation = { push() {}, setParams() {} } as unknown as ScreenNavigation;

export default function Guidance() {
  // Shared by two callbacks of the picture header: the image toggle and the notification press
  // both flip it.
  const [expanded, setExpanded] = useState(true);
  // Spread into the first two headers, which then differ in shadows and expansion. The third takes
  // the navigation and an active tab instead.
  const header = { navigation, title: t('tabbar.tasks'), withSearch: true };

  // In the tooltip loop index 0 is the odd one out: it points up and has no badge, while those
  // after it point down with one. The slice keeps one tutorial, and an empty list would leave its
  // section empty rather than fail.
  return (
    <Page>
      <Section title="TopHeader">
        <View style={styles.wide}>
          <TopHeader {...header} withShadows />
          <View style={styles.picture}>
            <TopHeader
              {...header}
              expanded={expanded}
              onToggleImage={() => setExpanded(!expanded)}
              onNotificationPress={() => setExpanded(!expanded)}
            />
            <TopHeader navigation={navigation} active="properties" />
          </View>
        </View>
      </Section>
      <Section title="Tooltip">
        {Object.values(TooltipAligns).map((align, index) => (
          <Tooltip
            key={align}
            text={`${t('hintTooltips.tags')}\n${t('hintTooltips.tap')}`}
            textAlign="center"
            direction={index ? 'down' : 'up'}
            tooltipAlign={align}
            triangleAlign={align}
            showTimeDelay={0}
            withBadge={index > 0}
          />
        ))}
      </Section>
      <Section title="Hints; their pictures come from a home server">
        {Object.values(Hints).map((id) => (
          <RoundedButton key={id} title={id} onPress={() => openHintOverlay({ id })} />
        ))}
      </Section>
      <Section title="TutorialComponent; its pictures come from a home server, too">
        {HVW_TUTORIALS.slice(0, 1).map((tutorial) => (
          <View key={tutorial.name} style={[styles.wide, styles.tutorial]}>
            <TutorialComponent
              tutorial={tutorial}
              locale={getShortenedCurrentLocale()}
              onBackButtonPress={() => {}}
            />
          </View>
        ))}
      </Section>
      {Object.keys(IN_APP_MESSAGES).map((screen) => (
        <Section key={screen} title={`MessageBlock: ${screen}`}>
          <View testID={screen} style={styles.wide}>
            <MessageBlock screen={screen} collapsedHeight={2 * Padding.MEDIUM} contentPadding={Padding.BIG} />
          </View>
        </Section>
      ))}
    </Page>
  );
}

/**
 * The negative margin lets content reach Padding.MEDIUM beyond its section on either side.
 */
const styles = StyleSheet.create({
  wide: { marginHorizontal: -Padding.MEDIUM },
  tutorial: { height: 400 },
  picture: { marginTop: 2 * Padding.MEDIUM, backgroundColor: Color.EVENT_KEY },
});
