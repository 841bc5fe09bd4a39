/*
 * Lays out the recognition switch and a row for each product field in a sheet that snaps to set
 * heights. It keeps no state: values, the active field and the open position come from `sheet`,
 * and taps and moves go back to it.
 */
import { t } from '@/core/i18n/translate';
import { SnapSheet } from '@/ui/pickers/SnapSheet';
import { PRODUCT_FIELDS } from '../../brand/fieldNames';
import { RecognizeItem } from './RecognizeItem';
import { SNAP_POINTS } from './snapPoints';
import { TypePlateFieldItem } from './TypePlateFieldItem';
import type { useSheetState } from './useSheetState';

type Props = {
  sheet: ReturnType<typeof useSheetState>;
  /** The words of the page are known. */
  hasWords: boolean;
};

/** The four fields of a product, and the switch for the words on the page. */
export function FieldSheet({ sheet, hasWords }: Props) {
  // `active` marks a row only while recognizing is on. With it off and `model` active, no row is
  // marked, yet the switch still gets the model's title.
  const { values, active } = sheet;
  const { isRecognizeMode } = sheet.state;
  return (
    <SnapSheet
      ref={sheet.handle}
      snapPoints={SNAP_POINTS}
      initialIndex={sheet.isOpen ? 1 : 0}
      onOpenStart={sheet.onOpen}
      onCloseEnd={sheet.onClose}
      onPositionChange={sheet.onPositionChange}
    >
      <RecognizeItem
        active={isRecognizeMode}
        onToggle={sheet.toggle}
        withAnimation={isRecognizeMode && !hasWords}
        title={active ? t(`editBrand.dataFields.${active}Title`) : undefined}
      />
      {PRODUCT_FIELDS.map((name) => (
        <TypePlateFieldItem
          key={name}
          name={name}
          value={values[name]}
          active={isRecognizeMode && name === active}
          onPress={() => sheet.tapField(name)}
        />
      ))}
    </SnapSheet>
  );
}
