import { StyleSheet } from 'react-native';
import type { ReactTestInstance as Element } from 'react-test-renderer';

export const SCREEN = { width: 390, height: 844 };
const INSETS = { top: 24, bottom: 16, left: 0, right: 0 };
const ROW_HEIGHT = 48;

const isHost = (element: Element) => typeof element.type === 'string';
const isText = ({ type }: Element) => /Text/.test(String(type));
const mounted = new WeakSet<object>();

/** Nothing is really laid out: a view has the size that its style names, else that of the screen or of a row. */
function sizeOf({ type, props }: Element) {
  const { width, height, flex, flexGrow, top, bottom } = StyleSheet.flatten(props.style) ?? {};
  const fills =
    flex || flexGrow || height === '100%' || (top === 0 && bottom === 0) || /Scroll/.test(`${type}`);
  return {
    width: typeof width === 'number' ? width : SCREEN.width,
    height: typeof height === 'number' ? height : fills ? SCREEN.height : ROW_HEIGHT,
  };
}

/** The native views' part: each new one tells its size. Says whether there was any to tell. */
export function layOut(root: Element): boolean {
  const fresh = root.findAll(
    (view) => isHost(view) && (view.props.onLayout || view.props.onInsetsChange) && !mounted.has(view),
  );
  const told = fresh.map((view) => ({ props: view.props, frame: { x: 0, y: 0, ...sizeOf(view) } }));
  for (const view of fresh) mounted.add(view);
  for (const { props, frame } of told) {
    props.onLayout?.({ nativeEvent: { layout: frame }, persist() {} });
    props.onInsetsChange?.({ nativeEvent: { frame, insets: INSETS } });
  }
  return fresh.length > 0;
}

function* around(element: Element | null) {
  for (let next = element; next; next = next.parent) yield next;
}

/** The phone's renderer refuses text outside a `Text`, as from `{count && …}`. The tests' renderer does not. */
export const findStrayTexts = (root: Element): string[] =>
  root
    .findAll((view) => view.children.some((child) => typeof child === 'string'))
    .filter((view) => ![...around(view)].some((outer) => isHost(outer) && isText(outer)))
    .flatMap((view) => view.children.filter((child) => typeof child === 'string'));

const letsTouchesThrough = ({ props }: Element) =>
  (props.pointerEvents ?? StyleSheet.flatten(props.style)?.pointerEvents) === 'none';

/** Components between a control and its title may pass `onPress` along without listening themselves. */
const isControl = (view: Element) =>
  isHost(view) && (view.props.accessible || view.props.onClick || view.props.onPress);

/** What takes a touch on this element, unless that is switched off. */
export function touchTarget(element: Element, handler: 'onPress' | 'onLongPress'): Element | undefined {
  for (const outer of around([...around(element)].find(isControl) ?? null)) {
    const { disabled, accessibilityState } = outer.props;
    if (disabled || accessibilityState?.disabled) return undefined;
    if (outer.props[handler]) return [...around(outer)].some(letsTouchesThrough) ? undefined : outer;
  }
  return undefined;
}
