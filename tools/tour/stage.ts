import type { Locator, Page } from '@playwright/test';
import sharp from 'sharp';
import type { Language } from './fillHome';
import { named } from './names';

export const PHONE = { width: 390, height: 844 };
const DENSITY = 2;
const MARGIN = 7;
/** Left free around a picture, for the ring of a control at the very edge of the screen. */
const BORDER = 9;
const SETTLING = 900;
const PATIENCE = 3000;

type Role =
  'button' | 'tab' | 'heading' | 'group' | 'textbox' | 'checkbox' | 'radio' | 'radiogroup' | 'slider';

/** The phone's screen, and the way to the control that a picture is about. Controls are named in English. */
export class Stage {
  constructor(
    readonly page: Page,
    readonly language: Language,
  ) {}

  /** Among what can be reached, the first of this role with the name. */
  find(role: Role, name: string, within: Page | Locator = this.page): Locator {
    const control = within.getByRole(role, { name: named(name, this.language) });
    return this.page.locator(':not([inert] *)').and(control).filter({ visible: true }).first();
  }

  button = (name: string, within?: Locator) => this.find('button', name, within);
  tab = (name: string) => this.find('tab', name);
  heading = (name: string) => this.find('heading', name);
  text = (name: string | RegExp) => {
    const text = this.page.getByText(typeof name === 'string' ? named(name, this.language) : name);
    return this.page.locator(':not([inert] *)').and(text).filter({ visible: true }).first();
  };
  /** What Anna types, in her language. */
  say = (en: string, sv: string) => (this.language === 'sv' ? sv : en);

  async press(name: string, role: Role = 'button') {
    await this.find(role, name).click();
  }

  async goto(address = '/') {
    await this.page.goto(address);
  }

  /** From the first screen of the app to one of its five tabs. */
  async openTab(name: string) {
    await this.goto();
    await this.page.getByRole('tablist').last().waitFor();
    await this.find('tab', name, this.page.getByRole('tablist').last()).click();
  }

  /** Folds the messages of the screen away, behind a bulb: they would cover what a picture is about. */
  async closeTips() {
    const tips = this.find('button', 'Hide tips');
    if (await tips.isVisible()) await tips.click();
  }

  /** Once every picture has arrived, and popups have had the time to open. */
  async atRest() {
    await this.page.waitForFunction(PICTURES_SHOWN, undefined, { timeout: PATIENCE }).catch(() => {});
    await this.page.waitForTimeout(SETTLING);
  }

  /** The whole screen. */
  async screen(): Promise<Buffer> {
    await this.atRest();
    return this.page.screenshot();
  }

  /** As wide as the phone and this high, cut from its screen, with a ring around these controls. */
  async cut(controls: Locator[], tall: number = PHONE.width): Promise<Buffer> {
    for (const control of controls) {
      await control.waitFor();
      await control.evaluate((element) => element.scrollIntoView({ block: 'center' }));
    }
    await this.atRest();
    const boxes = await Promise.all(controls.map((control) => control.boundingBox()));
    const edge = (least: (...values: number[]) => number, of: (box: Box) => number) =>
      least(...boxes.map((box) => of(box ?? { x: 0, y: 0, width: 0, height: 0 })));
    const left = edge(Math.min, ({ x }) => x) - MARGIN;
    const right = edge(Math.max, (box) => box.x + box.width) + MARGIN;
    const top = edge(Math.min, ({ y }) => y) - MARGIN;
    const bottom = edge(Math.max, (box) => box.y + box.height) + MARGIN;
    const { width, height } = PHONE;
    const isOnScreen = right > 0 && left < width && bottom > 0 && top < height;
    if (!isOnScreen) throw new Error('The control is not on the screen.');

    const y = Math.round(Math.min(Math.max((top + bottom - tall) / 2, 0), height - tall));
    const picture = await this.page.screenshot({ clip: { x: 0, y, width, height: tall } });
    const within = (value: number, size: number) => Math.min(Math.max(value, 4 - BORDER), size + BORDER - 4);
    const [x1, x2] = [within(left, width), within(right, width)];
    const [y1, y2] = [within(top - y, tall), within(bottom - y, tall)];
    const round = Math.min(18, (y2 - y1) / 2);
    const ring = `x="${x1}" y="${y1}" width="${x2 - x1}" height="${y2 - y1}" rx="${round}"`;
    const screen = await sharp(picture)
      .composite([
        {
          input: drawn(
            tall,
            `<mask id="rest"><rect width="100%" height="100%" fill="#fff"/><rect ${ring}/></mask>
            <rect width="100%" height="100%" fill="#1c2b33" opacity=".2" mask="url(#rest)"/>`,
          ),
        },
        { input: drawn(tall, '<rect width="100%" height="100%" rx="22"/>'), blend: 'dest-in' },
      ])
      .png()
      .toBuffer();
    const around = BORDER * DENSITY;
    const marked = `<rect ${ring} fill="none" stroke="#fff" stroke-width="7"/><rect ${ring} fill="none" stroke="#ff8a00" stroke-width="4"/>`;
    return sharp(screen)
      .extend({ top: around, bottom: around, left: around, right: around, background: '#fff0' })
      .composite([{ input: drawn(tall, marked, BORDER) }])
      .png()
      .toBuffer();
  }
}

type Box = { x: number; y: number; width: number; height: number };

/** Those further down load when somebody scrolls there. */
const PICTURES_SHOWN = `[...document.images].every((image) => {
  const { top, bottom } = image.getBoundingClientRect();
  return image.complete || bottom < 0 || top > innerHeight;
})`;

/** Laid over a cut: in the measures of the phone's screen, as dense as its picture, with this much around it. */
function drawn(tall: number, body: string, around = 0) {
  const [width, height] = [PHONE.width + 2 * around, tall + 2 * around];
  return Buffer.from(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width * DENSITY}" height="${height * DENSITY}" viewBox="${-around} ${-around} ${width} ${height}">${body}</svg>`,
  );
}
