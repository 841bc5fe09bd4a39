/*
 * Chooses the header for a folder's screen: while tags are edited a bare edit header, otherwise a
 * back button, an optional title and the menu. It keeps no state, so its props alone decide what
 * is drawn.
 */
import type { ReactNode } from 'react';
import type { ScreenNavigation } from '@/core/navigation/types';
import { BackButton } from '@/ui/headers/BackButton';
import { EditHeader } from '@/ui/headers/EditHeader';
import { Title } from '@/ui/titles/Title';
import { Color } from '@/ui/tokens';
import { CardTitleHeader } from '../../header/CardTitleHeader';

type Props = {
  navigation: ScreenNavigation;
  title: string;
  /** The name of the page that Back leads to. */
  backTitle: string;
  /** The large title has been scrolled away. */
  isTitleInBar: boolean;
  isTagging: boolean;
  isLightMode: boolean;
  color: string;
  menu: ReactNode;
  onBack: () => void;
  editTitle: () => void;
};

export function Bar({
  navigation,
  title,
  backTitle,
  isTitleInBar,
  isTagging,
  isLightMode,
  color,
  menu,
  onBack,
  editTitle,
}: Props) {
  // The menu is handed to both headers, but `onBack`, `backTitle` and `editTitle` have no effect
  // here.
  if (isTagging) return <EditHeader navigation={navigation} hasLeft={false} right={menu} />;
  // Back carries a label only until the title moves into the bar; then the label is empty and a
  // tap or a long press on the title starts editing.
  return (
    <CardTitleHeader
      left={
        <BackButton
          onPress={onBack}
          title={isTitleInBar ? '' : backTitle}
          color={color}
          testID="CardScreen.CardScreenBackButton"
        />
      }
      title={
        isTitleInBar && (
          <Title
            unified
            title={title}
            titleCase="regular"
            titleStyle={{ color: isLightMode ? Color.BLACK() : Color.WHITE }}
            onPress={editTitle}
            onLongPress={editTitle}
          />
        )
      }
      right={menu}
    />
  );
}
