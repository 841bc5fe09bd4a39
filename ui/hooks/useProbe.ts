import { useEffect, useState } from 'react';

/** What `probe` last found at an address. A failure, or an answer for an earlier address, changes nothing. */
export function useProbe<Finding>(
  address: string | null | undefined,
  probe: (address: string) => Promise<Finding>,
) {
  const [finding, setFinding] = useState<Finding>();
  useEffect(() => {
    if (!address) return;
    let isWanted = true;
    probe(address).then(
      (found) => isWanted && setFinding(found),
      () => {},
    );
    return () => {
      isWanted = false;
    };
  }, [address, probe]);
  return address ? finding : undefined;
}
