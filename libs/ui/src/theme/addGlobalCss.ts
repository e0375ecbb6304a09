/** Adds global CSS rules to the page, for selectors such as `::before` that React Native styles don't support. */
export function addGlobalCss(id: string, rules: string) {
  if (typeof document === 'undefined') return;
  const style = document.createElement('style');
  style.id = id;
  style.textContent = rules;
  document.head.append(style);
}
