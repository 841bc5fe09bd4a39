import { useState } from 'react';
import { Text, TextInput, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { AcceptButton, buttonsStyle, DeclineButton, HorizontalButtons } from '@/ui/buttons/decisionButtons';
import { FAB } from '@/ui/buttons/FAB';
import { IconButton } from '@/ui/buttons/IconButton';
import { ImageButton } from '@/ui/buttons/ImageButton';
import { ExpandedTouchable } from '@/ui/buttons/touchables/ExpandedTouchable';
import { HeightType, Tappable } from '@/ui/buttons/touchables/Tappable';
import { Ellipsis } from '@/ui/components/Ellipsis';
import { AppButtons } from '@/ui/icons/registry';
import { Color, FontStyle, Padding, SMALLEST_TOUCH_AREA } from '@/ui/tokens';
import { Page, Section } from '../Page';

export const title = 'Other buttons';

export default function OtherButtons() {
  const [presses, setPresses] = useState(0);
  const onPress = () => setPresses(presses + 1);
  const disc = { onPress, iconSize: 18, diameter: 33, color: Color.WHITE, backgroundColor: Color.IOS_BLUE };
  const image = { onPress, width: 40 };
  const pair = { declineTitle: t('pion.options'), acceptTitle: t('pion.save'), onDismiss: onPress, onPress };

  return (
    <Page>
      <Section title={`Pressed ${presses} times`}>
        <TextInput
          aria-label="A field"
          placeholder="A field keeps its focus through a press"
          style={[FontStyle.TEXT_BIG, { height: SMALLEST_TOUCH_AREA }]}
        />
      </Section>
      <Section title="IconButton, ImageButton" row>
        <IconButton
          accessibilityLabel="Search"
          iconName="search"
          iconSize={20}
          width={44}
          onPress={onPress}
        />
        <IconButton {...disc} accessibilityLabel="Add" iconName="plus" shadowRadius={3} />
        <IconButton
          {...disc}
          accessibilityLabel="Fade"
          iconName="cog"
          color={Color.GREY}
          show={presses % 2 === 1}
        />
        <IconButton
          label={t('header.back')}
          labelStyle={FontStyle.TEXT_BIG}
          iconName="chevron-left"
          iconSize={18}
          width={44}
          onPress={onPress}
        />
        <ImageButton {...image} label="Close" source={AppButtons.CLOSE.medium.blue} />
        <ImageButton {...image} label="Done" source={AppButtons.DONE.medium.green} withShadow />
        <ImageButton {...image} label="Camera" source={AppButtons.CAMERA} withShadow>
          <Text>3</Text>
        </ImageButton>
      </Section>
      <Section title="ExpandedTouchable" row>
        <ExpandedTouchable onPress={onPress}>
          <Text style={FontStyle.TEXT_BIG}>{t('common.skipThis')}</Text>
        </ExpandedTouchable>
      </Section>
      <Section title="Tappable" row ground={Color.EVENT_KEY}>
        {Object.values(HeightType).map((height) => (
          <Tappable key={height} label={height} heightType={height} onPress={onPress}>
            <Ellipsis />
          </Tappable>
        ))}
        <Tappable widthType="wide" colorType="light" heightType="tiny" onPress={onPress}>
          <Text style={[FontStyle.TITLE_TINY, { color: Color.WHITE }]}>{t('header.placeInFolder')}</Text>
        </Tappable>
      </Section>
      <Section title="AcceptButton, DeclineButton" ground={Color.EVENT_KEY}>
        <AcceptButton title={t('common.continue')} onPress={onPress} />
        <AcceptButton title={t('common.continue')} onPress={onPress} disabled withShadow={false} />
        <DeclineButton title={t('common.skipThis')} onPress={onPress} />
      </Section>
      <View style={{ marginHorizontal: Padding.SMALL }}>
        <HorizontalButtons {...pair} />
        <HorizontalButtons
          {...pair}
          containerStyle={buttonsStyle.buttonsContainer}
          declineStyle={buttonsStyle.declineContainer}
          declineText={buttonsStyle.declineText}
        />
      </View>
      <View style={{ height: 100 }}>
        <FAB doneMode enableInnerContainer={false} onPress={onPress} />
      </View>
      <FAB showFABText fabText={t('tasks.createNewTask')} onPress={onPress} />
    </Page>
  );
}
