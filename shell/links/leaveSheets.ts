import { pressBackAt } from '@/core/navigation/useBackButton';
import { heightOf } from '@/ui/layers/layers';
import { closePopups } from '@/ui/popups/context';

/**
 * For whoever goes elsewhere by a notice or a link. A sheet, a menu or a form that stays open would still be meant for the
 * place that they have left. A form saves what was typed as it closes, and a camera asks about its photos.
 */
export function leaveSheets() {
  pressBackAt(heightOf('list'));
  pressBackAt(heightOf('popup'));
  closePopups();
}
