/**
 * The store keeps one form of each name, but two screens of a stack may each show one. The newest has the store;
 * the others keep their values aside until it is gone, so that no screen reads or saves what was typed in another.
 */
import { Map as ImmutableMap } from 'immutable';
import { createContext, use, useLayoutEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { dispatch, getState } from '@/core/store/storeRef';
import { form as actions } from '@/data/form/actions';
import { getFormValues } from '@/data/form/selectors';

export type FormValues = Record<string, string | null | undefined>;
/** Nothing for a good value, else what to tell the user. */
export type Validator = (value: string) => string | undefined;

const openForms: Form[] = [];

export class Form {
  readonly validators = new Map<string, Validator>();
  private aside: ImmutableMap<string, unknown> | undefined;

  constructor(
    readonly name: string,
    readonly initialValues: FormValues,
  ) {
    this.aside = ImmutableMap<string, unknown>(initialValues);
  }

  /** Also after the form was closed. */
  value(field: string): string {
    return (this.values().get(field) as FormValues[string]) ?? '';
  }

  change(field: string, value: string) {
    if (this.aside) this.aside = this.aside.set(field, value);
    else dispatch(actions.change(this.name, field, value));
  }

  isValid() {
    return [...this.validators].every(([field, validate]) => !validate(this.value(field)));
  }

  open() {
    this.newestOfName()?.stepAside();
    openForms.push(this);
    this.takeStore();
  }

  close() {
    const hadStore = this.newestOfName() === this;
    openForms.splice(openForms.indexOf(this), 1);
    if (!hadStore) return;
    this.stepAside();
    const next = this.newestOfName();
    if (next) next.takeStore();
    else dispatch(actions.destroy(this.name));
  }

  private values() {
    return this.aside ?? getFormValues(getState(), this.name);
  }

  private newestOfName() {
    return openForms.findLast(({ name }) => name === this.name);
  }

  private stepAside() {
    this.aside = this.values();
  }

  private takeStore() {
    const values = this.values();
    dispatch(actions.initialize(this.name, this.initialValues));
    for (const [field, value] of values) {
      if (value !== this.initialValues[field]) dispatch(actions.change(this.name, field, value));
    }
    this.aside = undefined;
  }
}

/** A form that lives as long as the component. It is set up once: later arguments are not looked at. */
export function useForm(name: string, initialValues: FormValues = {}) {
  const [form] = useState(() => new Form(name, initialValues));
  useLayoutEffect(() => {
    form.open();
    return () => form.close();
  }, [form]);
  return form;
}

/** Hands a form to the fields inside it. */
export const FormContext = createContext<Form | null>(null);

export type FieldBinding = {
  input: { value: string; onChange?: (text: string) => void; onFocus?: () => void; onBlur?: () => void };
  meta: { active?: boolean; error?: string };
};

type FieldOptions = { form?: Form; validate?: Validator };

/** What a `TextField` needs to show and change one field of the given form, or of the one around it. */
export function useField(field: string, { form: given, validate }: FieldOptions = {}): FieldBinding {
  const form = given ?? use(FormContext);
  if (!form) throw new Error(`The field "${field}" needs a form. Put a FormContext around it.`);
  const value = useSelector(() => form.value(field));
  const [active, setActive] = useState(false);

  useLayoutEffect(() => {
    if (validate) form.validators.set(field, validate);
    return () => void form.validators.delete(field);
  }, [form, field, validate]);

  return {
    input: {
      value,
      onChange: (text) => form.change(field, text),
      onFocus: () => setActive(true),
      onBlur: () => setActive(false),
    },
    meta: { active, error: validate?.(value) },
  };
}
