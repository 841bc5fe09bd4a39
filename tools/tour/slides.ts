/*
 * Says what each tutorial page shows, keyed by tutorial name and page number. A key stands in just
 * one of three tables: a drawn scene, a talk in English and Swedish, or a visit to a live screen.
 * A visit first runs its go, which loads an address and so drops menus and dialogs left by an
 * earlier visit. Its slides then hand back locators for the controls to mark, in the order
 * written, and many rely on what an earlier slide of the same visit pressed. The small helpers
 * above the visits build the usual ways to a screen and the usual slides.
 */
import type { Locator } from '@playwright/test';
import { folderMenu } from '../../e2e/steps';
import type { Text } from './household';
import type { Scene } from './pictures';
import type { Stage } from './stage';

/**
 * What each page of the tutorials shows: "folders 3" is the third page of the tutorial "folders".
 *
 * A page about a screen shows that screen, with a ring around the control that it speaks of. A page about an idea has a
 * picture of the home, or a talk.
 */

export type Places = { folder: (title: string) => string };
/**
 * A list stands for controls that share one ring. Stage.cut takes the outermost edges of all their
 * boxes and adds 7 on each side, so controls spanning x 20 to 60 and 200 to 300 get a ring from 13
 * to 307, with whatever lies between them inside it.
 */
type Control = Locator | Locator[];
/**
 * The slides are keyed by plain strings, so a misspelled key still compiles. Keys such as "start
 * 5" are not integers, so JavaScript keeps them in the order written, and moving one changes which
 * screen state the later ones meet.
 */
export type Visit = {
  /** The way to a screen. */
  go: (stage: Stage, places: Places) => Promise<unknown>;
  /** What is marked there, in this order. A step before it may lead on. */
  slides: { [slide: string]: (stage: Stage) => Control | Promise<Control> };
};

/**
 * Several pages may share a scene: "receipt" serves both "why 2" and "scan 1". A page listed here
 * has no entry among the talks or visits, so moving it to a screen means taking it out here.
 */
export const photos: { [slide: string]: Scene } = {
  'why 1': 'kitchen',
  'why 2': 'receipt',
  'why 3': 'livingRoom',
  'why 4': 'valve',
  'why 5': 'heatPump',
  'why 6': 'moving',
  'manage 1': 'washingMachine',
  'gallery 4': 'renovation',
  'invite 1': 'bedroom',
  'invite 4': 'moving',
  'scan 1': 'receipt',
  'scan 4': 'plate',
  'ar 1': 'marker',
  'ar 2': 'markerFound',
  'ar 3': 'valve',
  'about 1': 'house',
};

/** Who asks and who answers take turns. */
export const talks: { [slide: string]: Text[] } = {
  'security 2': [
    ['My phone lies at the bottom of the lake!', 'Min telefon ligger på sjöns botten!'],
    ['Log in on another one. Your home is still there.', 'Logga in på en annan. Ditt hem finns kvar.'],
  ],
  'about 3': [
    ['We got the keys today!', 'Vi fick nycklarna idag!'],
    ['Then I know an app for you…', 'Då vet jag en app för er…'],
  ],
  'help 2': [
    ['How do I clean the oven?', 'Hur rengör jag ugnen?'],
    ['Which part of it?', 'Vilken del av den?'],
    ['Burnt sugar on the glass of the door', 'Bränt socker på luckans glas'],
  ],
  'help 3': [
    ['Why is the bathroom damp?', 'Varför är badrummet fuktigt?'],
    ['Is the air let out?', 'Kommer luften ut?'],
    ['How do I clean the fan?', 'Hur rengör jag fläkten?'],
  ],
  'help 4': [
    ['Can I move a socket myself?', 'Får jag flytta ett uttag själv?'],
    ['Leave that to an electrician.', 'Överlåt det till en elektriker.'],
  ],
  'help 5': [
    ['How do I paint a damp wall?', 'Hur målar jag en fuktig vägg?'],
    ['Let it dry first. Find the leak.', 'Låt den torka först. Hitta läckan.'],
  ],
  'chat 1': [
    ['Where did my list go?', 'Vart tog min lista vägen?'],
    ['We will find it together.', 'Vi hittar den tillsammans.'],
  ],
  'chat 2': [
    ['I tapped Save, and the photo was gone.', 'Jag tryckte på Spara, och bilden försvann.'],
    ['Thank you, then we know where to look.', 'Tack, då vet vi var vi ska leta.'],
  ],
  'chat 3': [
    ['This is what I see:', 'Så här ser det ut:'],
    ['That helps a lot!', 'Det hjälper oss mycket!'],
  ],
  'chat 4': [
    ['I wish I could…', 'Jag skulle vilja kunna…'],
    ['Good idea. Tell us more!', 'Bra idé. Berätta mer!'],
  ],
  'chat 5': [
    ['Do you need my password?', 'Behöver ni mitt lösenord?'],
    ['Never. It is yours alone.', 'Aldrig. Det är bara ditt.'],
  ],
};

