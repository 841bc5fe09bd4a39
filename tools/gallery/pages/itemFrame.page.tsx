/*
 * Shows the frame around an item in the states it can take: in a folder, in search, in the
 * activity feed and in the inbox. Example builds an item from the shared base fields and wraps the
 * same text in PionKind, with its own expanded state. An event that opens a popup and two menus
 * follow. Handlers answer with a toast, except for the popup and the expanding.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { requestAction } from '@/core/actions/toolkit';
import { toImmutable } from '@/core/immutable';
import { TOGGLE_JUST_CREATED } from '@/data/pions/actions';
import type { Card, Pion } from '@/data/records';
import type { FramedType } from '@/pions/frame/kindRules';
import { PionKind, type PionKindProps } from '@/pions/frame/PionKind';
import { PionMenu } from '@/pions/frame/PionMenu';
import { TimelinePion } from '@/pions/kinds/timeline/TimelinePion';
import { AppIcons } from '@/ui/icons/registry';
import { Toast } from '@/ui/overlays/Toast';
import { usePopup } from '@/ui/popups/context';
import { PopupType } from '@/ui/popups/types';
import { MiniTag } from '@/ui/tags/MiniTag';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { Page, Section } from '../Page';
import { store } from '../store';

export const title = 'The frame of an item';

const tell = (message: string) => () => void Toast({ message });
/**
 * Two hours before the module loads, as 7,200,000 ms is 2 × 60 × 60 × 1000. It is worked out once,
 * so the item ages while the gallery stays open.
 */
const createdAt = new Date(Date.now() - 7_200_000).toISOString();
const card = toImmutable<Card>({ id: 'card-1', title: 'Kitchen' });
/**
 * Whatever is spread after it wins. Items count as read here, so an unread example has to say
 * `read: false`.
 */
const base = {
  title: 'Dishwasher',
  card: 'card-1',
  cardInfo: { id: 'card-1', title: 'Kitchen' },
  home: 'home-1',
  read: true,
  createdAt,
  updatedAt: createdAt,
  createdBy: { id: 'maja', firstName: 'Maja' },
};
/**
 * One entry with a description, and one without it in the danger style.
 */
const items = [
  { label: 'Rename', description: 'Change the title', icon: AppIcons.TITLE.free, onPress: tell('rename') },
  { label: 'Delete', icon: AppIcons.TRASH.free, isDangerStyle: true, onPress: tell('delete') },
];

/**
 * Props of PionKind may be given as they are; `fields` changes the item itself, and `expands` is
 * passed on as shouldBeExpandable.
 */
type ExampleProps = Partial<PionKindProps> & { type: FramedType; fields?: Partial<Pion>; expands?: boolean };

/**
 * The order of the spreads decides. Fields come after the base, so { title: '' } turns
 * "Dishwasher" into an empty title. The rest, `place`, comes last on PionKind and can replace a
 * handler set above it. The id equals the type unless fields give another, so two examples of one
 * type would share an id.
 */
function Example({ type, fields, expands, ...place }: ExampleProps) {
  // Kept per example, so opening one leaves the others closed. When true, the text loses its limit
  // of one line.
  const [expanded, setExpanded] = useState(false);
  return (
    <View style={{ marginHorizontal: -Padding.MEDIUM }}>
      <PionKind
        pion={toImmutable<Pion>({ ...base, id: type, type, ...fields })}
        card={card}
        type={type}
        open={tell('open')}
        del={tell('delete')}
        actions={{ share: tell('share') }}
        shouldBeExpandable={expands}
        expanded={expanded}
        toggleExpanded={() => setExpanded(!expanded)}
        {...place}
      >
        <Text numberOfLines={expanded ? undefined : 1} style={FontStyle.TEXT_NORMAL}>
          Clean the filter once a month, and run it empty on the hottest programme twice a year.
        </Text>
      </PionKind>
    </View>
  );
}

/**
 * The base title is blanked, and the text stands in eventTitle instead.
 */
const event: Pion = {
  ...base,
  id: 'event',
  type: 'timeline',
  title: '',
  eventTitle: 'The kitchen was renovated',
  startDate: '2019-05-03T12:00:00Z',
  endDate: '2019-06-20T12:00:00Z',
  timeGranularity: 'date',
};

function Event() {
  const { showOverlay } = usePopup();
  // Adds showOnTimeline to a copy, so the event drawn on the page stays without it.
  const showInPopup = () =>
    showOverlay({ type: PopupType.PION_NOTIFICATION, pion: { ...event, showOnTimeline: true } });
  return (
    <View style={{ marginHorizontal: -Padding.MEDIUM }}>
      <TimelinePion pion={toImmutable(event)} card={card} onPress={showInPopup} />
    </View>
  );
}

const GROUND = Color.VORLA_BACKGROUND_GREY;

export default function ItemFrame() {
  // Dispatches in the state initializer because that runs during the first render, before the
  // examples below are rendered; an effect would come after them. The id 'photo' is the one
  // Example derives from the type, so the action concerns the photo item. The state value is not
  // used.
  useState(() => store.dispatch(requestAction(TOGGLE_JUST_CREATED)({ id: 'photo' })));
  return (
    <Page>
      <Section title="In a folder" ground={GROUND}>
        <Example type="note" expands shouldBeHighlighted />
        <Example type="photo" fields={{ title: '' }} />
        <Example
          type="brand"
          fields={{
            read: false,
            autoCreated: true,
            title: 'A title that takes more than one line of the plate',
          }}
        />
        <Example type="pdf" fields={{ payload: { status: 'convert' } }} />
        <Example type="tip" fields={{ read: false, title: 'Save the receipt' }} />
      </Section>
      <Section title="In search, the activity feed and the inbox" ground={GROUND}>
        <Example type="url" fromSearch shouldShowNewBadge />
        <Example type="youtube" fromActivity shouldShowNewBadge />
        <Example type="receipt" fromActivity isActivityInboxTab />
        <Example type="typePlate" fromActivity isCardInboxTab isSelected />
        <Example type="arNote" richTag={<MiniTag title="No folder" />} />
      </Section>
      <Section title="An event; a press shows it in the popup" ground={GROUND}>
        <Event />
      </Section>
      <Section title="PionMenu" ground={GROUND}>
        <View style={{ flexDirection: 'row', justifyContent: 'space-between' }}>
          <PionMenu items={items} testID="plain" />
          <PionMenu items={items} unified testID="unified" />
        </View>
      </Section>
    </Page>
  );
}
