import type { SaveOutcome } from '@/core/alerts/saveWithRetry';
import type { HomeFacts } from '@/data/homes/facts';
import type { Home } from '@/data/records';
import type { ManualAddress, PlaceSuggestion } from '@/screens/onboarding/address/types';
import type { SearchableListProps } from '@/ui/pickers/SearchableList';
import type { DatePickerOptions, PickerId, PopupPickerItem } from '@/ui/popups/types';

/** A firm or a place to choose from. Homes store the `value`, so a key is never changed. */
export type ReferenceListRow = { value: string; valueDisplayENG: string; valueDisplaySWE: string };

/** The sections that are stored as such. The address and the name are fields of the home itself. */
export type FactSection = keyof HomeFacts;

/** Everything that the sections ask of the page. Without a section, a field is one of the home itself. */
export type HomeSettingsForm = {
  getFormFields(): Home | undefined;
  getFormFields<Section extends FactSection>(section: Section): HomeFacts[Section];
  /** The label of an option that the server offers; empty when there is none such. */
  getFieldAttribute: (field: string, value: unknown, section?: FactSection | null) => string;
  /** By section, whether it holds anything. A section that the home does not have is left out. */
  getVisibleSections: () => Partial<Record<FactSection, boolean>>;
  /** Changes what is shown, while somebody types. */
  onFieldUpdate: (field: string, value: unknown, section?: FactSection | null) => void;
  /** Changes one field and saves it. An empty text and 0 clear it. Promises how that ended. */
  saveChanges: (
    field: string,
    value: unknown,
    section?: FactSection | null,
  ) => Promise<SaveOutcome | undefined>;
  /** Changes some fields of a section together and saves them. Those of the valuation come as the only one of a list. */
  onSectionUpdate: (value: unknown, section: FactSection) => void;
  handleUpdateAddress: (suggestion: PlaceSuggestion | null) => void;
  /** Changes what was typed of the address. */
  handleUpdateAddressWithoutSuggestion: (changes: Partial<ManualAddress>) => void;
  /** Asks for one of `items`, else of what the server offers, and saves the answer unless `onSelect` takes it. */
  showPickerOverlay: (
    field: string,
    section: FactSection,
    items?: readonly PopupPickerItem[],
    onSelect?: (id: PickerId) => void,
  ) => void;
  /** The same with a wheel of numbers, or of dates when `numericPicker` is not set. */
  showNumericPickerOverlay: (
    field: string,
    section: FactSection,
    options?: Pick<
      DatePickerOptions,
      'numericPicker' | 'minValue' | 'maxValue' | 'value' | 'timeGranularity'
    >,
    onSelect?: (value: DatePickerOptions['value'], granularity?: string | null) => void,
  ) => void;
};

/** What the page's searchable list shows and does. */
export type SearchOptions = Partial<Omit<SearchableListProps, 'visible' | 'onClose'>>;

/** What a section of facts gets from the listing. */
export type FactSectionProps<Section extends FactSection | 'address' | 'homeEmail' = FactSection> = {
  sectionId: Section;
  onSearchOpen?: (options: SearchOptions) => void;
};
