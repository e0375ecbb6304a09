/** The outlines of all shapes within a room, as one path with their round corners. */
export function getOutlinePath(room: HTMLElement, shapes: Iterable<HTMLElement>): string {
  const origin = room.getBoundingClientRect();
  let path = '';
  for (const shape of shapes) {
    const { left, top, width, height } = shape.getBoundingClientRect();
    const corner = getComputedStyle(shape).borderTopLeftRadius;
    const asked = corner.endsWith('%')
      ? (Number.parseFloat(corner) / 100) * width
      : Number.parseFloat(corner);
    const r = Math.min(asked || 0, width / 2, height / 2);
    const arc = (x: number, y: number) => `a${r} ${r} 0 0 1 ${x} ${y}`;
    path +=
      `M${left - origin.left + r} ${top - origin.top}h${width - 2 * r}${arc(r, r)}v${height - 2 * r}${arc(-r, r)}` +
      `h${2 * r - width}${arc(-r, -r)}v${2 * r - height}${arc(r, -r)}z`;
  }
  return path;
}
