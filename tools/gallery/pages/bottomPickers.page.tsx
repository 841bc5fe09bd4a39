/*
 * Opens bottom sheets of four sorts and reports what is chosen in them. `shown` names the open
 * sheet, and the effects follow from it: visibility, the buttons of the modal picker and the first
 * scroll. A chosen line is told through `tell` and the sheet is then asked to slide away; `hide`,
 * given to the sheets as their close handler, clears `shown`.
 */
import { useRef, useState } from 'react';
import { t } from '@/core/i18n/translate';
import { SelectorButton } from '@/ui/buttons/SelectorButton';
import { useTimeout } from '@/ui/hooks/useTimeout';
import { CheckMark } from '@/ui/icons/drawings/brand';
import { AppIcons } from '@/ui/icons/registry';
import { ModalLayer } from '@/ui/layers/ModalLayer';
import { BottomPicker, type BottomPickerHandle } from '@/ui/pickers/BottomPicker';
import { InfoItem } from '@/ui/pickers/InfoItem';
import { LocationsPicker } from '@/ui/pickers/LocationsPicker';
import { ModalBottomPicker } from '@/ui/pickers/ModalBottomPicker';
import { PickerList } from '@/ui/pickers/PickerList';
import { ALL_HOMES_ITEM } from '@/ui/rows/pseudoItems';
import { Page, Section } from '../Page';
import { useResult } from '../useResult';

export const title = 'Bottom pickers';

/**
 * `as const` makes the names a union type, so a misspelt name in a comparison with `shown` fails
 * the type check.
 */
const SHEETS = ['Whole', 'Long', 'With buttons', 'Homes'] as const;
const image = AppIcons.RECEIPT.free;

export default function BottomPickers() {
  const { tell, result } = useResult();
  // Undefined means that no sheet is open. A single value also rules out two at once.
  const [shown, setShown] = useState<(typeof SHEETS)[number]>();
  // One ref serves the plain sheet and the modal one, as `shown` makes at most one of them
  // visible.
  const sheet = useRef<BottomPickerHandle>(null);
  // The scroll waits for a timer because the sheet must first be mounted and have filled the ref.
  // `Whole` goes to its end, the other names to the partly visible position. The delay is null
  // while nothing is shown.
  useTimeout(
    () => sheet.current?.[shown === 'Whole' ? 'scrollToEnd' : 'scrollToPartVisible'](),
    shown ? 0 : null,
  );

  const hide = () => setShown(undefined);
  // Leaves `shown` as it is, so that the sheet stays mounted while it slides. Calling `hide` here
  // would take it away at once.
  const slideOut = () => sheet.current?.scrollToClose();
  // Returns a handler: `choose('image')` in the markup does nothing until the line is pressed.
  const choose = (text: string) => () => {
    tell('line')(text);
    slideOut();
  };

  // The result stands outside `Page` and so does not scroll away with it. The homes picker, unlike
  // the modal picker, is mounted only while it is shown.
  return (
    <>
      {result}
      <Page>
        <Section title="Sheets" row>
          {SHEETS.map((name) => (
            <SelectorButton key={name} title={name} onPress={() => setShown(name)} />
          ))}
        </Section>
        <Section title="A list that dims its marked line">
          <PickerList
            list={[
              { id: 'kitchen', title: 'Kitchen' },
              { id: 'attic', title: 'Attic' },
            ]}
            currentItemId="attic"
            allItem={ALL_HOMES_ITEM}
            selectItem={tell('room')}
            addButtonText="Add a room"
            onPressAddButton={tell('add')}
          />
        </Section>
      </Page>

      <ModalLayer visible={shown === 'Whole'} onRequestClose={hide}>
        <BottomPicker ref={sheet} onClose={hide}>
          <InfoItem text="A drawing" icon={CheckMark} onPress={choose('drawing')} />
          <InfoItem
            text="An image, and a text that is too long for its line"
            image={image}
            onPress={choose('image')}
          />
          <InfoItem
            text="No divider"
            hasDivider={false}
            right={<SelectorButton title="3" onPress={choose('badge')} />}
            onPress={choose('last')}
          />
        </BottomPicker>
      </ModalLayer>
      <ModalBottomPicker
        ref={sheet}
        visible={shown === 'Long' || shown === 'With buttons'}
        withButtons={shown === 'With buttons'}
        inboxPickerClose={hide}
        acceptSelectedInboxPions={choose('done')}
        onClose={hide}
        onRequestClose={hide}
      >
        {Array.from({ length: 20 }, (_, index) => `Line ${index + 1}`).map((text) => (
          <InfoItem key={text} text={text} image={image} onPress={choose(text)} />
        ))}
      </ModalBottomPicker>
      {shown === 'Homes' && (
        <LocationsPicker
          enabled
          underline
          title={t('settings.chooseHome')}
          currentLocationId="home-1"
          closeModal={hide}
          onChangeLocation={({ title }) => tell('home')(title)}
        />
      )}
    </>
  );
}
