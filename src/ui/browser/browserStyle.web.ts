import { addOpacityToColor, colors } from '../theme/theme';

// Imitates what phones do: highlight the keyboard focus (lightly on fields, which are focused by every tap), end long
// text in fields with an ellipsis, and hide passwords behind round dots.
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
  // Browsers also highlight the first button of a dialog that opens without a key press.
  const setTabbing = (isTabbing: boolean) =>
    document.documentElement.toggleAttribute('data-tabbing', isTabbing);
  document.addEventListener('keydown', ({ key }) => key === 'Tab' && setTabbing(true), true);
  document.addEventListener('pointerdown', () => setTabbing(false), true);
}
