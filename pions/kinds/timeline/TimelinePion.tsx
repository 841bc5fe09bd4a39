/*
 * Shows an event with its title and period, and a mark when it is left off the timeline. One plain
 * copy of the item feeds the drawing and the shared text, and the period is computed once for
 * both. A press opens the event editor, which gets the original immutable item.
 */
import { StyleSheet, Text, View } from 'react-native';
import { EMPTY_FUNCTION } from '@/core/constants/empty';
import { PionTypes } from '@/core/constants/pions';
import { getTimePeriodString } from '@/core/dates/dates';
import { t } from '@/core/i18n/translate';
import { toPlain } from '@/core/immutable';
import { openEventEditor } from '@/pions/event/openEventEditor';
import { PionKind, type PionKindProps } from '@/pions/frame/PionKind';
import { shareText } from '@/ui/device/share';
import { Outline } from '@/ui/icons/drawings/Drawing';
import { Color, FontStyle, Padding } from '@/ui/tokens';

const MARK = { width: 20, height: 18 };

/** Only for an event that is known to be left off: some lists fetch their events without the flag. */
const LeftOffMark = () => (
  <View accessible role="img" aria-label={t('controls.notOnTimeline')} style={styles.mark}>
    <Outline name="offTimeline" size={MARK.width} height={MARK.height} color={Color.BLACK_50} />
  </View>
);

/** An event as an item of a folder. The event has a title of its own, beside the item's. */
export function TimelinePion(props: PionKindProps) {
  const { pion, card, navigate = EMPTY_FUNCTION } = props;
  const event = toPlain(pion);
  // An event without dates gives an empty text, which is neither drawn nor shared.
  const period = getTimePeriodString(event.startDate, event.endDate, event.timeGranularity);

  // The folder at hand decides the id; without one, the folder stored in the event is used.
  const open = () =>
    openEventEditor({
      pion,
      cardId: card?.get('id') ?? event.card,
      backTitle: card?.get('title') ?? undefined,
      navigate,
    });

  const share = () => {
    // An empty event title falls back to the item's title. The description falls back only when it
    // is null or undefined. Empty entries are filtered out afterwards, so they leave no blank
    // lines.
    const lines = [
      event.eventTitle || event.title,
      period,
      event.timelineDescription ?? event.payload?.description,
    ];
    void shareText('Timeline', lines.filter(Boolean).join('\n'));
  };

  return (
    <PionKind {...props} type={PionTypes.TIMELINE} open={open} actions={{ share }}>
      <View style={styles.line}>
        {event.showOnTimeline === false && <LeftOffMark />}
        <Text style={styles.title}>{event.eventTitle}</Text>
      </View>
      {period !== '' && <Text style={styles.period}>{period}</Text>}
    </PionKind>
  );
}

/**
 * The top margin centres the mark on the first line of the title: with a line height of 24 it
 * would be (24 - 18) / 2 = 3. A title of several lines leaves the mark at the top.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row' },
  mark: { marginRight: Padding.TINY, marginTop: (FontStyle.TITLE_SMALL.lineHeight - MARK.height) / 2 },
  title: { ...FontStyle.TITLE_SMALL, flexShrink: 1, color: Color.BLACK_80 },
  period: { ...FontStyle.TEXT_NORMAL, marginTop: 1, color: Color.BLACK_80 },
});
