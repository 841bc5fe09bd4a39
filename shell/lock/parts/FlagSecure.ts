import { type ReactNode, useLayoutEffect } from 'react';
import { logError } from '@/core/errors/report';
import { setWindowSecure } from '@/platform/system/secureWindow';

function setActive(active: boolean) {
  if (FlagSecure.isActive === active) return;
  FlagSecure.isActive = active;
  setWindowSecure(active).catch((error) => logError('[AppLock:secureWindow]', error));
}

/** While it is mounted, Android keeps the app out of screenshots and blank in the app switcher. */
export function FlagSecure({ children = null }: { children?: ReactNode }) {
  useLayoutEffect(() => {
    FlagSecure.activate();
    return FlagSecure.deactivate;
  }, []);
  return children;
}

FlagSecure.isActive = false;
FlagSecure.activate = () => setActive(true);
FlagSecure.deactivate = () => setActive(false);
