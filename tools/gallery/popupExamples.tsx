/*
 * Builds sample options for the app's popups, grouped by kind and then by example name. Each group
 * function takes the same tell and puts callbacks made from it where a popup expects handlers, so
 * a press shows which handler ran and with what. Within a group, a shared base object is spread
 * first and each example overrides or adds fields. Nothing is opened here: the caller picks an
 * entry and passes it on.
 */
import { Asset } from 'expo-asset';
import { Text } from 'react-native';
import { PionTypes } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import type { Pion } from '@/data/records';
import { checkMark } from '@/ui/animations/checkMark';
import { ButtonColors, RoundedButton } from '@/ui/buttons/RoundedButton';
import { AppIcons } from '@/ui/icons/registry';
import { DEFAULT_HOME_PICTURE } from '@/ui/popups/homePicker/RowHomePicker';
import { Alignment, type PopupOptions, PopupType } from '@/ui/popups/types';
import { FontStyle, rowType } from '@/ui/tokens';

/** Makes a callback that shows its name and what it was given. */
export type Tell = (name: string) => (...given: unknown[]) => void;
type Examples = Record<string, PopupOptions>;

const uri = Asset.fromModule(DEFAULT_HOME_PICTURE).uri;
/**
 * The icon is kept as the whole set of variants, because the pickers take the squared one and the
 * menus the free one.
 */
const KINDS = [
  { id: 'photo', title: 'Photo', icon: AppIcons.CAMERA },
  { id: 'document', title: 'Document', icon: AppIcons.DOCUMENT },
  { id: 'receipt', title: 'Receipt', icon: AppIcons.RECEIPT },
  { id: 'note', title: 'Note', icon: AppIcons.PEN },
  { id: 'link', title: 'Link', icon: AppIcons.LINK },
];
/**
 * Picker rows made from the same kinds. The subtitle is built from the id, as in "Every photo of
 * the home".
 */
const kinds = KINDS.map((kind) => ({
  ...kind,
  icon: kind.icon.squared,
  subtitle: `Every ${kind.id} of the home`,
}));
/**
 * Calls item with 0 up to length - 1. The comma after Item is needed in a .tsx file, where a bare
 * type parameter would be read as a JSX tag.
 */
const many = <Item,>(length: number, item: (index: number) => Item) =>
  Array.from({ length }, (_, at) => item(at));

function confirmations(tell: Tell): Examples {
  // The two buttons report as first and second, so that cancelling and deleting can be told apart.
  const question = {
    headerText: t('pion.delete'),
    firstButtonText: t('common.cancel'),
    firstButtonColor: ButtonColors.GREY,
    onPressFirstButton: tell('first'),
    secondButtonText: t('pion.delete'),
    secondButtonColor: ButtonColors.RED,
    onPressSecondButton: tell('second'),
  };
  // The query numbers 0 to 2 give the three thumbnails different addresses for one picture. In
  // Message, the bold word must occur in the description to have anything to mark, and only the
  // bottom button reports.
  return {
    Question: { ...question, icon: AppIcons.DOCUMENT.squared, description: t('pion.deleteDescription') },
    Thumbnails: { ...question, images: many(3, (index) => ({ uri: `${uri}?${index}` })) },
    Message: {
      animationSource: checkMark,
      headerText: 'Moved',
      description: 'The receipt now lies in Kitchen.',
      boldDescriptionWord: 'Kitchen',
      firstButtonText: t('header.done'),
      bottomButtonText: 'Go to the folder',
      bottomButtonPress: tell('bottom'),
    },
  };
}

function menus(tell: Tell): Examples {
  const type = PopupType.PION_MENU;
  // Each action reports the id of its kind, such as photo, while the row shows its title.
  const actions = KINDS.map(({ id, title, icon }) => ({ label: title, icon: icon.free, onPress: tell(id) }));
  // A slider row, which has no handler of its own. It names the home and section that its size
  // belongs to.
  const size = {
    label: 'Size',
    type: rowType.slider,
    icon: AppIcons.SET_SIZE.free,
    homeId: 'home-1',
    sectionId: 'a',
  };
  const remove = {
    label: 'Remove',
    icon: AppIcons.CLOSE.orange,
    isDangerStyle: true,
    onPress: tell('delete'),
  };
  // The long menu repeats the first action 25 times with labels from Action 1 to Action 25. Only
  // the label changes, so every row there reports photo.
  return {
    Menu: {
      type,
      headerText: 'kitchen CABINET',
      headerIcon: AppIcons.FOLDER.squared,
      pickerItems: [
        ...actions.map((action) => ({ ...action, description: 'Add one to this folder' })),
        remove,
      ],
      createdBy: 'Maja',
      createdAt: '2024-05-03T10:00:00Z',
    },
    'Section menu': {
      type,
      headerText: 'Recent',
      withoutDelete: true,
      pickerItems: [size, ...actions.slice(0, 1), remove],
    },
    'Long menu': {
      type,
      headerText: 'Everything',
      pickerItems: many(25, (index) => ({ ...actions[0], label: `Action ${index + 1}` })),
    },
  };
}

function pickers(tell: Tell): Examples {
  // The selection holds an id from the rows above, so note must remain among the kinds for a row
  // to start out chosen.
  const picker = {
    type: PopupType.PICKER,
    headerText: t('pion.picker.selectInput'),
    pickerItems: kinds,
    selected: ['note'],
    fullScreen: true,
    onClose: tell('close'),
  };
  const several = { ...picker, multiSelect: true, showSelectAll: true, showCloseButton: true };
  // The long list selects by a bare number instead of an array, matching its numeric ids, so Floor
  // 3 is the chosen one. First rows asks for 2 of the 5 kinds to be shown.
  return {
    'One choice': picker,
    'Several choices': several,
    Categories: { ...several, categoryContent: true },
    'First rows': { ...picker, fullScreen: false, itemsToShow: 2, underlineItems: false },
    'Long list': { ...picker, selected: 3, pickerItems: many(30, (id) => ({ id, title: `Floor ${id}` })) },
  };
}

