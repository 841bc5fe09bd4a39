/** A browser says nothing of its keyboard. It counts as up while a text field has the focus. */
export const isKeyboardUp = () =>
  Boolean(document.activeElement?.matches('input, textarea, [contenteditable]'));
