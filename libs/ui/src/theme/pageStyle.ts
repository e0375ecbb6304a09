/** Adds rules to the page that no component's own style can hold. */
export function addPageStyle(id: string, rules: string) {
  if (typeof document === 'undefined') return;
  const style = document.createElement('style');
  style.id = id;
  style.textContent = rules;
  document.head.append(style);
}
