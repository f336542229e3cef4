/** For `.web` files only: browsers scroll with a finger or a wheel, but not by dragging with the mouse. */

interface DragHandlers {
  axis: 'x' | 'y';
  /** Without this, only the mouse is followed, and the browser handles fingers. */
  followsFingers?: boolean;
  /** Called once the pointer has clearly moved along the axis. Returns whether the drag begins. */
  begins: (target: Element, distance: number) => boolean;
  onMove: (distance: number) => void;
  /** A drag that the system interrupts ends at distance 0. */
  onEnd: (distance: number) => void;
}

interface Place {
  clientX: number;
  clientY: number;
}

/** A press may wobble this far and stay a press. */
const WOBBLE = 8;

/** Browsers send a click to whatever is under the mouse when a drag ends. This click must have no effect. */
function swallowClick() {
  const swallowing = new AbortController();
  const options = { capture: true, signal: swallowing.signal };
  window.addEventListener('click', (event) => event.stopPropagation(), options);
  setTimeout(() => swallowing.abort());
  // On a busy page, the next press can come before the timer. Its click is a real one.
  window.addEventListener('pointerdown', () => swallowing.abort(), options);
}

/** Follows drags that begin in the element, until the returned function is called. */
export function followDrags(element: HTMLElement, handlers: DragHandlers): () => void {
  let drag: { from: Place; target: Element; distance?: number } | undefined;

  const press = ({ target }: Event, from: Place | undefined) => {
    // In a field, dragging selects text.
    if (from && target instanceof Element && !target.closest('input, textarea')) drag = { from, target };
  };
  const move = (event: Event, to: Place | undefined) => {
    if (!drag || !to) return;
    const [x, y] = [to.clientX - drag.from.clientX, to.clientY - drag.from.clientY];
    const [along, across] = handlers.axis === 'x' ? [x, y] : [y, x];
    if (drag.distance === undefined) {
      if (Math.hypot(x, y) < WOBBLE) return;
      if (Math.abs(along) <= Math.abs(across) || !handlers.begins(drag.target, along)) {
        drag = undefined;
        return;
      }
    }
    if (event.cancelable) event.preventDefault();
    window.getSelection()?.removeAllRanges();
    drag.distance = along;
    handlers.onMove(along);
  };
  const release = ({ type }: Event) => {
    const distance = drag?.distance;
    drag = undefined;
    if (distance === undefined) return;
    swallowClick();
    handlers.onEnd(type === 'touchcancel' ? 0 : distance);
  };

  const listening = new AbortController();
  const options = { capture: true, passive: false, signal: listening.signal };
  element.addEventListener('mousedown', (event) => event.button === 0 && press(event, event), options);
  window.addEventListener('mousemove', (event) => move(event, event), options);
  window.addEventListener('mouseup', release, options);
  // Otherwise the browser would drag a picture instead.
  element.addEventListener('dragstart', (event) => event.preventDefault(), options);
  if (handlers.followsFingers) {
    element.addEventListener('touchstart', (event) => press(event, event.touches[0]), options);
    element.addEventListener('touchmove', (event) => move(event, event.touches[0]), options);
    element.addEventListener('touchend', release, options);
    element.addEventListener('touchcancel', release, options);
  }
  return () => listening.abort();
}
