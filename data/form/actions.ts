import { steps } from '@/core/actions/slices';

type Values = Record<string, unknown>;

/** What a person is typing, kept by the form's name, so that a header can save what a screen edits. */
export const FORM = steps('vorla/form/FORM', 'INITIALIZE', 'CHANGE', 'RESET', 'DESTROY');

export const form = {
  /** The values a form starts from; what is typed so far gives way to them. */
  initialize: (name: string, values: Values) => ({ type: FORM.INITIALIZE, payload: { name, values } }),
  change: (name: string, field: string, value: unknown) => ({
    type: FORM.CHANGE,
    payload: { name, field, value },
  }),
  /** Back to the values the form started from. */
  reset: (name: string) => ({ type: FORM.RESET, payload: { name } }),
  destroy: (name: string) => ({ type: FORM.DESTROY, payload: { name } }),
};
