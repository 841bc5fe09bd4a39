import type { ImageSourcePropType } from 'react-native';
import { type AppIcon, isIconEntry } from '@/ui/icons/entry';
import { findIconByName } from '@/ui/icons/findIcon';

/** A file name without its ending, a whole entry of the registry, or an image. */
export type SelectorIcon = string | AppIcon | ImageSourcePropType;

export function selectorIconSource(
  icon: SelectorIcon,
  { active, richIcon }: { active: boolean; richIcon: boolean },
): ImageSourcePropType | undefined {
  if (typeof icon === 'string') return findIconByName(icon);
  if (!isIconEntry(icon)) return icon;
  if (active) return icon.white;
  return richIcon ? icon.rich : icon.free;
}
