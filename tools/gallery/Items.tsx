/*
 * Draws example pions with the components found for their types in
 * `ConnectedPionComponentsByType`. `Items` walks through the sections and makes an id for each
 * example; `Item` fills in the fields that the example leaves out and hands the pion over with one
 * shared card. Navigation is replaced by a toast that tells the route.
 */
import { View } from 'react-native';
import type { PionType } from '@/core/constants/pions';
import { toImmutable } from '@/core/immutable';
import type { Card, Pion } from '@/data/records';
import { ConnectedPionComponentsByType } from '@/pions/componentTables';
import type { PionKindProps } from '@/pions/frame/PionKind';
import { Badges } from '@/pions/status/Badges';
import { Toast } from '@/ui/overlays/Toast';
import { Color, Padding } from '@/ui/tokens';
import { Page, Section } from './Page';

const tell = (message: string) => void Toast({ message });
const card = toImmutable<Card>({ id: 'card-1', title: 'Kitchen', home: 'home-1' });
const createdAt = '2021-03-03T12:00:00Z';

/**
 * Only `type` is required. `place` is no part of the record: it is passed to the component as
 * extra props.
 */
export type Example = Partial<Omit<Pion, 'type'>> & { type: PionType; place?: Partial<PionKindProps> };

/** A plain picture, so that the page needs no server. */
export const picture = (hue: number, width = 300, height = 400) =>
  `data:image/svg+xml,${encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}"><rect width="100%" height="100%" fill="hsl(${hue} 40% 75%)"/><path d="M40 60h160M40 100h200M40 140h120" stroke="#555" stroke-width="12"/></svg>`,
  )}`;

function Item({ place, ...fields }: Example & { id: string }) {
  const Kind = ConnectedPionComponentsByType[fields.type];
  // The defaults come before the spread, so an example can replace them, with `read: false` for
  // instance.
  const pion = toImmutable<Pion>({ card: 'card-1', home: 'home-1', read: true, createdAt, ...fields });
  const navigate = (route: string) => tell(route);
  // A type without a component shows its badges alone. `place` is spread last and so can replace
  // even `navigate`.
  return (
    <View style={{ marginHorizontal: -Padding.MEDIUM }}>
      <Badges pion={pion} cardId="card-1" />
      {Kind && <Kind pion={pion} card={card} navigate={navigate as PionKindProps['navigate']} {...place} />}
    </View>
  );
}

/** Items as a folder draws them, in sections. */
export const Items = ({ sections }: { sections: Record<string, Example[]> }) => (
  <Page>
    {Object.entries(sections).map(([name, examples]) => (
      <Section key={name} title={name} ground={Color.VORLA_BACKGROUND_GREY}>
        {examples.map((example, index) => {
          // The second example of a section `Notes` gets `Notes-1`. An id in the example itself
          // wins over this one, but the key stays.
          const id = `${name}-${index}`;
          return <Item key={id} id={id} {...example} />;
        })}
      </Section>
    ))}
  </Page>
);
