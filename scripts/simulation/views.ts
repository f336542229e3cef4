/*
 * Plays the native side of React's Fabric renderer in memory. React builds and clones `View`
 * states through `renderer`, and `completeRoot` commits the finished set as the new tree, which
 * updates the identities, drops the cached layout and schedules a report. The report lays the tree
 * out and sends layout, inset and picture events back through `emit`, to worklets and React alike.
 * Scrolling, measuring and commands work on the same identities, which outlive the states, so
 * whatever must survive a render is kept there.
 */
import { isWindow, type Layout, type LayOut } from './layout';
import type { Phone } from './phones';

export type Props = Record<string, unknown>;
/** One state of a native view. React never changes it, but makes a new one. */
export interface View {
  name: string;
  props: Props;
  children: View[];
  /**
   * Clones copy this reference, so a state that React holds from an earlier render still leads to
   * the current one through `identity.view`.
   */
  identity: Identity;
  /** Reanimated knows native objects by this key. */
  REANIMATED_MAGIC_KEY?: true;
}
/** The part that all states of a view share. */
export interface Identity {
  tag: number;
  handle: unknown;
  parent?: Identity;
  /** The state on the screen. */
  view?: View;
  /** Properties that animations have set, without React. */
  native: Props;
  /**
   * Replaced as a whole by `scrollTo`, not changed in place, so the `contentOffset` of an earlier
   * event keeps its values.
   */
  scroll: { x: number; y: number };
  /** The position that the app was told last. */
  reported?: string;
  /** The address of the loaded picture. */
  picture?: string;
}
export interface Frame {
  x: number;
  y: number;
  width: number;
  height: number;
}

const NOWHERE: Frame = { x: 0, y: 0, width: 0, height: 0 };

/**
 * The native part of React Native's renderer. It keeps the mounted views, lays them out and reports their positions.
 */
export class Views {
  root: View;
  /** How many views were created so far. */
  count = 0;
  private layout?: Layout;
  private dispatch: (handle: unknown, type: string, event: object) => void = () => {};
  private isReportDue = false;

  constructor(
    private readonly phone: Phone,
    private readonly layOut: LayOut,
    private readonly soon: (run: () => void) => void,
    /** Passes events to worklets, which get them without React. */
    private readonly tellWorklets: (tag: number, type: string, event: object) => void,
    private readonly measurePicture: (address: string) => Promise<{ width: number; height: number }>,
  ) {
    this.root = this.create(1, 'Root', 1, { width: phone.width, height: phone.height }, undefined);
  }

  /** The view's properties, including those that animations have set. */
  readonly propsOf = ({ props, identity }: View): Props => ({ ...props, ...identity.native });

  /**
   * Cached until `changed` clears it. The boxes are keyed by view state, not by identity, so a
   * lookup needs a state from the committed tree.
   */
  boxes(): Layout {
    this.layout ??= this.layOut(this.root);
    return this.layout;
  }

  create = (tag: number, name: string, _root: number, props: Props | null, handle: unknown): View => {
    this.count++;
    return {
      name,
      props: props ?? {},
      children: [],
      identity: { tag, handle, native: {}, scroll: { x: 0, y: 0 } },
      REANIMATED_MAGIC_KEY: true,
    };
  };

  private commit(children: View[]): void {
    this.root = { ...this.root, children };
    // Visits only the new tree, so the identity of a removed view keeps its last state and parent.
    const mount = (view: View, parent?: Identity) => {
      view.identity.view = view;
      view.identity.parent = parent;
      for (const child of view.children) mount(child, view.identity);
    };
    mount(this.root);
    this.changed();
  }

  private changed(): void {
    this.layout = undefined;
    // Several changes before `soon` calls back lead to one report, made from the latest tree.
    if (this.isReportDue) return;
    this.isReportDue = true;
    this.soon(() => {
      // Cleared before the report, so that a change made by one of its event handlers schedules
      // another report.
      this.isReportDue = false;
      this.report();
    });
  }

