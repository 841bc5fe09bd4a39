import { quickAction } from './build';
import type { QuickActionRecord } from './types';

/** Opens the Files tab and starts at once. */
const capture = (name: string) => `tab=Information&action=${name}`;

/** What the start tab offers to do at once, in this order. */
export const quickActions: QuickActionRecord[] = [
  quickAction('helpMeVorla', 'help_free', 'Help Me, Vorla!', 'Hjälp mig, Vorla!', 'helpMeVorla'),
  quickAction(
    'scanReceipt',
    'scanReceipt_free',
    'Scan a receipt',
    'Skanna ett kvitto',
    capture('scanReceipt'),
  ),
  quickAction(
    'scanDocument',
    'scanDocument_free',
    'Scan a document',
    'Skanna ett dokument',
    capture('scanDocument'),
  ),
  quickAction('addTask', 'task_free', 'Add a task', 'Lägg till en uppgift', 'addTask'),
  quickAction('addNote', 'pen_free', 'Make a note', 'Gör en anteckning', capture('addNote')),
  quickAction('addPhoto', 'camera_free', 'Add a photo', 'Lägg till en bild', capture('addPhoto')),
  quickAction('recordVideo', 'videocamera_free', 'Record a video', 'Spela in video', capture('recordVideo')),
  quickAction(
    'scanDataplate',
    'scanDataplate_free',
    'Scan a data plate',
    'Fota en typskylt',
    'addDataPlateItemProduct',
  ),
  quickAction('addItem', 'box_free', 'Add a product', 'Lägg till en produkt', 'addProduct'),
  quickAction('addFolder', 'folder_free', 'Create a folder', 'Skapa en mapp', 'tab=Add'),
  quickAction(
    'addEvent',
    'calendar_rich',
    'New event on the timeline',
    'Ny händelse på tidslinjen',
    'addEvent',
  ),
  quickAction('addAR', 'ar_free', 'Create AR markers', 'Skapa AR-markeringar', capture('addAR')),
  quickAction(
    'sourceReceipt',
    'receipt_free',
    'Upload a receipt',
    'Ladda upp ett kvitto',
    capture('sourceReceipt'),
  ),
  quickAction(
    'sourceDocument',
    'document_free',
    'Upload a document',
    'Ladda upp ett dokument',
    capture('sourceDocument'),
  ),
  quickAction('chat', 'chat_rich', 'Ask Vorla anything', 'Fråga Vorla vad som helst', 'intercom-help'),
  quickAction(
    'gotoHVW',
    'tutorial_rich',
    'Open How Vorla Works',
    'Öppna Så fungerar Vorla',
    'screen=Tutorials',
  ),
];
