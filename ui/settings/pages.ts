import { type ComponentType, createElement } from 'react';
import type { SettingsPageType } from '@/core/constants/lists';
import type { ScreenNavigation, SettingsPageParams } from '@/core/navigation/types';
import { getPopup } from '@/ui/popups/context';

/** The pages of the settings lie above those who open them, so they are opened by name. The shell registers them. */

/** A page lies outside the navigator, and leaves for a route through the `navigation` of its opener. */
export type SettingsPageProps<Type extends SettingsPageType> = SettingsPageParams[Type] & {
  navigation: ScreenNavigation;
};

/** Functions, so that the code of a page runs when it is first opened and not while the app starts. */
type SettingsPages = { [Type in SettingsPageType]?: () => ComponentType<SettingsPageProps<Type>> };

const pages: SettingsPages = {};

export function registerSettingsPages(added: SettingsPages) {
  Object.assign(pages, added);
}

let openings = 0;

/**
 * Shows a page as the modal screen, in place of any other. Each opening begins afresh, also when it takes the place of
 * the same page. The page closes itself with `hideModalScreen`.
 */
export function openSettingsPage<Type extends SettingsPageType>(type: Type, props: SettingsPageProps<Type>) {
  // The compiler cannot match the props of a page whose type is still open; the signature has done that.
  const Page = pages[type]?.() as ComponentType<object> | undefined;
  if (!Page) throw new Error(`There is no settings page "${type}". Register it in shell/start.ts.`);
  const key = ++openings;
  getPopup().showModalScreen({
    renderModalScreen: () => createElement(Page, { ...props, key }),
    animationType: 'none',
    transparent: true,
    presentationStyle: 'overFullScreen',
    statusBarTranslucent: true,
  });
}
