import { addOpacityToColor, colors } from './theme';

// What phones do by themselves: show where the keyboard is (softly on fields, which have the focus on every tap),
// end a text that is too long for its field with an ellipsis, and hide a password behind round dots.
const BROWSER_STYLE = `
:focus-visible { outline: none; }
[data-tabbing] :focus-visible {
  outline: 2px solid ${addOpacityToColor(colors.secondary.s900, 0.6)}; outline-offset: 2px;
}
[data-tabbing] [role=menuitem]:focus-visible { outline-offset: -2px; }
:is(input, textarea):focus-visible, [data-tabbing] :is(input, textarea):focus-visible {
  outline: 3px solid ${addOpacityToColor(colors.secondary.s900, 0.1)}; outline-offset: 0;
}
input { text-overflow: ellipsis; }
input[type=password]:not(:placeholder-shown) { font-family: sans-serif; letter-spacing: 3px; }`;

export function addBrowserStyle(): void {
  const style = document.createElement('style');
  style.textContent = BROWSER_STYLE;
  document.head.append(style);
  // The browser also takes the first button of a dialog that opens by itself for one that the keyboard is on.
  const setTabbing = (isTabbing: boolean) =>
    document.documentElement.toggleAttribute('data-tabbing', isTabbing);
  document.addEventListener('keydown', ({ key }) => key === 'Tab' && setTabbing(true), true);
  document.addEventListener('pointerdown', () => setTabbing(false), true);
}