const startTab = async (stage: Stage) => {
  await stage.openTab('Start');
  await stage.closeTips();
};
const tab = (name: string) => async (stage: Stage) => {
  await stage.openTab(name);
  await stage.closeTips();
};
/**
 * The outer function gets a title, while the inner one takes a function, also called folder, from
 * the places and uses it to turn that title into the id for the address. Inside, the name means
 * the lookup and not this helper.
 */
const folder =
  (title: string) =>
  async (stage: Stage, { folder }: Places) => {
    await stage.goto(`/?cardId=${folder(title)}`);
    // closeTips looks just once whether the tips are visible and does not wait for them. Without
    // this wait it could look before the screen is drawn, and leave the tips covering the control.
    await stage.button('Add file').waitFor();
    await stage.closeTips();
  };
/**
 * Takes the last tab list, as Stage.openTab does, since a screen can have tabs of its own higher
 * up, such as "Receipts" under Files.
 */
const bottomTab = (name: string) => (stage: Stage) =>
  stage.find('tab', name, stage.page.getByRole('tablist').last());
/**
 * A named group on the screen. It serves as the control to mark, or as the bounds of a search when
 * the same button name may occur elsewhere on the page.
 */
const item = (stage: Stage, kind: string) => stage.find('group', kind);
/**
 * Makes a slide that first presses a button and then marks something that the press brings up.
 * "tasks 3" presses "Every spring" and marks the text matching /^5 da/, a pattern that Stage.text
 * uses untranslated. The press is not undone, so later slides of the visit start from what it
 * opened.
 */
const pressing = (name: string, then: (stage: Stage) => Control) => async (stage: Stage) => {
  await stage.press(name);
  return then(stage);
};

/**
 * Screens that need different things open are split into visits of their own, which is why
 * "Washing machine" comes up several times: each go loads the folder afresh. Within a visit,
 * slides that only mark something come before those that press something they would be disturbed
 * by.
 */
