import type { Config, Node, Yoga } from 'yoga-layout/load';

import type { Phone } from './phones';
import type { Fonts, Paragraph, Run, TextStyle } from './text';
import type { View } from './views';

/** The position and size of a view in its parent. */
export interface Box {
  left: number;
  top: number;
  width: number;
  height: number;
  text?: Paragraph;
}
export type Layout = Map<View, Box>;
export type LayOut = (root: View, rules?: 'phone' | 'browser') => Layout;

type Length = number | 'auto' | `${number}%`;
const kebab = (name: string) => name.replaceAll('-', '').toLowerCase();

/**
 * Lays out views with React Native's own layout engine. For the browser, it turns off the errors that React Native
 * keeps for compatibility.
 */
export async function loadLayout(phone: Phone, { breakLines }: Fonts): Promise<LayOut> {
  const { loadYoga, Errata, Direction, Edge, Gutter, MeasureMode, ...words } =
    await import('yoga-layout/load');
  const yoga: Yoga = await loadYoga();

  const createConfig = (errata: number): Config => {
    const config = yoga.Config.create();
    config.setPointScaleFactor(phone.scale);
    config.setErrata(errata);
    return config;
  };
  const configs = { phone: createConfig(Errata.All), browser: createConfig(Errata.None) };

  const choice = (set: (node: Node, value: never) => void, words: object) => {
    const values = new Map(Object.entries(words).map(([word, value]) => [kebab(word), value]));
    return (node: Node, value: string) => {
      const chosen = values.get(kebab(value));
      if (chosen === undefined) throw new Error(`The layout engine doesn't know "${value}"`);
      set(node, chosen as never);
    };
  };
  const setters: Record<string, (node: Node, value: never) => void> = {
    width: (node, value: Length) => node.setWidth(value),
    height: (node, value: Length) => node.setHeight(value),
    minWidth: (node, value: `${number}%`) => node.setMinWidth(value),
    minHeight: (node, value: `${number}%`) => node.setMinHeight(value),
    maxWidth: (node, value: `${number}%`) => node.setMaxWidth(value),
    maxHeight: (node, value: `${number}%`) => node.setMaxHeight(value),
    flex: (node, value: number) => node.setFlex(value),
    flexGrow: (node, value: number) => node.setFlexGrow(value),
    flexShrink: (node, value: number) => node.setFlexShrink(value),
    flexBasis: (node, value: Length) => node.setFlexBasis(value),
    aspectRatio: (node, value: number | string) => node.setAspectRatio(Number(value)),
    gap: (node, value: number) => node.setGap(Gutter.All, value),
    rowGap: (node, value: number) => node.setGap(Gutter.Row, value),
    columnGap: (node, value: number) => node.setGap(Gutter.Column, value),
    alignContent: choice((node, value) => node.setAlignContent(value), words.Align),
    alignItems: choice((node, value) => node.setAlignItems(value), words.Align),
    alignSelf: choice((node, value) => node.setAlignSelf(value), words.Align),
    display: choice((node, value) => node.setDisplay(value), words.Display),
    flexDirection: choice((node, value) => node.setFlexDirection(value), words.FlexDirection),
    flexWrap: choice((node, value) => node.setFlexWrap(value), words.Wrap),
    justifyContent: choice((node, value) => node.setJustifyContent(value), words.Justify),
    overflow: choice((node, value) => node.setOverflow(value), words.Overflow),
    position: choice((node, value) => node.setPositionType(value), words.PositionType),
  };
  const { Left, Top, Right, Bottom, Start, End, Horizontal, Vertical, All } = Edge;
  const sides = { Left, Top, Right, Bottom, Start, End };
  for (const [side, edge] of Object.entries({ ...sides, Horizontal, Vertical, '': All })) {
    setters[`margin${side}`] = (node, value: Length) => node.setMargin(edge, value);
    setters[`padding${side}`] = (node, value: number) => node.setPadding(edge, value);
    setters[`border${side}Width`] = (node, value: number) => node.setBorder(edge, value);
  }
  for (const [side, edge] of Object.entries({ ...sides, inset: All })) {
    setters[side.toLowerCase()] = (node, value: number) => node.setPosition(edge, value);
  }

  /** Phones round a text's size up to whole pixels. The tolerance is for sums of lines that are slightly too large. */
  const toPixel = (size: number) => Math.ceil(size * phone.scale - 0.001) / phone.scale;

  const fitText = ({ props }: View, runs: Run[], room: number): Paragraph => {
    const lines = props.numberOfLines as number | undefined;
    let text = breakLines(runs, room, lines);
    for (let scale = 0.95; props.adjustsFontSizeToFit && text.isCut && scale > 0.5; scale -= 0.05) {
      const shrunk = runs.map((run) => ({
        ...run,
        style: { ...run.style, fontSize: run.style.fontSize * scale },
      }));
      text = breakLines(shrunk, room, lines);
    }
    return text;
  };

  return (root, rules = 'phone') => {
    const nodes = new Map<View, Node>();
    const texts = new Map<View, Run[]>();
    const build = (view: View): Node => {
      const node = yoga.Node.create(configs[rules]);
      nodes.set(view, node);
      const props = heed({ ...view.props, ...view.identity.native, ...nativeSize(view, phone) });
      for (const [name, value] of Object.entries(props)) {
        if (value != null && typeof value !== 'object') setters[name]?.(node, value as never);
      }
      const runs = textOf(view);
      if (runs) {
        texts.set(view, runs);
        node.setMeasureFunc((width, mode) => {
          const text = fitText(view, runs, mode === MeasureMode.Undefined ? Infinity : width);
          return {
            width: mode === MeasureMode.Exactly ? width : toPixel(text.width),
            height: toPixel(text.height),
          };
        });
      } else if (!view.name.startsWith('RNSVG')) {
        shownOf(view).forEach((child, index) => node.insertChild(build(child), index));
      }
      return node;
    };
    const node = build(root);
    node.calculateLayout(phone.width, phone.height, Direction.LTR);
    const layout: Layout = new Map();
    for (const [view, laidOut] of nodes) {
      const { left, top, width, height } = laidOut.getComputedLayout();
      const runs = texts.get(view);
      const text = runs && fitText(view, runs, innerWidth(laidOut, width));
      layout.set(view, { left, top, width, height, text });
    }
    node.freeRecursive();
    return layout;
  };

  function innerWidth(node: Node, width: number) {
    const sides = [Edge.Left, Edge.Right];
    return sides.reduce(
      (rest, side) => rest - node.getComputedPadding(side) - node.getComputedBorder(side),
      width,
    );
  }
}

