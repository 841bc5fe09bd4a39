/*
 * Keeps a working copy of the home and offers the operations that read, change and save it through
 * the context. A change goes into the copy first and is then sent; if the answer is 'discarded',
 * that change alone is taken back. When `initialValues` changes, the copy is rebased onto it, so
 * that local changes lie on top of the new facts. The operations read the copy from a ref, and the
 * state beside it brings about the drawing.
 */
import { type ReactNode, useMemo, useRef, useState } from 'react';
import type { SaveOutcome } from '@/core/alerts/saveWithRetry';
import type { TextKey } from '@/core/i18n/keys';
import { t } from '@/core/i18n/translate';
import type { HomeAttributes } from '@/data/homes/actions';
import type { Home } from '@/data/records';
import { getHomeFieldsFromSuggestion } from '@/screens/onboarding/address/places';
import { ButtonColors } from '@/ui/buttons/RoundedButton';
import { useLatest } from '@/ui/hooks/useLatest';
import { useOnChange } from '@/ui/hooks/useOnChange';
import { type PopupOptions, PopupType } from '@/ui/popups/types';
import { HomeSettingsFormContext } from './formContext';
import {
  clearedIfEmpty,
  getFilledSections,
  getOptionLabel,
  isNamedByStreet,
  rebaseHome,
  withFields,
  withValuation,
} from './parts/formFields';
import type { FactSection, HomeSettingsForm } from './types';
import { inChosenUnits } from './units';

/**
 * Used when a caller gives no options at all: a wheel from 0 to 9.
 */
const ONE_DIGIT = { numericPicker: true, minValue: 0, maxValue: 9 };

/**
 * One shared object. A literal as the default would be new at each drawing and rebuild the form
 * every time.
 */
const NO_ATTRIBUTES: HomeAttributes = {};

/**
 * A change as a function, so that it can be applied to the shown home and later again to the
 * stored one.
 */
type Enter = (home: Home | undefined) => Home;

type Props = {
  initialValues?: Home;
  attributes?: HomeAttributes;
  /** Sends these fields of the home. Where it promises 'discarded', the stored ones return. */
  updateHome: (changes: Partial<Home>) => Promise<SaveOutcome> | undefined;
  showOverlay: (options: PopupOptions) => void;
  children: ReactNode;
};

/**
 * The key is put together at run time, hence the cast: the compiler cannot tell whether a new
 * field has its text.
 */
const headerOf = (section: FactSection, field: string) =>
  t(`homeSettingsScreen.${section}.${field}` as TextKey);

/**
 * The home as its settings page shows it. Each change is saved at once, as the one field or section that it is.
 *
 * What others change meanwhile shows too, but for what is being typed or saved here. Give the provider the home's id as
 * its `key`.
 */
