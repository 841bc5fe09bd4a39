import { HVW_TUTORIALS, IN_APP_MESSAGES, QUICK_ACTIONS } from '@/core/constants/guidance';
import { AppIcons } from '@/ui/icons/registry';
import { howVorlaWorks } from './tutorials';

const iconFiles = new Set(Object.values(AppIcons).flatMap(({ iconNames }) => Object.values(iconNames)));
const hasIcon = (icon: string) => iconFiles.has(`${icon}.png`);

test('each screen has one message, as long as its screen has room for', () => {
  const sizes = Object.entries(IN_APP_MESSAGES).map(([screen, [message, ...others]]) => {
    expect(others).toEqual([]);
    expect(hasIcon(message?.icon ?? '')).toBe(true);
    return [screen, message?.numberPages, message?.maxRows, message?.collapsed];
  });
  expect(sizes).toEqual([
    ['HomeStart', 4, 4, false],
    ['Browse', 4, 4, false],
    ['Information', 4, 3, false],
    ['HomeTimeline', 4, 3, true],
    ['TasksLists', 5, 5, true],
    ['Card', 5, 4, false],
    ['Receipt', 3, 3, true],
    ['Tagging', 3, 3, true],
  ]);
});

test('every button of a message opens a tutorial that exists', () => {
  const names = HVW_TUTORIALS.map(({ name }) => name);
  const buttons = Object.values(IN_APP_MESSAGES).flatMap(([message]) => message?.additionalButtons ?? []);
  expect(buttons).toHaveLength(7);
  for (const { action } of buttons) expect(names).toContain(action.split('tutorialName=')[1]);
});

test('quick actions have an icon, and the first three are shown at once', () => {
  expect(QUICK_ACTIONS).toHaveLength(16);
  expect(QUICK_ACTIONS.filter(({ icon }) => !hasIcon(icon))).toEqual([]);
  expect(QUICK_ACTIONS.filter((action) => action.default)).toEqual(QUICK_ACTIONS.slice(0, 3));
});

test('texts fit their places, in both languages', () => {
  for (const { name, header, pages } of howVorlaWorks) {
    for (const language of ['en', 'sv'] as const) {
      const { title, text } = header[language];
      expect([name, language, title.length <= 30, text.length <= 70]).toEqual([name, language, true, true]);
      const tooLong = pages[language].filter((page) => page.title.length > 30 || page.text.length > 350);
      expect(tooLong).toEqual([]);
    }
  }
  for (const [message] of Object.values(IN_APP_MESSAGES)) {
    const lines = [...(message?.pages.en ?? []), ...(message?.pages.sv ?? [])].flatMap((page) =>
      page.split('\n'),
    );
    expect(lines.filter((line) => line.length > 34)).toEqual([]);
  }
  expect(HVW_TUTORIALS).toHaveLength(24);
});
