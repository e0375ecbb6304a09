// In browsers, these refs make hidden pages inert. iOS and Android don't need that, because content hidden from the
// screen reader can't be focused there.
export const visiblePageRef = undefined;
export const hiddenPageRef = undefined;
