import { type CSSProperties, type InputEvent, type KeyboardEvent, useState } from 'react';
import type { PdfViewProps } from '../../pdfView';
import { MAX_ZOOM, ZOOM_STEP } from './viewport.web';

export const CONTROLS_HEIGHT = 44;
export const CONTROLS_MARGIN = 20;

type Props = {
  labels: PdfViewProps['labels'];
  page: number;
  pageCount: number;
  zoom: number;
  onGoTo: (page: number) => void;
  onZoom: (factor: number) => void;
};

type ButtonProps = { label: string; sign: string; atLimit: boolean; onPress: () => void };

/** At its limit it keeps the focus, which a disabled button would lose. */
const ZoomButton = ({ label, sign, atLimit, onPress }: ButtonProps) => (
  <button
    type="button"
    aria-label={label}
    aria-disabled={atLimit}
    title={label}
    onClick={onPress}
    style={{ ...CONTROL, fontSize: 22, cursor: 'pointer', opacity: atLimit ? 0.4 : 1 }}
  >
    {sign}
  </button>
);

/** What a mouse needs in place of fingers: buttons to zoom, and the page's number, which can be typed over. */
export function PdfControls({ labels, page, pageCount, zoom, onGoTo, onZoom }: Props) {
  const [typed, setTyped] = useState<string>();
  const total = `/ ${pageCount}`;

  const submit = () => {
    if (typed) onGoTo(Math.min(Math.max(Number(typed), 1), pageCount));
    setTyped(undefined);
  };
  /** The first digit begins a new number, wherever the cursor stands. Backspace corrects the one that shows. */
  const handleInput = ({ currentTarget, nativeEvent: { data } }: InputEvent<HTMLInputElement>) => {
    const text = typed === undefined && data ? data : currentTarget.value;
    setTyped(text.replace(/\D/g, ''));
  };
  const handleKey = ({ key, currentTarget }: KeyboardEvent<HTMLInputElement>) => {
    if (key !== 'Enter') return;
    submit();
    requestAnimationFrame(() => currentTarget.select());
  };

  return (
    <div style={BAR}>
      <ZoomButton label={labels.zoomOut} sign="−" atLimit={zoom <= 1} onPress={() => onZoom(1 / ZOOM_STEP)} />
      <input
        aria-label={labels.page}
        inputMode="numeric"
        value={typed ?? page}
        // `onChange` is not told of a 1 that is typed over a 1.
        onInput={handleInput}
        // On focus it would come too soon: in some browsers the end of the press drops what is selected.
        onClick={({ currentTarget }) => typed === undefined && currentTarget.select()}
        onKeyDown={handleKey}
        onBlur={submit}
        style={FIELD}
      />
      <span>{total}</span>
      <ZoomButton
        label={labels.zoomIn}
        sign="+"
        atLimit={zoom >= MAX_ZOOM}
        onPress={() => onZoom(ZOOM_STEP)}
      />
    </div>
  );
}

const BAR: CSSProperties = {
  position: 'absolute',
  bottom: CONTROLS_MARGIN,
  alignSelf: 'center',
  display: 'flex',
  alignItems: 'center',
  gap: 6,
  borderRadius: CONTROLS_HEIGHT / 2,
  color: 'white',
  background: 'rgb(0 0 0 / 70%)',
  touchAction: 'manipulation',
};
const CONTROL: CSSProperties = {
  width: CONTROLS_HEIGHT,
  height: CONTROLS_HEIGHT,
  padding: 0,
  border: 0,
  borderRadius: CONTROLS_HEIGHT / 2,
  font: 'inherit',
  color: 'inherit',
  background: 'none',
};
const FIELD: CSSProperties = {
  ...CONTROL,
  textAlign: 'center',
  borderRadius: 0,
  background: 'rgb(255 255 255 / 18%)',
};
