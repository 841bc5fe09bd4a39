import { useDispatch, useSelector } from 'react-redux';
import type { ScreenNavigation } from '@/core/navigation/types';
import { createTemporaryCardAccess } from '@/data/cards/actions';
import { getCreatedTemporaryCardAccess } from '@/data/cards/selectors';
import { shareText } from '@/ui/device/share';
import { useOnChange } from '@/ui/hooks/useOnChange';

/**
 * Hands a link that was just made to the share sheet. The link does not say which folder it opens, so only the screen
 * in view takes it.
 */
export function useSharedLink(title: string, navigation: Pick<ScreenNavigation, 'isFocused'>) {
  const dispatch = useDispatch();
  const access = useSelector(getCreatedTemporaryCardAccess);
  useOnChange(access, () => {
    if (!access || !navigation.isFocused()) return;
    void shareText(title, access.get('cardPublicUrl'));
    dispatch(createTemporaryCardAccess.reset());
  });
}
