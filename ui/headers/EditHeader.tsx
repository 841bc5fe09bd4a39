import type { Map as ImmutableMap } from 'immutable';
import { useMemo, useRef } from 'react';
import { StyleSheet, TextInput } from 'react-native';
import { isWeb } from '@/core/config';
import type { ScreenNavigation } from '@/core/navigation/types';
import type { ImmutableCard } from '@/data/records';
import { dismissKeyboard, isKeyboardUp } from '@/platform/input/keyboard';
import { Tag } from '@/ui/buttons/Tag';
import { Ellipsis } from '@/ui/components/Ellipsis';
import { InLayer } from '@/ui/layers/InLayer';
import { Back } from './Back';
import { MovePionButton, type MovePionButtonProps } from './MovePionButton';
import { openFolder } from './openFolder';
import { PionHeader, type PionHeaderProps } from './PionHeader';

type Props = Omit<PionHeaderProps, 'title'> &
  Pick<MovePionButtonProps, 'pion' | 'onMovePionComplete'> & {
    navigation: Pick<ScreenNavigation, 'navigate' | 'goBack' | 'dispatch'>;
    save?: () => void;
    /** Given by a screen that has something to save. */
    values?: ImmutableMap<string, unknown>;
    card?: ImmutableCard | null;
    hasLeft?: boolean;
    /** The route that the screen was opened from. */
    fromSourceScreen?: string;
  };

/** The header of a pion shown full-screen: its folder in the middle, and no way out that loses an edit. */
export function EditHeader({
  navigation,
  save,
  values,
  card,
  pion,
  hasLeft = true,
  left,
  right = <Ellipsis />,
  fromSourceScreen,
  onMovePionComplete,
  ...bar
}: Props) {
  const spareField = useRef<TextInput>(null);
  const spare = useMemo(
    () => <TextInput ref={spareField} aria-hidden tabIndex={isWeb ? -1 : undefined} style={styles.unseen} />,
    [],
  );

  /** A field that is being edited saves itself when it loses the focus, so it is not saved here as well. */
  const finishEditing = () => {
    if (isKeyboardUp()) {
      spareField.current?.focus();
      dismissKeyboard();
    } else if (values) {
      save?.();
    }
  };

  const goBack = () => {
    finishEditing();
    navigation.goBack();
  };

  const openCard = (tag: ImmutableCard) => {
    finishEditing();
    openFolder(navigation, tag, fromSourceScreen);
  };

  const title = card ? (
    <Tag isHeaderTag tag={card} onPress={openCard} />
  ) : (
    <MovePionButton pion={pion} navigation={navigation} onMovePionComplete={onMovePionComplete} />
  );

  return (
    <>
      <InLayer level="toast">{spare}</InLayer>
      <PionHeader
        {...bar}
        title={title}
        left={left || (hasLeft && <Back onPress={goBack} />)}
        right={right}
      />
    </>
  );
}

const styles = StyleSheet.create({
  // A field that is taken out of the layout cannot have the focus.
  unseen: { position: 'absolute', width: 1, height: 1, padding: 0, opacity: 0, pointerEvents: 'none' },
});
