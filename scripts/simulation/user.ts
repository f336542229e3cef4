import type { Application } from './application';
import { isField, isWindow } from './layout';
import { hit, stack } from './scene';
import { isScroll, type Identity, type View } from './views';

/** A simulated user who reads texts and labels, touches points of the screen, and types. */
export class User {
  private edits = 0;

  constructor(private readonly application: Application) {}

  /** Waits until all answers have come and the animations are over. */
  rest = () => this.application.clock.pass(500);

  /** Waits for the frontmost view with this text or label. */
  async see(name: string | RegExp, isWanted: (view: View) => boolean = () => true): Promise<View> {
    const matches = (text: unknown) =>
      typeof text === 'string' && (typeof name === 'string' ? text === name : name.test(text));
    for (let attempt = 0; attempt < 8; attempt++) {
      const view = this.all(
        (one) =>
          isWanted(one) &&
          (matches(one.props.accessibilityLabel) || (one.name === 'RCTText' && matches(textOf(one)))),
      ).at(-1);
      if (view) return view;
      await this.rest();
    }
    const texts = this.all((view) => view.name === 'RCTText').map(textOf);
    throw new Error(`${name} isn't there, but: ${texts.join(' | ').slice(-800)}`);
  }

  /** Touches the middle of the view, and scrolls to it if necessary. Throws if something else still covers it. */
  async tap(name: string | RegExp): Promise<void> {
    const { identity } = await this.see(name);
    const meets = () => {
      const met = identity.view && this.meet(identity.view);
      return met && (isWithin(met.identity, identity) || isShownBy(identity, met.identity)) ? met : undefined;
    };
    if (!meets()) {
      this.reveal(identity);
      await this.rest();
    }
    const met = meets();
    if (!met) {
      const cover = identity.view && this.meet(identity.view);
      throw new Error(`A tap on ${name} meets ${cover ? `${cover.name} "${textOf(cover)}"` : 'nothing'}`);
    }
    const lift = await this.press(met, identity.view!);
    await lift();
    await this.rest();
  }

  /** Opens a screen as the app's own code does, with the `navigation` that React Navigation gives to every screen. */
  async open(route: string, params?: object): Promise<void> {
    type Fiber = {
      return?: Fiber;
      memoizedProps?: { navigation?: { navigate: (route: string, params?: object) => void } };
    };
    const front = this.all(({ name }) => name === 'RNSScreenContentWrapper')
      .at(-1)
      ?.children.at(-1);
    let fiber = front?.identity.handle as Fiber | undefined;
    while (fiber && !fiber.memoizedProps?.navigation) fiber = fiber.return;
    if (!fiber) throw new Error(`No screen leads to ${route}`);
    fiber.memoizedProps!.navigation!.navigate(route, params);
    await this.rest();
  }

  private middle(view: View): [number, number] {
    const { x, y, width, height } = this.application.views.frameOf(view);
    return [x + width / 2, y + height / 2];
  }

  private meet = (view: View) => hit(stack(this.application.views), ...this.middle(view));

  /** Puts the finger on a view, and returns how to lift it again. */
  async press(met: View, aim = met): Promise<() => Promise<void>> {
    const { views, clock } = this.application;
    const [pageX, pageY] = this.middle(aim);
    const { x, y } = views.frameOf(met);
    const place = { pageX, pageY, locationX: pageX - x, locationY: pageY - y };
    const touch = { ...place, identifier: 0, target: met.identity.tag, timestamp: clock.now(), force: 1 };
    const tell = (type: string, touches: object[]) =>
      clock.run(() => views.emit(met.identity, type, { ...touch, touches, changedTouches: [touch] }));
    await tell('topTouchStart', [touch]);
    await clock.pass(50);
    return () => tell('topTouchEnd', []);
  }

  async signIn(email: string): Promise<void> {
    await this.type('Company Email', email);
    await this.type('Password', 'lunch');
  }

  private async type(label: string, text: string): Promise<void> {
    const field = await this.see(label, ({ name }) => isField(name));
    const { views } = this.application;
    views.emit(field.identity, 'topFocus');
    views.emit(field.identity, 'topChange', { text, eventCount: ++this.edits });
    await this.rest();
    views.emit(field.identity, 'topSubmitEditing', { text });
    await this.rest();
  }

  /** Scrolls the view to the middle of all scroll views around it. */
  private reveal(identity: Identity): void {
    const { views } = this.application;
    for (let at = identity.parent; at?.view && !isWindow(at.view.name); at = at.parent) {
      if (!isScroll(at.view.name)) continue;
      const [[x, y], [left, top]] = [this.middle(identity.view!), this.middle(at.view)];
      views.scrollTo(at.view, at.scroll.x + x - left, at.scroll.y + y - top);
    }
  }

  /** All visible views that match, from back to front. */
  private all(matches: (view: View) => boolean): View[] {
    const found: View[] = [];
    const walk = (layer: ReturnType<typeof stack>) => {
      if (matches(layer.view)) found.push(layer.view);
      layer.layers.forEach(walk);
    };
    walk(stack(this.application.views));
    return found;
  }
}

export const textOf = ({ name, props, children }: View): string =>
  name === 'RCTRawText'
    ? ((props.text as string | undefined) ?? '').replaceAll('\u00A0', ' ')
    : children.map(textOf).join('');

const isWithin = (inner: Identity | undefined, outer: Identity): boolean =>
  inner !== undefined && (inner === outer || isWithin(inner.parent, outer));

/**
 * Whether the outer view gets the inner one's touches. Stops at a scroll view: its scrolled-out content covers other
 * views, but can't be touched there.
 */
const isShownBy = (inner: Identity | undefined, outer: Identity): boolean =>
  inner !== undefined &&
  (inner === outer || (!isScroll(inner.view?.name ?? '') && isShownBy(inner.parent, outer)));