  private report(): void {
    for (const view of this.boxes().keys()) if (view.name.endsWith('ExpoImage')) void this.showPicture(view);
    // Goes through one layout to the end, even if a handler commits a new tree meanwhile; the
    // report due after that commit covers the new one.
    for (const [{ identity, name, props }, { left: x, top: y, width, height }] of this.boxes()) {
      // For example `0,20,360,48`, relative to the view around it. An equal text means that
      // nothing moved or changed size, and no event goes out.
      const place = [x, y, width, height].join();
      if (identity.reported === place) continue;
      identity.reported = place;
      if (props.onLayout) this.emit(identity, 'topLayout', { layout: { x, y, width, height } });
      if (name === 'RNCSafeAreaProvider') {
        this.emit(identity, 'topInsetsChange', { insets: this.phone.insets, frame: { x, y, width, height } });
      }
    }
  }

  private async showPicture({ identity, props }: View): Promise<void> {
    const url = (props.source as { uri?: string }[] | undefined)?.[0]?.uri;
    if (!url || identity.picture === url) return;
    // Noted before the wait, so a second report meanwhile doesn't measure the picture again. A
    // failed address isn't tried again either, unless the source changes in between.
    identity.picture = url;
    try {
      const { width, height } = await this.measurePicture(url);
      this.emit(identity, 'topLoad', { cacheType: 'none', source: { url, width, height } });
    } catch (error) {
      this.emit(identity, 'topError', { error: String(error) });
    }
  }

  emit(identity: Identity, type: string, event: object = {}): void {
    this.tellWorklets(identity.tag, type, event);
    this.dispatch(identity.handle, type, { target: identity.tag, ...event });
  }

  setNative(identity: Identity, props: Props): void {
    // Kept across renders and laid over React's properties by `propsOf`, until a later call sets
    // the same names again.
    Object.assign(identity.native, props);
    // Most animations only move or fade a view, which needs no new layout.
    if (Object.keys(props).some((name) => name !== 'transform' && name !== 'opacity')) this.changed();
  }

  /** Where a view lies in the window, or in one of its ancestors. */
  frameOf = ({ identity }: View, ancestor?: View): Frame => {
    const view = identity.view;
    const box = view && this.boxes().get(view);
    if (!box) return NOWHERE;
    let [x, y] = [0, 0];
    // Climbs from the view to the root. With an `ancestor` it stops before that view, whose own
    // place and scroll offset then don't count.
    for (let at: Identity | undefined = identity; at?.view && at !== ancestor?.identity; at = at.parent) {
      const place = this.boxes().get(at.view) ?? box;
      const shift = shiftOf(this.propsOf(at.view), place);
      const scroll = at === identity ? { x: 0, y: 0 } : at.scroll;
      // A window begins at the screen's corner, wherever its view lies.
      const isOwnWindow = isWindow(at.view.name);
      x += shift.x - scroll.x + (isOwnWindow ? 0 : place.left);
      // For example, a view at top 300 in the content of a scroll view at top 100 that is scrolled
      // by 250 gets y = 300 + (100 - 250) = 150.
      y += shift.y - scroll.y + (isOwnWindow ? 0 : place.top);
      if (isOwnWindow) break;
    }
    return { x, y, width: box.width, height: box.height };
  };

  contentSize(view: View): { width: number; height: number } {
    // Only the first child with such a name counts. Without one, or before it has a box, the size
    // is zero, and `scrollTo` then stays at the top left corner.
    const content = view.children.find(({ name }) => /ScrollContentView|^RCTView/.test(name));
    return (content && this.boxes().get(content)) ?? { width: 0, height: 0 };
  }

  scrollsDown = (view: View) =>
    isScroll(view.name) && this.contentSize(view).height > (this.boxes().get(view)?.height ?? 0) + 1;

  scrollTo({ identity }: View, x: number, y: number): void {
    const view = identity.view;
    const box = view && this.boxes().get(view);
    if (!view || !box) return;
    const contentSize = this.contentSize(view);
    // Keeps the offset between zero and the overflow. With content 1000 high in a box of 600, a
    // wish for 700 gives 400; content of 300 gives min(700, -300), raised to 0.
    identity.scroll = {
      x: Math.max(0, Math.min(x, contentSize.width - box.width)),
      y: Math.max(0, Math.min(y, contentSize.height - box.height)),
    };
    const event = {
      contentOffset: identity.scroll,
      contentSize: { width: contentSize.width, height: contentSize.height },
      layoutMeasurement: { width: box.width, height: box.height },
      contentInset: { top: 0, left: 0, bottom: 0, right: 0 },
      velocity: { x: 0, y: 0 },
      zoomScale: 1,
      // Otherwise a list that the app scrolls takes over the touch that has just ended, and the next touch is lost.
      responderIgnoreScroll: true,
    };
    for (const type of ['topScroll', 'topMomentumScrollEnd']) this.emit(identity, type, event);
  }

