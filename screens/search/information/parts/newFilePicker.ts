/*
 * Puts together the options of a popup that offers the kinds of item to make; showing it is left
 * to the caller. Each kind is offered once, either as the top button or in the row, and every
 * choice ends in `onChoose`.
 */
import { canPlaceNotes } from '@/core/config';
import { type PionType, PionTypes } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import { SHORTCUTS_PION_TYPES_ARRAY } from '@/data/filesTab';
import { getPionTypeName } from '@/pions/frame/pionTexts';
import { PION_ICONS } from '@/ui/icons/pionIcons';
import { Alignment, type PopupOptions, PopupType } from '@/ui/popups/types';

/**
 * Worked out once, when the module loads, so `canPlaceNotes` has to be settled by then.
 */
const KINDS = SHORTCUTS_PION_TYPES_ARRAY.filter((kind) => kind !== PionTypes.AR_NOTE || canPlaceNotes);

const nameOf = (kind: string) => getPionTypeName(kind as PionType);

/** Asks which kind of item is to be made. That of the tab on screen is proposed, if it has one. */
export function newFilePicker(tabId: string | undefined, onChoose: (kind: string) => void): PopupOptions {
  // Undefined if there is no tab or its kind is not on offer. Then `others` holds every kind, and
  // the popup has neither a header icon nor a top button.
  const current = KINDS.find((kind) => kind === tabId);
  const others = KINDS.filter((kind) => kind !== current);
  return {
    type: PopupType.DYNAMIC,
    headerIcon: current ? PION_ICONS[current]?.free : undefined,
    headerText: t('dynamicPicker.files.title'),
    data: {
      type: Alignment.HORIZONTAL,
      title: t('dynamicPicker.files.contentText'),
      items: others.map((kind) => ({
        id: kind,
        title: nameOf(kind),
        icon: PION_ICONS[kind],
        onPress: () => onChoose(kind),
      })),
    },
    ...(current && {
      topButtonText: t('dynamicPicker.files.topButton', { pionType: nameOf(current) }),
      topButtonPress: () => onChoose(current),
    }),
  };
}
