import { FlatList, ScrollView } from 'react-native';
import { AppIcons } from '@/ui/icons/registry';
import { usePopup } from '@/ui/popups/context';
import { PopupType } from '@/ui/popups/types';
import { Row } from '@/ui/rows/Row';
import { iconSize, Padding, rowType } from '@/ui/tokens';

export const title = 'A popup over 1,000 rows';

const NAMES = Array.from({ length: 1000 }, (_, index) => `Item ${index + 1}`);
const pickerItems = ['Open', 'Share', 'Move', 'Rename', 'Delete'].map((label) => ({
  label,
  icon: AppIcons.PEN.free,
}));

function Item({ name }: { name: string }) {
  const { showOverlay } = usePopup();
  return (
    <Row
      type={rowType.value}
      title={name}
      icon={AppIcons.DOCUMENT.squared}
      iconSize={iconSize.normal}
      underline
      onPress={() => showOverlay({ type: PopupType.PION_MENU, headerText: name, pickerItems })}
    />
  );
}

/** With `&drawn=all` in the address no row is left out, which no screen of the app does. */
export default function PopupOverList() {
  const padding = { paddingHorizontal: Padding.MEDIUM };
  return new URLSearchParams(location.search).get('drawn') === 'all' ? (
    <ScrollView contentContainerStyle={padding}>
      {NAMES.map((name) => (
        <Item key={name} name={name} />
      ))}
    </ScrollView>
  ) : (
    <FlatList data={NAMES} renderItem={({ item }) => <Item name={item} />} contentContainerStyle={padding} />
  );
}
