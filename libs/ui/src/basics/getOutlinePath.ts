/** Returns one SVG path with the outlines of all shapes, including rounded corners, relative to the container. */
export function getOutlinePath(container: HTMLElement, shapes: Iterable<HTMLElement>): string {
  const containerRect = container.getBoundingClientRect();
  let path = '';
  for (const shape of shapes) {
    const { left, top, width, height } = shape.getBoundingClientRect();
    const cssRadius = getComputedStyle(shape).borderTopLeftRadius;
    const requestedRadius = cssRadius.endsWith('%')
      ? (Number.parseFloat(cssRadius) / 100) * width
      : Number.parseFloat(cssRadius);
    const radius = Math.min(requestedRadius || 0, width / 2, height / 2);
    const arc = (x: number, y: number) => `a${radius} ${radius} 0 0 1 ${x} ${y}`;
    path +=
      `M${left - containerRect.left + radius} ${top - containerRect.top}` +
      `h${width - 2 * radius}${arc(radius, radius)}v${height - 2 * radius}${arc(-radius, radius)}` +
      `h${2 * radius - width}${arc(-radius, -radius)}v${2 * radius - height}${arc(radius, -radius)}z`;
  }
  return path;
}
