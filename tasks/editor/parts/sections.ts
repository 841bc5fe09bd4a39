/*
 * Builds the rows of the editor's form from its values: title and description, the list, and the
 * due date, reminder and tags. The functions hold no state; presses and typed text go back through
 * the handlers they are given, and the sections are built anew from the changed form.
 */
import type { ReactElement } from 'react';
import { getLocalizedDateString } from '@/core/dates/dates';
import { t } from '@/core/i18n/translate';
import { toImmutable } from '@/core/immutable';
import type { ListOrPerspective } from '@/data/records';
import type { useTaggedTexts } from '@/pions/tagging/useTaggedTexts';
import { limitLength } from '@/ui/forms/lengthLimit';
import { AppIcons } from '@/ui/icons/registry';
import { getListLook, getListTitle } from '@/ui/looks/listLook';
import type { RowsListSection } from '@/ui/rows/listTypes';
import type { RowIconSource, RowTag } from '@/ui/rows/types';
import { iconSize } from '@/ui/tokens';
import { MAX_DESC_LENGTH } from '../../rows/constants';
import { getTimeLeftText, type TaskForm } from './form';

/**
 * Taken from the hook's own bind, so the type follows when its handlers change.
 */
type TextHandlers = ReturnType<ReturnType<typeof useTaggedTexts>['bind']>;

const valueRow = (title: string, icon: RowIconSource, onPress: () => void) => ({
  type: 'value' as const,
  title,
  icon,
  iconSize: iconSize.normal,
  noValueText: t('tasks.noDataPlaceholder'),
  chevron: true,
  onPress,
});

/**
 * The order of the spreads matters: the properties from limitLength come after the handlers and
 * replace those of the same name, such as onChangeText. The other way round, text over the limit
 * would pass unchecked.
 */
export const textSection = (
  titleRow: ReactElement,
  description: string,
  handlers: TextHandlers,
): RowsListSection => ({
  content: [
    { id: 'title', component: titleRow },
    {
      type: 'freeDescription',
      placeholder: t('tasks.descriptionPlaceholder'),
      value: description,
      multiline: true,
      blurOnSubmit: false,
      returnKeyType: 'none',
      ...handlers,
      ...limitLength(MAX_DESC_LENGTH, 'tasks.taskDescriptionLimit', handlers.onChangeText, description),
    },
  ],
});

/**
 * The list's mark is chosen in steps: its picture if it has one, without a colour, else its icon,
 * and the counter if there is neither.
 */
export function listSection(list: ListOrPerspective, onPress: () => void): RowsListSection {
  const { color, icon, image, counter } = getListLook(list);
  const picture = image?.smallUrl ? { uri: image.smallUrl } : undefined;
  return {
    content: [
      {
        ...valueRow(t('tasks.list'), AppIcons.LIST.squared, onPress),
        value: getListTitle(list),
        valueIcon: picture ?? icon,
        valueIconColor: picture ? null : color,
        valueIconSize: iconSize.small,
        counter: picture || icon ? undefined : counter,
        // The short title needs no more, and leaves the list's name one line.
        leftContainerStyle: { minWidth: '25%' as const },
      },
    ],
  };
}

/**
 * A tag is reported by title, as one that was just typed has no id yet.
 */
type Presses = Record<'onDueDate' | 'onReminder' | 'onTags', () => void> & { onTag: (title: string) => void };

/** A due date has a section of its own, with the reminder. Until there is one, its row stands above the tags. */
export function dateAndTagSections(
  { dueDate, reminder, cards }: TaskForm,
  presses: Presses,
): RowsListSection[] {
  // Shared by both places where the row can stand, so that title, icon and press stay the same.
  const dueDateRow = valueRow(t('tasks.dueDate'), AppIcons.CALENDAR_FAT.squared, presses.onDueDate);
  const tagSection: RowsListSection = {
    content: [
      { ...dueDateRow, hidden: Boolean(dueDate) },
      {
        ...valueRow(t('tasks.tags'), AppIcons.TAG.squared, presses.onTags),
        value: cards.length ? t('tasks.edit') : null,
      },
      {
        type: 'tags',
        isRichTag: true,
        tags: toImmutable(cards) as Iterable<RowTag>,
        hidden: !cards.length,
        // The tags were made immutable above, so the title is read with get.
        onPress: (tag) => presses.onTag(String(tag?.get('title'))),
      },
    ],
  };
  if (!dueDate) return [tagSection];

  // The text below the section is null once the date has passed, while the rows remain.
  const dateSection: RowsListSection = {
    tableBottomText: getTimeLeftText(dueDate),
    content: [
      { ...dueDateRow, type: 'richDate', value: getLocalizedDateString(dueDate, 'ddd D MMM YYYY') },
      {
        ...valueRow(t('tasks.reminder'), AppIcons.REMINDER.squared, presses.onReminder),
        value: reminder && t(`reminderPicker.items.${reminder}`),
      },
    ],
  };
  return [dateSection, tagSection];
}
