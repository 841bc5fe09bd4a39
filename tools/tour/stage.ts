import type { Locator, Page } from '@playwright/test';
import sharp from 'sharp';
import type { Language } from './fillHome';
import { named } from './names';

export const PHONE = { width: 390, height: 844 };
const DENSITY = 2;
const MARGIN = 7;
/** Left free beside the screen's edge, where the names of the tabs nearly touch it. */
const EDGE = 2;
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
  text = (name: string) => this.page.getByText(named(name, this.language)).filter({ visible: true }).first();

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

  /** Folds the messages of the screen away, behind a bulb. */
  async closeTips() {
    const tips = this.find('button', 'Hide tips');
    if (await tips.isVisible()) await tips.click();
  }

  /** The messages of the screens would cover what a picture is about. */
  async hideTips() {
    await this.closeTips();
    const bulb = this.find('button', 'Show tips');
    if (await bulb.isVisible())
      await bulb.evaluate((button) => button.parentElement?.style.setProperty('display', 'none'));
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
    const { width, height } = PHONE;
    const left = Math.max(EDGE, edge(Math.min, ({ x }) => x) - MARGIN);
    const right = Math.min(width - EDGE, edge(Math.max, (box) => box.x + box.width) + MARGIN);
    const top = Math.max(EDGE, edge(Math.min, ({ y }) => y) - MARGIN);
    const bottom = Math.min(height - EDGE, edge(Math.max, (box) => box.y + box.height) + MARGIN);
    if (!(right > left && bottom > top)) throw new Error('The control is not on the screen.');

    const y = Math.round(Math.min(Math.max((top + bottom - tall) / 2, 0), height - tall));
    const clip = { x: 0, y, width, height: tall };
    const picture = await this.page.screenshot({ clip });
    const round = Math.min(18, (bottom - top) / 2);
    const ring = `x="${left}" y="${top - y}" width="${right - left}" height="${bottom - top}" rx="${round}"`;
    return sharp(picture)
      .composite([
        {
          input: drawn(
            tall,
            `<mask id="rest"><rect width="100%" height="100%" fill="#fff"/><rect ${ring}/></mask>
            <rect width="100%" height="100%" fill="#1c2b33" opacity=".2" mask="url(#rest)"/>
            <rect ${ring} fill="none" stroke="#fff" stroke-width="7"/><rect ${ring} fill="none" stroke="#ff8a00" stroke-width="4"/>`,
          ),
        },
        { input: drawn(tall, '<rect width="100%" height="100%" rx="22"/>'), blend: 'dest-in' },
      ])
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

/** Laid over a cut: in the measures of the phone's screen, as dense as its picture. */
const drawn = (tall: number, body: string) =>
  Buffer.from(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${PHONE.width * DENSITY}" height="${tall * DENSITY}" viewBox="0 0 ${PHONE.width} ${tall}">${body}</svg>`,
  );
