import { type Box, isWindow, type Layout } from './layout';
import { isScroll, type Props, shiftOf, type View, type Views } from './views';

/** A native view in the order in which the phone draws them. */
export interface Layer {
  view: View;
  props: Props;
  /** The position inside the layer that contains this one. */
  box: Box;
  /** From back to front. */
  layers: Layer[];
}

/** React Native removes plain views from the screen, and adds their children to the next view around them. */
function holdsChildren({ name, props }: { name: string; props: Props }): boolean {
  const is = (prop: string, usual: unknown) => props[prop] != null && props[prop] !== usual;
  return (
    name !== 'RCTView' ||
    props.collapsable === false ||
    ['none', 'box-only'].includes(String(props.pointerEvents)) ||
    ['nativeID', 'transform', 'cursor', 'shadowColor', 'filter', 'elevation'].some((prop) =>
      is(prop, undefined),
    ) ||
    (is('zIndex', undefined) && props.position !== 'static') ||
    is('opacity', 1) ||
    is('overflow', 'visible') ||
    is('importantForAccessibility', 'auto') ||
    props.accessible === true ||
    props.removeClippedSubviews === true ||
    Object.entries(props).some(
      ([prop, value]) => value && /^on(Click|Move|Pointer|Responder|Start|Touch)/.test(prop),
    )
  );
}

/**
 * The screen's layers in the order in which the phone draws them. Dialogs have windows of their own, above everything
 * else.
 */
export function stack(views: Views, boxes: Layout = views.boxes()): Layer {
  const windows: Layer[] = [];
  const collect = (view: View, x: number, y: number, into: Layer[]) => {
    for (const child of view.children) {
      const box = boxes.get(child);
      const props = views.propsOf(child);
      if (!box || props.display === 'none') continue;
      const layer: Layer = {
        view: child,
        props,
        box: { ...box, left: box.left + x, top: box.top + y },
        layers: [],
      };
      const isOwnWindow = isWindow(child.name);
      if (isOwnWindow) windows.push({ ...layer, box: { ...box, left: 0, top: 0 } });
      else into.push(layer);
      if (
        isOwnWindow ||
        view.props.collapsableChildren === false ||
        holdsChildren({ name: child.name, props })
      ) {
        const { scroll } = child.identity;
        collect(child, -scroll.x, -scroll.y, (isOwnWindow ? windows.at(-1)! : layer).layers);
      } else collect(child, box.left + x, box.top + y, into);
    }
    return into.sort((one, other) => zIndex(one) - zIndex(other));
  };
  const root = boxes.get(views.root)!;
  const layers = collect(views.root, 0, 0, []);
  return { view: views.root, props: views.root.props, box: root, layers: [...layers, ...windows] };
}

const zIndex = ({ props }: Layer) => (props.position === 'static' ? 0 : Number(props.zIndex ?? 0));

/** The view that a touch at this point reaches. */
export function hit({ view, props, box, layers }: Layer, x: number, y: number): View | undefined {
  const shift = shiftOf(props, box);
  const [left, top] = [x - box.left - shift.x, y - box.top - shift.y];
  const slop = { left: 0, top: 0, right: 0, bottom: 0, ...(props.hitSlop as object | undefined) };
  const isIn = left >= 0 && top >= 0 && left < box.width && top < box.height;
  if (props.pointerEvents === 'none' || (!isIn && clips(view.name, props))) return undefined;
  if (props.pointerEvents !== 'box-only') {
    for (const layer of layers.toReversed()) {
      const found = hit(layer, left, top);
      if (found) return found;
    }
  }
  const isNear =
    left >= -slop.left && top >= -slop.top && left < box.width + slop.right && top < box.height + slop.bottom;
  return isNear && props.pointerEvents !== 'box-none' ? view : undefined;
}

export const clips = (name: string, props: Props) =>
  isScroll(name) || props.overflow === 'hidden' || props.overflow === 'scroll';