export function HomeSettingsFormProvider({
  initialValues,
  attributes = NO_ATTRIBUTES,
  children,
  ...page
}: Props) {
  const [home, setHome] = useState(initialValues);
  // Not only state: two fields may change before the next drawing.
  const latest = useRef(home);
  // The ref goes first and takes effect at once, so a second change in the same tick builds on
  // this one instead of overwriting it.
  const change = (next: Home | undefined) => {
    latest.current = next;
    setHome(next);
  };
  // Pretends that the stored home had this change and then rebases onto the real one. With 2
  // bedrooms stored and 3 discarded, the 3 no longer counts as a local change and the 2 returns,
  // while other local changes stay.
  const takeBack = useLatest((enter: Enter) => {
    if (initialValues) change(rebaseHome(latest.current, enter(initialValues), initialValues));
  });
  /** `enter` gives a home with these changes. */
  const save = useLatest(async (changes: Partial<Home>, enter: Enter) => {
    // Shown before the answer comes; the `await` also copes with an `updateHome` that returns
    // undefined.
    change(enter(latest.current));
    const outcome = await page.updateHome(changes);
    if (outcome === 'discarded') takeBack(enter);
    return outcome;
  });
  const showOverlay = useLatest(page.showOverlay);

  // If the home goes away, the copy is left as it is.
  useOnChange(initialValues, (before) => {
    if (initialValues) change(rebaseHome(latest.current, before, initialValues));
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: all that the operations use stays the same
  const form = useMemo(() => {
    // Reads the working copy, so changes that are still being saved are included.
    const storedIn = (field: string, section: FactSection) =>
      (latest.current?.[section] as Record<string, never> | null | undefined)?.[field];

    /** A home that is called by its street goes on to be. A place without one leaves the home its name. */
    const saveAddress = ({ title, ...address }: Partial<Home>) => {
      // The name is judged by the address still in the copy, so this must come before the new one
      // is entered. If the test fails, a falsy value is spread, which adds no `title` key at all.
      const changes = { ...address, ...(title?.trim() && isNamedByStreet(latest.current) && { title }) };
      if (Object.keys(changes).length === 0) return;
      void save(changes, (home) => withFields(home, changes));
    };

    const saveChanges: HomeSettingsForm['saveChanges'] = (field, value, section) => {
      // 0 and an empty text become null, `false` stays. The same `fields` are sent and shown, so
      // the two cannot differ.
      const fields = { [field]: clearedIfEmpty(value) };
      return save(section ? { [section]: fields } : fields, (home) => withFields(home, fields, section));
    };

    // The operations read the ref, yet `home` is a dependency: a new form object is what makes the
    // users of the context draw again.
    return {
      getFormFields: (section?: FactSection) => {
        const shown = latest.current && inChosenUnits(latest.current);
        return section ? shown?.[section] : shown;
      },
      getFieldAttribute: (field, value, section) => {
        const option = attributes[field]?.values.find((each) => each.value === value);
        return option ? getOptionLabel(option, section) : '';
      },
      getVisibleSections: () => getFilledSections(latest.current),
      // Changes the copy only; sending is left to `saveChanges`.
      onFieldUpdate: (field, value, section) =>
        change(withFields(latest.current, { [field]: value }, section)),
      saveChanges,
      // A list means the valuation: its first entry is laid over the last one shown, so the other
      // facts stay visible. What is sent is the list as given.
      onSectionUpdate: (value, section) => {
        void save({ [section]: value }, (home) =>
          Array.isArray(value)
            ? withFields(home, { valuation: withValuation(home, value[0]) })
            : withFields(home, value as object, section),
        );
      },
      handleUpdateAddress: (suggestion) => {
        // The second address line is emptied, since a suggestion replaces the whole address and
        // the old line would belong to the former place.
        if (suggestion)
          saveAddress({ ...getHomeFieldsFromSuggestion(suggestion), addressLine2: '' } as Partial<Home>);
      },
      handleUpdateAddressWithoutSuggestion: saveAddress,
      showPickerOverlay: (field, section, items, onSelect) =>
        showOverlay({
          type: PopupType.PICKER,
          headerText: headerOf(section, field),
          fullScreen: true,
          selected: storedIn(field, section),
          pickerItems:
            items ??
            attributes[field]?.values.map((option) => ({
              id: option.value,
              title: getOptionLabel(option, section),
            })),
          onItemPressed: onSelect ?? ((id) => saveChanges(field, id, section)),
        }),
      // The default applies only when `options` is left out; `{}` leads to the date picker.
      showNumericPickerOverlay: (field, section, options = ONE_DIGIT, onSelect) => {
        const { numericPicker, minValue, maxValue, value, timeGranularity } = options;
        const choose = onSelect ?? ((chosen) => saveChanges(field, chosen, section));
        const popup = { type: PopupType.DATE_PICKER, headerText: headerOf(section, field) };
        if (numericPicker) {
          // The wheel starts from the form's own value and ignores `options.value`. Its first
          // button merely cancels, so it has no handler.
          showOverlay({
            ...popup,
            numericPicker,
            minValue,
            maxValue,
            value: storedIn(field, section),
            firstButtonText: t('common.cancel'),
            firstButtonColor: ButtonColors.GREY,
            onPressSecondButton: choose,
          });
          return;
        }
        // Dates start from the `value` in the options, unlike numbers.
        showOverlay({
          ...popup,
          value,
          timeGranularity,
          showLevelOfDetails: Boolean(timeGranularity),
          firstButtonText: t('datePicker.removeDate'),
          firstButtonColor: ButtonColors.INVERSED_RED,
          // Passes null whatever the popup hands over, so the date is cleared.
          onPressFirstButton: () => choose(null),
          onPressSecondButton: choose,
        });
      },
    } as HomeSettingsForm;
  }, [home, attributes]);

  return <HomeSettingsFormContext value={form}>{children}</HomeSettingsFormContext>;
}