export const visits: Visit[] = [
  {
    go: startTab,
    slides: {
      'overview 1': bottomTab('Start'),
      'start 1': (stage) => stage.button("What's new"),
      'start 3': (stage) => stage.button('Favorites'),
      'start 4': (stage) => stage.button('Recent'),
      'start 2': (stage) => stage.button('Quick actions'),
      'start 5': pressing('Menu: Recent', (stage) => stage.button('Customize start view')),
    },
  },
  {
    go: startTab,
    slides: {
      'gallery 1': (stage) => stage.page.getByRole('group').first(),
      'suggestions 3': (stage) => stage.tab('Actions'),
      'inbox 2': (stage) => stage.tab('Inbox'),
      'tips 2': (stage) => stage.tab('Articles'),
      'addhome 4': async (stage) => {
        // Last in its visit, because this click changes the screen on which the slides before it
        // find their tabs.
        await stage.heading('Birch Road 12').click();
        return stage.text('The cottage');
      },
    },
  },
  {
    go: async (stage) => {
      await startTab(stage);
      // The role has to be given, since press looks for a button unless told otherwise.
      await stage.press('Inbox', 'tab');
    },
    slides: {
      'inbox 3': (stage) => item(stage, 'Images'),
      'inbox 4': (stage) => stage.button('Save', item(stage, 'Link')),
    },
  },
  {
    go: async (stage) => {
      await startTab(stage);
      await stage.press('Tips', 'tab');
    },
    slides: { 'tips 3': (stage) => stage.button('New from Vorla, mark as read') },
  },
  {
    go: tab('Folders'),
    slides: {
      'overview 2': bottomTab('Folders'),
      'folders 5': (stage) => stage.button('Edit'),
      'hint Hintshortcut': (stage) => [stage.tab('Rooms'), stage.button('Edit')],
      'folders 7': (stage) => stage.heading('Folders'),
      'folders 6': (stage) => [stage.button('Ascending order'), stage.find('radiogroup', 'Layout')],
    },
  },
  {
    go: tab('Files'),
    slides: {
      'overview 3': bottomTab('Files'),
      'files 1': (stage) => stage.tab('Receipts'),
      'files 2': (stage) => stage.button('Edit'),
      'files 3': (stage) => stage.button('Add'),
      'files 4': async (stage) => {
        // The choice of tab stays, so "files 5" is also taken with Images open, until "files 6"
        // changes to Notes.
        await stage.press('Images', 'tab');
        return stage.button('Inbox');
      },
      'files 5': (stage) => stage.button("What's new"),
      'files 6': async (stage) => {
        await stage.press('Notes', 'tab');
        return stage.find('group', 'When it smells');
      },
    },
  },
  {
    go: tab('Timeline'),
    slides: {
      'overview 4': bottomTab('Timeline'),
      'timeline 1': (stage) => stage.heading('2024'),
      'timeline 3': (stage) => stage.button('New windows to the south'),
      'timeline 4': (stage) => stage.button('Filter'),
      'timeline 2': pressing('Add', (stage) => stage.button('Date')),
    },
  },
  {
    go: tab('Tasks'),
    slides: {
      'overview 5': bottomTab('Tasks'),
      'tasks 1': (stage) => stage.button('Create new task'),
      'tasks 2': (stage) => stage.button('Create new list'),
      'tasks 3': pressing('Every spring', (stage) => stage.text(/^5 da/)),
      'tasks 4': (stage) => stage.button('Garden'),
      'tasks 5': pressing('Menu', (stage) => stage.button('Share')),
    },
  },
  {
    go: async (stage) => {
      await stage.openTab('Tasks');
      // Loading the tab again has closed the list that "tasks 3" opened, so it is opened anew
      // before "manage 6" goes one step deeper.
      await stage.press('Every spring');
    },
    slides: { 'manage 6': pressing('Open Oil the deck', (stage) => stage.button('Tagged')) },
  },
  {
    go: folder('Washing machine'),
    slides: {
      'manage 2': (stage) => stage.heading('Washing machine'),
      'options 1': (stage) => folderMenu(stage.page),
      'manage 7': (stage) => [stage.button('Item'), stage.button('Edit tags')],
      'automagic 4': (stage) => stage.button('New from Vorla, mark as read'),
      'tips 1': (stage) => item(stage, 'Tips!'),
      'automagic 1': (stage) => item(stage, 'Data plate'),
      'automagic 2': (stage) => item(stage, 'Receipt'),
      'folders 3': (stage) => stage.button('Add file'),
    },
  },
  {
    go: folder('Washing machine'),
    slides: {
      'options 2': async (stage) => {
        // Opens the menu for the whole visit: "options 5" marks Delete in it without pressing, and
        // "security 4" then presses Share. Putting "security 4" earlier would leave the others
        // without the state they need.
        await folderMenu(stage.page).click();
        return stage.button('Share');
      },
      'options 5': (stage) => stage.button('Delete'),
      'security 4': pressing('Share', (stage) => stage.button('Everything')),
    },
  },
  {
    go: folder('Washing machine'),
    slides: {
      'options 3': async (stage) => {
        // Searching within the Document group picks that item's own menu rather than the first
        // Menu button on the page. Nothing closes it afterwards, so the two slides that follow
        // start with it open.
        await stage.button('Menu', item(stage, 'Document')).click();
        return [stage.button('Move'), stage.button('Duplicate')];
      },
      'options 4': (stage) => stage.button('Favorite'),
      'files 7': (stage) => stage.button('Convert to receipt'),
    },
  },
  {
    go: folder('Washing machine'),
    slides: {
      'scan 2': async (stage) => {
        await stage.button('Receipt', item(stage, 'Receipt')).click();
        // Steps up to the parent element, so that the ring takes in what surrounds the button and
        // not the button alone.
        return stage.button('Amount').locator('..');
      },
    },
  },
  {
    go: folder('Smoke alarm'),
    slides: {
      'suggestions 1': (stage) => item(stage, 'Brand and model'),
      'suggestions 4': (stage) => stage.button('No thanks'),
      'hint Hinttodo': (stage) => item(stage, 'Brand and model'),
    },
  },
  {
    go: folder('Insurance'),
    slides: {
      'scan 3': async (stage) => {
        await stage.button('Document', item(stage, 'Document')).click();
        // The parent again, as for the amount of the receipt, so that the ring goes around more
        // than the bare text box.
        return stage.find('textbox', 'Page').locator('..');
      },
    },
  },
  {
    go: folder('Bedroom'),
    slides: {
      'gallery 3': async (stage) => {
        await stage.button('Photo 1', item(stage, 'Images')).click();
        // Pressed after the photo has been opened. Stage.find passes over anything inside an inert
        // element and takes the first visible match, so the search is for a Menu that can be
        // reached at that moment.
        await stage.press('Menu');
        return stage.button('Home gallery');
      },
    },
  },
  {
    go: folder('Kitchen'),
    slides: {
      'hint Hintcard': (stage) => stage.heading('Kitchen'),
      'automagic 3': (stage) => item(stage, 'Link'),
      'folders 1': (stage) => stage.heading('Kitchen'),
      'manage 3': (stage) => stage.button('Add file'),
      'folders 4': (stage) => stage.button('Dishwasher'),
    },
  },
  {
    go: folder('Fridge'),
    slides: {
      'manage 4': (stage) => stage.button('Kitchen'),
      'hint Hinttags': (stage) => [stage.button('Item'), stage.button('Kitchen')],
      'hint Hintinfo': (stage) => stage.button('Add file'),
      'manage 5': pressing('Edit tags', (stage) => stage.find('textbox', 'Search or create tag')),
      'hint Hinttagowntitle': (stage) => stage.find('textbox', 'Search or create tag'),
      'suggestions 2': async (stage) => {
        // Needs the text box that "manage 5" opened by pressing "Edit tags", as does the slide
        // before this one. Filling it comes last, so that the earlier two show it without these
        // letters.
        await stage.find('textbox', 'Search or create tag').fill('ba');
        return [stage.heading('Suggestions'), stage.heading('Most used')];
      },
    },
  },
  {
    go: async (stage) => {
      await startTab(stage);
      await stage.press('Search');
      // Goes to whichever element has the focus, so it depends on the press of Search having put
      // the focus in the field. The word is typed the same in both languages.
      await stage.page.keyboard.type('filter');
    },
    slides: {
      'search 1': (stage) => stage.page.getByRole('textbox').first(),
      'search 2': (stage) => stage.button('All'),
      'search 3': (stage) => stage.button('Choose home'),
    },
  },
  {
    go: async (stage) => {
      await startTab(stage);
      await stage.press('Home settings');
    },
    slides: {
      'settings 1': (stage) => [stage.button('Account'), stage.button('About Vorla')],
      'gallery 2': (stage) => stage.button('Change the picture'),
      'invite 2': (stage) => stage.button('Invite'),
      'invite 3': (stage) => stage.button('Users with access'),
      'security 1': (stage) => stage.button('Users with access'),
      'settings 2': (stage) => stage.button('Basic home info'),
      'inbox 1': (stage) => stage.find('textbox', 'Home e-mail address'),
    },
  },
  {
    go: async (stage) => {
      await startTab(stage);
      // "about 2" presses on from here to another view, and therefore stands after the slides that
      // mark the buttons of this one.
      await stage.press('Account');
    },
    slides: {
      'addhome 1': (stage) => stage.button('Add new home'),
      'settings 3': (stage) => stage.button('Language'),
      'security 5': (stage) => stage.button('Change password'),
      'security 3': (stage) => stage.button('App lock'),
      'about 2': pressing('About Vorla', (stage) => stage.button('About Privacy and Security')),
    },
  },
  {
    go: (stage) => stage.goto('/?helpMeVorla'),
    slides: {
      'help 1': async (stage) => {
        const question = stage.page.getByRole('textbox').first();
        // Names of controls are given in English and translated by Stage, but typed text is not,
        // so say picks the sentence for the language of the stage.
        await question.fill(
          stage.say('How do I get candle wax out of a tablecloth?', 'Hur får jag bort stearin från en duk?'),
        );
        return question;
      },
    },
  },
  // These two come last, since they make a folder and a home.
  {
    go: async (stage) => {
      await stage.goto('/?tab=Add');
      // The same wait as for a folder: the screen must be drawn before closeTips takes its single
      // look.
      await stage.button('Add file').waitFor();
      await stage.closeTips();
    },
    slides: {
      'folders 2': (stage) => stage.find('textbox', 'Title'),
      'hint Hinttitle': (stage) => stage.find('textbox', 'Title'),
    },
  },
  {
    go: async (stage) => {
      await startTab(stage);
      await stage.press('Account');
      await stage.press('Add new home');
      // Each press waits for its button to appear, so the three steps need no waits between them.
      // They leave the address field open and empty for "addhome 2".
      await stage.press('Enter address manually');
    },
    slides: {
      'addhome 2': (stage) => stage.find('textbox', 'Street address and number'),
      'addhome 3': async (stage) => {
        // "addhome 2" has to be taken before this, while the field is still empty and on the
        // screen. The address, "Lake Road 3" in English, must be filled in before Done and the
        // confirmation lead on to the choice of House or Apartment.
        await stage.find('textbox', 'Street address and number').fill(stage.say('Lake Road 3', 'Sjövägen 3'));
        await stage.press('Done');
        await stage.press('Ok, continue');
        return [stage.find('radio', 'House'), stage.find('radio', 'Apartment')];
      },
    },
  },
];
