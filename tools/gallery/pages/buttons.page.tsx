/*
 * Sets out the text buttons in their variants: rounded ones by colour, size and state, action
 * buttons by type, and selector buttons of which three form a working choice. Colours, sizes and
 * small action types are taken from the components' own constants, so a new value there appears
 * here by itself. The one piece of state is the chosen tab.
 */
import { useState } from 'react';
import { t } from '@/core/i18n/translate';
import { ACTION_BUTTON_TYPES, ActionButton } from '@/ui/buttons/ActionButton';
import { ButtonColors, RoundedButton, RoundedButtonSize } from '@/ui/buttons/RoundedButton';
import { SelectorButton } from '@/ui/buttons/SelectorButton';
import { CheckMark, PlusSign } from '@/ui/icons/drawings/brand';
import { AppIcons } from '@/ui/icons/registry';
import { Color } from '@/ui/tokens';
import { Page, Section } from '../Page';

/**
 * The gallery reads this export for the contents and for the bar above the page, so the name must
 * stay `title`.
 */
export const title = 'Text buttons';

/**
 * Gives a button a press handler without an effect. The selector button titled `Not pressable`
 * gets no handler at all, which is the difference it shows.
 */
const nothing = () => {};
/**
 * White is left out here and has a section of its own on a coloured ground.
 */
const ON_WHITE = Object.values(ButtonColors).filter((color) => color !== ButtonColors.WHITE);

export default function TextButtons() {
  // Index among the icons picked below, beginning with the first. There the filter runs before
  // `slice(0, 3)`, so icons that lack a `white` or a `free` form do not use up the three places.
  const [tab, setTab] = useState(0);
  const done = t('header.done');

  // `flatMap` gives all colours filled and then all inversed, so four colours would make eight
  // buttons. Each colour thus occurs twice, which is why the key joins it with the flag. The fixed
  // widths of 120 and 160 show how a title fits a given space.
  return (
    <Page>
      <Section title="RoundedButton: colours, filled and inversed" row>
        {[false, true].flatMap((inversed) =>
          ON_WHITE.map((color) => (
            <RoundedButton key={`${color}${inversed}`} title={done} buttonColor={color} inversed={inversed} />
          )),
        )}
      </Section>
      <Section title="RoundedButton: white" row ground={Color.EVENT_KEY}>
        <RoundedButton title={done} buttonColor={ButtonColors.WHITE} />
      </Section>
      <Section title="RoundedButton: sizes and states" row>
        {Object.values(RoundedButtonSize).map((size) => (
          <RoundedButton key={size} title={size} size={size} />
        ))}
        <RoundedButton title="Disabled" disabled />
        <RoundedButton title="Shadow" withShadow />
        <RoundedButton title="Icon" buttonColor="GREY" leftIcon={AppIcons.ADD.free} />
        <RoundedButton title="Icon" buttonColor="GREY" rightIcon={AppIcons.ADD.free} />
        <RoundedButton title="Drawing" buttonColor="GREY" rightSvg={<CheckMark />} />
        <RoundedButton title={t('header.placeInFolder')} width={120} />
        <RoundedButton title={t('card.emptyTitleAlert.content')} width={160} />
      </Section>
      <Section title="ActionButton: small" row ground={Color.VORLA_BRIGHT_SAND}>
        {Object.values(ACTION_BUTTON_TYPES).map((type) => (
          <ActionButton key={type} title={type} type={type} onPress={nothing} />
        ))}
      </Section>
      <Section title="ActionButton: large">
        <ActionButton title={done} size="large" type="border" icon={PlusSign} onPress={nothing} />
        <ActionButton title={done} size="large" loading onPress={nothing} />
        <ActionButton title={t('card.emptyTitleAlert.content')} size="large" disabled onPress={nothing} />
      </Section>
      <Section title="SelectorButton" row>
        {Object.entries(AppIcons)
          .filter(([, icon]) => 'white' in icon && 'free' in icon)
          .slice(0, 3)
          .map(([key, icon], index) => (
            <SelectorButton
              key={key}
              title={key}
              icon={icon}
              active={index === tab}
              onPress={() => setTab(index)}
            />
          ))}
        <SelectorButton title="By name" icon="add_free" onPress={nothing} />
        <SelectorButton title="Not pressable" />
        <SelectorButton title="Björkvägen 12" size="large" hasTriangle onPress={nothing} />
      </Section>
    </Page>
  );
}
