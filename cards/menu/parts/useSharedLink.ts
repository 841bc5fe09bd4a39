import { useSelector } from 'react-redux';
import type { ScreenNavigation } from '@/core/navigation/types';
import { dispatch } from '@/core/store/storeRef';
import { createTemporaryCardAccess } from '@/data/cards/actions';
import { getCreatedTemporaryCardAccess } from '@/data/cards/selectors';
import { shareText } from '@/ui/device/share';
import { useOnChange } from '@/ui/hooks/useOnChange';

type Folder = { id?: string | null; title: string };

/** Hands a link to this folder that was just made to the share sheet, unless the person has gone elsewhere meanwhile. */
export function useSharedLink({ id, title }: Folder, navigation: Pick<ScreenNavigation, 'isFocused'>) {
  const access = useSelector(getCreatedTemporaryCardAccess);
  useOnChange(access, () => {
    if (!access || access.get('cardId') !== id || !navigation.isFocused()) return;
    void shareText(title, access.get('cardPublicUrl'));
    dispatch(createTemporaryCardAccess.reset());
  });
}
