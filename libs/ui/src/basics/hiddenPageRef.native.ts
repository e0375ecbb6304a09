// iOS and Android need no `inert` attribute: content hidden from the screen reader can't be focused there.
export const visiblePageRef = undefined;
export const hiddenPageRef = undefined;
