/*
 * Draws a row that opens and closes a group of radio options below it. Only the open state lives
 * here. The tick is worked out from `selected` on each render, so a choice shows once the owner
 * passes new data.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { showUnfolded } from '@/platform/input/scrolling';
import { Shade } from '@/ui/components/Shade';
import { AppIcons } from '@/ui/icons/registry';
import { iconSize, Padding, rowType } from '@/ui/tokens';
import type { AccordionItem, RowAccordionOption, RowKindProps } from '../listTypes';
import { Row } from '../Row';
import { pick } from './pick';

/**
 * `onPress` is left out because the item's function expects `{ isExpanded }`, not a press; the row
 * gets `handleRowPress` instead.
 */
const FIELDS = [
  'type',
  'title',
  'value',
  'icon',
  'iconSize',
  'counter',
  'color',
  'valueIcon',
  'valueIconColor',
  'valueIconSize',
  'noValueText',
] as const;
const SHADE_STRENGTH = 3;

/**
 * Unless `renderValue` is set the value is passed as an empty text. An option without `onPress`
 * hands on `undefined` rather than a function that does nothing.
 */
function Option({ data, underline, checked }: RowKindProps<RowAccordionOption> & { checked: boolean }) {
  return (
    <Row
      type={rowType.value}
      title={data.label}
      value={data.renderValue ? data.value : ''}
      icon={data.icon}
      iconSize={data.iconSize}
      rightIcon={checked ? AppIcons.CHECKMARK.free : undefined}
      rightIconSize={iconSize.small}
      rightIconStyle={styles.check}
      rightContainerStyle={styles.right}
      choice={{ role: 'radio', checked }}
      onPress={data.onPress && (() => data.onPress?.(data.value))}
      underline={underline}
    />
  );
}

/** A row that unfolds its options below itself. Choosing one leaves them open. */
export function RowAccordion({ data, underline }: RowKindProps<AccordionItem>) {
  const { collapsibleData: options = [], selected } = data;
  const [isExpanded, setExpanded] = useState(false);

  // Both lines read the `isExpanded` of this render, so a closed row sets `true` and reports
  // `true`.
  const handleRowPress = () => {
    setExpanded(!isExpanded);
    data.onPress?.({ isExpanded: !isExpanded });
  };

  // The group is mounted at each opening, which is when `showUnfolded` gets its view. While it is
  // open, the shade at its bottom replaces the row's separator. Without `selected` no option
  // matches.
  return (
    <>
      <Row
        {...pick(data, FIELDS)}
        chevron
        chevronRotated={isExpanded}
        onPress={handleRowPress}
        underline={underline && !isExpanded}
      />
      {isExpanded && (
        <View ref={showUnfolded} role="radiogroup" style={styles.options}>
          {options.map((option, index) => (
            <Option
              key={`RowAccordion_${option.label}-${option.title}`}
              data={option}
              checked={option.value.toLowerCase() === selected?.toLowerCase()}
              underline={index < options.length - 1}
            />
          ))}
          <Shade from="top" strength={SHADE_STRENGTH} />
          {underline && <Shade from="bottom" strength={SHADE_STRENGTH} />}
        </View>
      )}
    </>
  );
}

/**
 * The group reaches `Padding.MEDIUM` past the row on both sides. Its padding puts the left edge of
 * the options back, and `right` does so for their right ends.
 */
const styles = StyleSheet.create({
  options: { marginHorizontal: -Padding.MEDIUM, paddingLeft: Padding.MEDIUM },
  right: { marginRight: Padding.MEDIUM },
  check: { marginLeft: Padding.SMALL, marginRight: 0 },
});
