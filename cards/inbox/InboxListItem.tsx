import { memo } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { EMPTY_CARD } from '@/core/constants/empty';
import { PionTypes } from '@/core/constants/pions';
import type { ScreenNavigation } from '@/core/navigation/types';
import type { ImmutablePion } from '@/data/records';
import { ConnectedPionComponentsByType, InboxTabActivityPionComponentsByType } from '@/pions/componentTables';
import { isShown } from '@/pions/kinds/isShown';
import { PionsStyles } from '@/ui/tokens';
import { FoldingRow, foldAway } from '../pions/FoldingRow';

const kindOf = (type: string) =>
  InboxTabActivityPionComponentsByType[type] && ConnectedPionComponentsByType[type];

const CONTENT: Partial<Record<string, (pion: ImmutablePion) => unknown>> = {
  [PionTypes.PHOTO]: (pion) => pion.get('photos')?.size,
  [PionTypes.URL]: (pion) => pion.get('url'),
  [PionTypes.YOUTUBE]: (pion) => pion.get('url'),
};

/** A folder shows these empty too, so that they can be filled there. */
const isFilled = (pion: ImmutablePion): boolean => {
  const contentOf = CONTENT[pion.get('type')];
  return !contentOf || Boolean(contentOf(pion));
};

/** Whether `InboxListItem` draws the item at all. */
export const isPionValid = (pion: ImmutablePion): boolean =>
  Boolean(kindOf(pion.get('type'))) && isFilled(pion) && isShown(pion);

type Props = {
  pion: ImmutablePion;
  navigation?: Pick<ScreenNavigation, 'push'>;
  onPress: (pion: ImmutablePion) => void;
  /** Drawn as in the activity feed's inbox. */
  isActivityInboxTab?: boolean;
  /** Drawn with a check box. */
  isCardInboxTab?: boolean;
  isSelected?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  /** The raised look of a row with a check box. */
  shadowsStyle?: StyleProp<ViewStyle>;
};

/** An item that lies in no folder, as a row. */
export const InboxListItem = memo(function InboxListItem({
  pion,
  navigation,
  isActivityInboxTab = true,
  isCardInboxTab = false,
  containerStyle,
  shadowsStyle,
  ...row
}: Props) {
  const Kind = kindOf(pion.get('type'));
  if (!Kind || !isPionValid(pion)) return null;
  const id = pion.get('id');
  return (
    <FoldingRow pionId={id}>
      <View testID={`InboxItem#${id}`}>
        <Kind
          {...row}
          fromActivity
          pion={pion}
          card={EMPTY_CARD}
          navigate={navigation?.push as ScreenNavigation['navigate']}
          onDismiss={() => foldAway(id)}
          isActivityInboxTab={isActivityInboxTab}
          isCardInboxTab={isCardInboxTab}
          style={containerStyle}
          shadowsStyle={isCardInboxTab ? shadowsStyle : PionsStyles.shadowsPlateElevated}
        />
      </View>
    </FoldingRow>
  );
});
