/*
 * Finds the image to draw for a selector button, whichever of the three forms its icon is given
 * in. The table of file names is built once, when the module loads.
 */
import type { ImageSourcePropType } from 'react-native';
import { type AppIcon, type IconVariant, isIconEntry } from '@/ui/icons/entry';
import { AppIcons } from '@/ui/icons/registry';

/** A file name without its ending, a whole entry of the registry, or an image. */
export type SelectorIcon = string | AppIcon | ImageSourcePropType;

const imagesByFileName = new Map(
  Object.values<AppIcon>(AppIcons).flatMap((icon) =>
    Object.entries(icon.iconNames).map(([variant, file]) => [file, icon[variant as IconVariant]] as const),
  ),
);

export function selectorIconSource(
  icon: SelectorIcon,
  { active, richIcon }: { active: boolean; richIcon: boolean },
): ImageSourcePropType | undefined {
  // "calendar_rich" is looked up as "calendar_rich.png"; an unknown name gives undefined.
  if (typeof icon === 'string') return imagesByFileName.get(`${icon}.png`);
  if (!isIconEntry(icon)) return icon;
  if (active) return icon.white;
  return richIcon ? icon.rich : icon.free;
}