function dates(tell: Tell): Examples {
  const picker = {
    type: PopupType.DATE_PICKER,
    headerText: t('datePicker.title'),
    onPressFirstButton: tell('first'),
    onPressSecondButton: tell('second'),
  };
  // Index 0 becomes "1 May 2024" with the value 2024-05-01. The zero is written into the text, so
  // this works for at most nine days.
  const suggestions = many(5, (index) => ({
    title: `${index + 1} May 2024`,
    value: `2024-05-0${index + 1}`,
  }));
  // The first value lies on the 31st, a day that many other months lack. The number example reuses
  // the date picker's type, and numericPicker is what sets it apart.
  return {
    Date: { ...picker, value: '2024-01-31T12:00:00Z', suggestions },
    Precision: { ...picker, showLevelOfDetails: true, timeGranularity: 'month' },
    Year: { ...picker, timeGranularity: 'year' },
    Number: {
      ...picker,
      headerText: 'Rooms',
      numericPicker: true,
      maxValue: 99,
      firstButtonText: t('common.cancel'),
    },
  };
}

function homes(tell: Tell): Examples {
  const picker = {
    type: PopupType.HOME_PICKER,
    onChangeHome: tell('home'),
    navigation: { push: tell('push') },
  };
  // The second example starts on home-2, an id that the gallery's store also has.
  return {
    'Switch home': picker,
    'Filter by home': { ...picker, filterModeOnly: true, showAllHomes: true, selectedHomeId: 'home-2' },
  };
}

function notifications(tell: Tell): Examples {
  // Two hours before the examples are built, as 7,200,000 milliseconds is 2 * 60 * 60 * 1000.
  const createdAt = new Date(Date.now() - 7_200_000).toISOString();
  const createdBy = { id: 'maja', firstName: 'Maja', image: { id: 'face', smallUrl: uri } };
  // Fills in a complete note and lets the given fields win, since they are spread last. The event
  // thus changes type and title but keeps the note's content.
  const about = (pion: Partial<Pion>) => ({
    type: PopupType.PION_NOTIFICATION,
    pion: {
      id: '1',
      type: PionTypes.NOTE,
      title: 'Dishwasher',
      content: 'Clean the filter once a month.',
      createdAt,
      updatedAt: createdAt,
      createdBy,
      ...pion,
    },
    onPionPress: tell('open'),
    deletePion: tell('delete'),
    savePion: tell('save'),
    navigateToInbox: tell('inbox'),
    navigateToMoveScreen: tell('move'),
    navigateToCardScreen: tell('folder'),
  });
  // The example in a folder takes its card from this id, which keeps the reference and the folder
  // details in agreement.
  const cardInfo = { id: 'card', title: 'Kitchen and pantry', image: { id: 'cover', mediumUrl: uri } };
  return {
    'In the inbox': about({ source: 'email' }),
    'In a folder': about({ card: cardInfo.id, cardInfo }),
    'Without a folder': about({}),
    'An event': about({ type: PionTypes.TIMELINE, title: 'Moved in' }),
  };
}

function others(tell: Tell): Examples {
  // Goes round the five kinds, so item 5 is a photo again. The kind's id and title are replaced,
  // as repeated ids would make items indistinguishable. Items 0 to 3 are marked as default and
  // only item 1 as active. Titles here are given per language.
  const items = many(12, (index) => ({
    ...kinds[index % kinds.length],
    id: String(index),
    title: { en: `Action ${index + 1}`, sv: `Åtgärd ${index + 1}` },
    default: index < 4,
    active: index === 1,
    onPress: tell('item'),
  }));
  const dynamic = { type: PopupType.DYNAMIC, headerText: 'NEW FILE', headerIcon: AppIcons.FOLDER.squared };
  // The same twelve items are laid out across in one example and down in the other, each with a
  // different extra button.
  return {
    Strip: {
      ...dynamic,
      topButtonText: 'Take a photo',
      topButtonPress: tell('top'),
      data: { type: Alignment.HORIZONTAL, title: 'Or add', items },
    },
    'Quick actions': {
      ...dynamic,
      bottomButtonText: 'Edit',
      bottomButtonPress: tell('bottom'),
      data: { type: Alignment.VERTICAL, items },
    },
    General: {
      type: PopupType.GENERAL,
      icon: AppIcons.RECEIPT.squared,
      loading: true,
      headerText: 'Saving',
      renderContent: () => (
        <Text style={[FontStyle.TEXT_BIG, { textAlign: 'center' }]}>The opener's own content</Text>
      ),
    },
    'General, done': {
      type: PopupType.GENERAL,
      icon: AppIcons.RECEIPT.squared,
      headerText: 'Saved',
      renderFooter: () => <RoundedButton title={t('header.done')} variablePadding onPress={tell('footer')} />,
    },
  };
}

/**
 * Builds all the groups anew on each call, binding them to the tell it was given and giving the
 * notifications a fresh time.
 */
export const popupExamples = (tell: Tell): Record<string, Examples> => ({
  Confirmations: confirmations(tell),
  Menus: menus(tell),
  Pickers: pickers(tell),
  'Dates and numbers': dates(tell),
  Homes: homes(tell),
  'A new item': notifications(tell),
  'Dynamic and general': others(tell),
});
