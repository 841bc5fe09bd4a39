import type { QuickActionRecord } from './types';

const action = (id: string, icon: string, en: string, sv: string, query: string): QuickActionRecord => ({
  id,
  icon,
  title: { en, sv },
  action: `https://vorla.example/?${query}`,
});

/** What the start tab offers to do at once, in this order. */
export const quickActions: QuickActionRecord[] = [
  action('helpMeVorla', 'help_free', 'Ask Vorla', 'Fråga Vorla', 'helpMeVorla'),
  action(
    'scanReceipt',
    'scanReceipt_free',
    'Scan receipt',
    'Skanna kvitto',
    'tab=Information&action=scanReceipt',
  ),
  action(
    'scanDocument',
    'scanDocument_free',
    'Scan document',
    'Skanna dokument',
    'tab=Information&action=scanDocument',
  ),
  action('addTask', 'task_free', 'Add to-do', 'Lägg till uppgift', 'addTask'),
  action('addNote', 'pen_free', 'Write note', 'Skriv anteckning', 'tab=Information&action=addNote'),
  action('addPhoto', 'camera_free', 'Take photo', 'Ta foto', 'tab=Information&action=addPhoto'),
  action(
    'recordVideo',
    'videocamera_free',
    'Record video',
    'Spela in video',
    'tab=Information&action=recordVideo',
  ),
  action(
    'scanDataplate',
    'scanDataplate_free',
    'Scan data plate',
    'Skanna typskylt',
    'addDataPlateItemProduct',
  ),
  action('addItem', 'box_free', 'Add item', 'Lägg till sak', 'addProduct'),
  action('addFolder', 'folder_free', 'Add folder', 'Lägg till mapp', 'tab=Add'),
  action('addEvent', 'calendar_rich', 'Add event', 'Lägg till händelse', 'addEvent'),
  action('addAR', 'ar_free', 'Add AR note', 'Lägg till AR-notis', 'tab=Information&action=addAR'),
  action(
    'sourceReceipt',
    'receipt_free',
    'Add receipt',
    'Lägg till kvitto',
    'tab=Information&action=sourceReceipt',
  ),
  action(
    'sourceDocument',
    'document_free',
    'Add document',
    'Lägg till dokument',
    'tab=Information&action=sourceDocument',
  ),
  action('chat', 'chat_rich', 'Chat with us', 'Chatta med oss', 'intercom-help'),
  action('gotoHVW', 'tutorial_rich', 'How Vorla works', 'Så fungerar Vorla', 'screen=Tutorials'),
];
