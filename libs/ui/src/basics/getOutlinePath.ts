/** Returns one SVG path with the outlines of all shapes, including rounded corners, relative to the container. */
export function getOutlinePath(container: HTMLElement, shapes: Iterable<HTMLElement>): string {
  const origin = container.getBoundingClientRect();
  let path = '';
  for (const shape of shapes) {
    const { left, top, width, height } = shape.getBoundingClientRect();
    const cssRadius = getComputedStyle(shape).borderTopLeftRadius;
    const requestedRadius = cssRadius.endsWith('%')
      ? (Number.parseFloat(cssRadius) / 100) * width
      : Number.parseFloat(cssRadius);
    const r = Math.min(requestedRadius || 0, width / 2, height / 2);
    const arc = (x: number, y: number) => `a${r} ${r} 0 0 1 ${x} ${y}`;
    path +=
      `M${left - origin.left + r} ${top - origin.top}h${width - 2 * r}${arc(r, r)}v${height - 2 * r}${arc(-r, r)}` +
      `h${2 * r - width}${arc(-r, -r)}v${2 * r - height}${arc(r, -r)}z`;
  }
  return path;
}
