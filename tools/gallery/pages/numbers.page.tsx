import { useState } from 'react';
import { SelectorButton } from '@/ui/buttons/SelectorButton';
import { MaskedTextInput, type MaskedTextInputProps } from '@/ui/popups/amount/MaskedTextInput';
import { getDecimalSeparator } from '@/ui/popups/amount/numberText';
import { VirtualKeyboard } from '@/ui/popups/amount/VirtualKeyboard';
import { usePopup } from '@/ui/popups/context';
import { type AmountOptions, PopupType } from '@/ui/popups/types';
import { Page, Section } from '../Page';
import { useResult } from '../useResult';

export const title = 'Numbers and amounts';

function Field(field: Omit<MaskedTextInputProps, 'onChangeText'>) {
  const [value, setValue] = useState(field.value);
  return <MaskedTextInput {...field} value={value} onChangeText={setValue} />;
}

export default function Numbers() {
  const { tell, result } = useResult();
  const { showOverlay } = usePopup();
  const open = (options: AmountOptions) => () =>
    showOverlay({ type: PopupType.AMOUNT, onClose: tell('amount'), ...options });
  const onBlur = tell('left');

  return (
    <>
      {result}
      <Page>
        <Section title="Amount popup" row>
          <SelectorButton title="Empty" onPress={open({})} />
          <SelectorButton title="From a receipt" onPress={open({ value: '1,234.50', currency: 'EUR' })} />
        </Section>
        <Section title="Fields">
          <Field placeholder="Area" value={120} suffix="m2" onBlur={onBlur} />
          <Field
            placeholder="Price"
            value="2450000"
            decimalSeparator=","
            thousandSeparator=" "
            onBlur={onBlur}
          />
          <Field placeholder="Rooms" precision={0} onBlur={onBlur} />
          <Field
            placeholder="Interest"
            prefix="(%)"
            mask={`[0]${getDecimalSeparator()}[00]`}
            onBlur={onBlur}
          />
        </Section>
        <Section title="Keypad for whole numbers">
          <VirtualKeyboard decimal={false} onPress={tell('key')} />
        </Section>
      </Page>
    </>
  );
}