  private command = (view: View, name: string, values: never[]): void => {
    const { height, width } = this.contentSize(view.identity.view ?? view);
    if (name === 'scrollTo') this.scrollTo(view, values[0] ?? 0, values[1] ?? 0);
    // Asks for the far edge and relies on the limits in `scrollTo`: a list 1000 high in a box of
    // 600 asks for 1000 and lands on 400.
    if (name === 'scrollToEnd') this.scrollTo(view, this.scrollsDown(view) ? 0 : width, height);
    if (name === 'focus') this.emit(view.identity, 'topFocus');
    if (name === 'blur') this.emit(view.identity, 'topBlur');
  };

  /** What React's renderer calls: `nativeFabricUIManager`. */
  readonly renderer = {
    createNode: this.create,
    cloneNode: (view: View) => ({ ...view }),
    // Copies the list, so that a later `appendChild` on the clone doesn't grow the earlier state's
    // children.
    cloneNodeWithNewChildren: (view: View, children: View[] = []) => ({ ...view, children: [...children] }),
    cloneNodeWithNewProps: (view: View, props: Props) => ({ ...view, props: { ...view.props, ...props } }),
    cloneNodeWithNewChildrenAndProps: (view: View, ...rest: [Props] | [View[], Props]) => {
      // A single argument is the properties; the children then start empty.
      const [children, props] = rest.length === 2 ? rest : [[], rest[0]];
      return { ...view, children: [...children], props: { ...view.props, ...props } };
    },
    appendChild: (parent: View, child: View) => {
      parent.children.push(child);
      return parent;
    },
    createChildSet: () => [],
    appendChildToSet: (set: View[], child: View) => void set.push(child),
    completeRoot: (_root: number, children: View[]) => this.commit(children),
    registerEventHandler: (handler: typeof this.dispatch) => (this.dispatch = handler),
    dispatchCommand: this.command,
    measure: (view: View, tell: (...frame: number[]) => void) => {
      const { left = 0, top = 0 } = this.boxes().get(view.identity.view ?? view) ?? {};
      const { x, y, width, height } = this.frameOf(view);
      tell(left, top, width, height, x, y);
    },
    measureInWindow: (view: View, tell: (...frame: number[]) => void) => {
      const { x, y, width, height } = this.frameOf(view);
      tell(x, y, width, height);
    },
    measureLayout: (view: View, ancestor: View, _fail: () => void, tell: (...frame: number[]) => void) => {
      const { x, y, width, height } = this.frameOf(view, ancestor);
      tell(x, y, width, height);
    },
    linkRootNode: () => this.root,
    setIsJSResponder: () => {},
    sendAccessibilityEvent: () => {},
    configureNextLayoutAnimation: () => {},
    unstable_getCurrentEventPriority: () => 16,
    unstable_DefaultEventPriority: 16,
    unstable_DiscreteEventPriority: 1,
    unstable_ContinuousEventPriority: 4,
    unstable_IdleEventPriority: 64,
  };
}

/** How far a view's transform moves it. Turning and scaling leave it where it is. */
export function shiftOf(
  { transform }: Props,
  box: { width: number; height: number },
): { x: number; y: number } {
  const shift = { x: 0, y: 0 };
  const toUnits = (value: unknown, whole: number) =>
    typeof value === 'string' && value.endsWith('%')
      ? (Number.parseFloat(value) / 100) * whole
      : Number(value);
  // Steps add up, and a percentage refers to the view's own size: 10 and then '50%' of a width of
  // 200 give 110. A transform that isn't a list gives no shift.
  for (const step of Array.isArray(transform) ? (transform as Props[]) : []) {
    if ('translateX' in step) shift.x += toUnits(step.translateX, box.width);
    if ('translateY' in step) shift.y += toUnits(step.translateY, box.height);
  }
  return shift;
}

export const isScroll = (name: string) => name.endsWith('ScrollView');
