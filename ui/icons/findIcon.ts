import type { AppIcon, AppImage, IconVariant } from './entry';
import { AppIcons } from './registry';

const imagesByFileName = new Map(
  Object.values<AppIcon>(AppIcons).flatMap((icon) =>
    Object.entries(icon.iconNames).map(([variant, file]) => [file, icon[variant as IconVariant]] as const),
  ),
);

/** For icons that data names: "calendar_rich" is the rich variant of `CALENDAR`, "calendar" the squared one. */
export const findIconByName = (name: string): AppImage | undefined => imagesByFileName.get(`${name}.png`);