/**
 * React Native's copy of the layout engine applies a minimum size even if there is a fixed one. The published engine
 * doesn't do that everywhere, so apply it here.
 */
function heed(props: Record<string, unknown>): Record<string, unknown> {
  const { height, minHeight, width, minWidth } = props;
  const larger = (size: unknown, least: unknown) =>
    typeof size === 'number' && typeof least === 'number' ? Math.max(size, least) : size;
  return { ...props, height: larger(height, minHeight), width: larger(width, minWidth) };
}

/** The sizes that native code gives to some views. */
function nativeSize({ name, props }: View, phone: Phone): Record<string, unknown> {
  if (isWindow(name))
    return { position: 'absolute', left: 0, top: 0, width: phone.width, height: phone.height };
  if (name === 'RNCSafeAreaView') {
    const edges = (props.edges ?? { top: 'additive', bottom: 'additive' }) as Record<string, string>;
    const pad = (edge: 'top' | 'bottom') =>
      Number(props[edge === 'top' ? 'paddingTop' : 'paddingBottom'] ?? 0) +
      (edges[edge] === 'off' ? 0 : phone.insets[edge]);
    return { paddingTop: pad('top'), paddingBottom: pad('bottom') };
  }
  if (/ProgressBar|ActivityIndicator/.test(name))
    return { width: props.width ?? 20, height: props.height ?? 20 };
  return {};
}

/** A view with a window of its own, above all others. */
export const isWindow = (name: string) => name === 'RCTModalHostView' || name === 'RNSFullWindowOverlay';
export const isField = (name: string) => /TextInput/.test(name);

/** Leaves out tabs and pages behind others, as a phone does. */
const shownOf = ({ name, children }: View) =>
  name === 'RNSScreenStack' ? children.slice(-1) : children.filter(({ props }) => props.activityState !== 0);

const INHERITED = [
  'fontFamily',
  'fontSize',
  'lineHeight',
  'letterSpacing',
  'textTransform',
  'textDecorationLine',
  'color',
];

function textOf(view: View): Run[] | undefined {
  if (isField(view.name)) {
    const { defaultValue, placeholder, placeholderTextColor, text } = view.props;
    const typed = (text || defaultValue) as string | undefined;
    const style = styleOf(view, { fontSize: 14 });
    return typed
      ? [{ text: typed, style }]
      : [
          {
            text: (placeholder as string | undefined) || ' ',
            style: { ...style, color: placeholderTextColor },
          },
        ];
  }
  return view.name === 'RCTText' ? runsOf(view, { fontSize: 14 }) : undefined;
}

function styleOf({ props }: View, inherited: TextStyle): TextStyle {
  const own = INHERITED.filter((name) => props[name] != null).map((name) => [name, props[name]]);
  return own.length > 0 ? { ...inherited, ...Object.fromEntries(own) } : inherited;
}

function runsOf(view: View, inherited: TextStyle): Run[] {
  const style = styleOf(view, inherited);
  return view.children.flatMap((child) =>
    child.name === 'RCTRawText'
      ? [{ text: (child.props.text as string | undefined) ?? '', style }]
      : runsOf(child, style),
  );
}
