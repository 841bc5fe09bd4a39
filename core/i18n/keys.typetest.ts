// Read by the compiler only: each marked line must be refused, and the others taken.
import type { TextKeyIn, Translations } from './keys';
import { svTranslations } from './sv';
import { t, tList } from './translate';

declare const tab: TextKeyIn<'tabbar'>;
declare const anyText: string;
declare const withoutTabBar: Omit<Translations, 'tabbar'>;

t(`tabbar.${tab}`);
t('scan.pages', { count: 2 });
tList('pion.placeholders.timeline.months') satisfies readonly string[];
svTranslations satisfies Translations;

// @ts-expect-error: no table holds this key
t('no.such.key');
// @ts-expect-error: a section is no text
t('tabbar');
// @ts-expect-error: a list is read with `tList`
t('pion.placeholders.timeline.months');
// @ts-expect-error: a text is no list
tList('tabbar.home');
// @ts-expect-error: a key cannot be put together from just any string
t(`tabbar.${anyText}`);
// @ts-expect-error: a language must have every text
withoutTabBar satisfies Translations;
