import { useEffect, useRef, useState } from 'react';
import { makeUID } from '@/core/localIds';
import { endUpload, keepUpload, type Upload } from '@/core/request/keptUploads';
import { watchPresence } from '@/platform/lifecycle/presence';
import { useOnHidden } from '@/ui/hooks/useOnHidden';

/**
 * For pictures in a window that has yet to hand them over. While the app is out of sight they stand on the device, since the
 * system may end it there, and they stay if the session ends: the next one of the same person sends them. `keep` does so at once,
 * for a step that takes long. `handOver` gives the id under which they go on: under another they would arrive twice if the app
 * ended just then.
 */
export function useKeptWhileHidden(describe: () => Omit<Upload, 'id'> | null) {
  const [id] = useState(makeUID);
  const isKept = useRef<() => boolean>(() => false);
  const keep = () => {
    const upload = describe();
    if (upload) isKept.current = keepUpload({ ...upload, id });
  };
  useOnHidden(keep);
  useEffect(() => {
    const forget = () => {
      if (isKept.current()) endUpload(id);
    };
    const end = watchPresence((inFront) => inFront && forget());
    return () => {
      end();
      forget();
    };
  }, [id]);
  const handOver = () => {
    isKept.current = () => false;
    return id;
  };
  return { keep, handOver };
}
