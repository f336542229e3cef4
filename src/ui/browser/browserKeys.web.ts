// React Native's browser version handles the space bar only on buttons, and Enter not on links without an address.
const PRESSED_BY: Partial<Record<string, string>> = {
  ' ': 'div:is([role=checkbox], [role=menuitem], [role=radio], [role=switch], [role=tab])',
  Enter: '[role=link]:not(a)',
};

export function addBrowserKeys(): void {
  const press = (event: KeyboardEvent) => {
    const controls = PRESSED_BY[event.key];
    if (!controls || !(event.target instanceof HTMLElement) || !event.target.matches(controls)) return;
    event.preventDefault();
    if (!event.repeat) event.target.click();
  };
  document.addEventListener('keydown', press, true);
}
