import { useSelector } from 'react-redux';
import { userId } from '@/core/session/selectors';
import { FETCH_USER, fetchUser } from '@/data/general/actions';
import { useRequest } from '@/ui/hooks/useRequest';

/** Brings the name, the address and the settings of whoever is signed in up to date. */
export function useAccount() {
  const id = useSelector(userId);
  return useRequest(FETCH_USER, id && fetchUser.fetch({ id }));
}
