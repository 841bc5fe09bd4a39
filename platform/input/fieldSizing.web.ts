/**
 * Before iOS 26.2 a browser does not know `field-sizing`, with which a field is as large as its text needs. There this
 * module gives those that ask for it (`GROWS_WITH_TEXT`) their number of rows, or of letters: as they appear, as their
 * text changes, and when they get wider or narrower.
 */
type Field = HTMLInputElement | HTMLTextAreaElement;

const texts = new WeakMap<Field, string>();

function resize(field: Field) {
  texts.set(field, field.value);
  const look = getComputedStyle(field);
  if (!look.getPropertyValue('--field-sizing')) return;
  if (field instanceof HTMLInputElement) {
    field.size = (field.value || field.placeholder).length || 1;
    return;
  }
  // Were the page shorter while the text is measured, it would scroll.
  field.style.marginBottom = `${field.offsetHeight}px`;
  field.rows = 1;
  const padding = Number.parseFloat(look.paddingTop) + Number.parseFloat(look.paddingBottom);
  field.rows = Math.round((field.scrollHeight - padding) / Number.parseFloat(look.lineHeight)) || 1;
  field.style.marginBottom = '';
}

function watchFields() {
  // In the next frame: a size that changes while sizes are told of is reported as an error.
  const widths = new ResizeObserver((entries) =>
    requestAnimationFrame(() => {
      for (const { target } of entries) resize(target as Field);
    }),
  );
  const resizeChanged = () => {
    for (const field of document.querySelectorAll<Field>('input, textarea')) {
      if (!texts.has(field)) widths.observe(field);
      if (texts.get(field) !== field.value) resize(field);
    }
  };
  // React keeps a field's text in the page too, as its child or its attribute.
  const changes = { subtree: true, childList: true, attributeFilter: ['value'] };
  new MutationObserver(resizeChanged).observe(document.body, changes);
  addEventListener('input', resizeChanged, true);
}

if (!CSS.supports('field-sizing', 'content')) watchFields();

// An iPhone zooms into a field whose letters are under 16 pixels, and stays there. With this it does not, and people can
// still zoom. Another phone would keep them from that.
const isIPhone = CSS.supports('-webkit-touch-callout', 'none');
const viewport = document.querySelector<HTMLMetaElement>('meta[name="viewport"]');
if (isIPhone && viewport) viewport.content += ', maximum-scale=1';
