import { useRef, useState } from 'react';
import { useRemoteFlag } from '@/core/remoteConfig';
import { useFrame } from '@/ui/layers/useFrame';
import { fetchStreetViewMetadata, getAddressFromSuggestion, getImageSource } from '../../address/places';
import type { PlaceSuggestion, StreetViewMetadata } from '../../address/types';

const NO_METADATA: StreetViewMetadata = {};

/** The address that was found last, and the picture of its street. Only a server with a maps key has pictures. */
export function useStreetImage() {
  const { width, height } = useFrame();
  const hasMaps = useRemoteFlag('maps').value;
  const [suggestion, setSuggestion] = useState<PlaceSuggestion | null>(null);
  const [streetViewMetadata, setMetadata] = useState(NO_METADATA);
  const latest = useRef(suggestion);

  const hold = (next: PlaceSuggestion | null) => {
    latest.current = next;
    setSuggestion(next);
  };

  /** Fails without an address, and when nothing is known about its picture. */
  const updateSuggestionAndMetadata = async (next: PlaceSuggestion | null) => {
    hold(next);
    if (!next) throw new Error('No address was found');
    const found = await fetchStreetViewMetadata(getAddressFromSuggestion(next));
    const { latitude: lat, longitude: lng } = next.position;
    const isUnseen = found.status === 'ZERO_RESULTS' && lat !== undefined && lng !== undefined;
    // The street number can be changed faster than the answers come.
    if (latest.current === next) setMetadata(isUnseen ? { location: { lat, lng } } : found);
  };

  const address = getAddressFromSuggestion(suggestion);
  return {
    suggestion,
    streetViewMetadata,
    googleImageUrl:
      hasMaps && suggestion ? getImageSource({ address, streetViewMetadata, width, height }) : null,
    updateSuggestionAndMetadata,
    forgetSuggestion: () => hold(null),
  };
}
