import { quickAction } from './build';
import type { QuickActionRecord } from './types';

/** Opens the Files tab and starts at once. */
const capture = (name: string) => `tab=Information&action=${name}`;

/** What the start tab offers to do at once, in this order. */
export const quickActions: QuickActionRecord[] = [
  quickAction('helpMeVorla', 'help_free', 'Help me, Vorla!', 'Hjälp mig, Vorla!', 'helpMeVorla'),
  quickAction('scanReceipt', 'scanReceipt_free', 'Scan receipt', 'Skanna kvitto', capture('scanReceipt')),
  quickAction(
    'scanDocument',
    'scanDocument_free',
    'Scan document',
    'Skanna dokument',
    capture('scanDocument'),
  ),
  quickAction('addTask', 'task_free', 'Add task', 'Skapa uppgift', 'addTask'),
  quickAction('addNote', 'pen_free', 'Write note', 'Skriv anteckning', capture('addNote')),
  quickAction('addPhoto', 'camera_free', 'Take photo', 'Ta foto', capture('addPhoto')),
  quickAction('recordVideo', 'videocamera_free', 'Record video', 'Spela in video', capture('recordVideo')),
  quickAction(
    'scanDataplate',
    'scanDataplate_free',
    'Scan data plate',
    'Skanna typskylt',
    'addDataPlateItemProduct',
  ),
  quickAction('addItem', 'box_free', 'Add item', 'Lägg till sak', 'addProduct'),
  quickAction('addFolder', 'folder_free', 'Add folder', 'Lägg till mapp', 'tab=Add'),
  quickAction('addEvent', 'calendar_rich', 'Add event', 'Lägg till händelse', 'addEvent'),
  quickAction('addAR', 'ar_free', 'Place AR marker', 'Placera AR-markör', capture('addAR')),
  quickAction('sourceReceipt', 'receipt_free', 'Add receipt', 'Lägg till kvitto', capture('sourceReceipt')),
  quickAction(
    'sourceDocument',
    'document_free',
    'Add document',
    'Lägg till dokument',
    capture('sourceDocument'),
  ),
  quickAction('chat', 'chat_rich', 'Chat with us', 'Chatta med oss', 'intercom-help'),
  quickAction('gotoHVW', 'tutorial_rich', 'How Vorla works', 'Så fungerar Vorla', 'screen=Tutorials'),
];
