/** Makes a part of a thing darker than its main colour. */
const SHADE = 'fill="#412945" fill-opacity=".3"';

/** The outline of a womb with its two ovaries. `findings` are drawn on top of it. */
const createWomb = (findings = '') =>
  '<path fill="none" stroke="#FF9582" stroke-width="2.4" stroke-linecap="round" d="M12 10C9 5 4 6 4 11M20 10c3-5 8-4 8 1"/>' +
  '<ellipse cx="4.5" cy="14" rx="3.2" ry="3.8" fill="#FFC063"/><ellipse cx="27.5" cy="14" rx="3.2" ry="3.8" fill="#FFC063"/>' +
  '<path fill="#F0768B" d="M10 8.5c3-2 9-2 12 0 2 4-1 9-2.8 12.5L18.5 28h-5l-.7-7C11 17.5 8 12.5 10 8.5z"/>' +
  '<path fill="#FFB9C4" d="M13 11.5c2-1 4-1 6 0 .5 3-1.5 6-3 9-1.5-3-3.5-6-3-9z"/>' +
  findings;

/**
 * Draws circles of one colour, given in units of the 32 by 32 viewBox, and returns an empty string
 * if there are none. SVG paints in document order, so dots of a later call cover earlier ones, and
 * several colours need several calls. In `faceMask`, light dots with a radius of 2.1 lie on green
 * ones with 2.9, which leaves a green ring 0.8 wide. In `wombWithCyst`, the cyst reaches x = 27 +
 * 4.6 = 31.6, just inside the viewBox, and the small second dot is its highlight. Swapping those
 * two calls would hide the highlight.
 */
const createDots = (colour: string, ...dots: [x: number, y: number, radius: number][]) =>
  dots.map(([x, y, radius]) => `<circle cx="${x}" cy="${y}" r="${radius}" fill="${colour}"/>`).join('');

/** Copies a shape several times around a point, for example the petals of a flower. */
const repeatAround = (x: number, y: number, count: number, shape: string) =>
  Array.from(
    { length: count },
    (_, index) => `<g transform="rotate(${(360 / count) * index} ${x} ${y})">${shape}</g>`,
  ).join('');

/**
 * Things for which the icon set has no icon, as SVG for a viewBox of 32 by 32. `currentColor` is replaced with the
 * picture's colour. Packages have space for a small icon on their label, in the middle of the viewBox.
 */
export const THINGS: Record<string, string> = {
  tube:
    `<path fill="currentColor" d="M7 2h18l-2 23H9z"/><rect x="6.5" y="1" width="19" height="3" rx="1" fill="currentColor"/><rect x="6.5" y="1" width="19" height="3" rx="1" ${SHADE}/>` +
    '<rect x="10" y="12" width="12" height="13" rx="2" fill="#fff"/><rect x="10" y="25" width="12" height="6" rx="1.5" fill="#412945"/>',
  jar:
    '<rect x="3" y="9" width="26" height="20" rx="5" fill="currentColor"/><rect x="4" y="3" width="24" height="7" rx="2" fill="#412945"/>' +
    '<rect x="8" y="12" width="16" height="13" rx="3" fill="#fff"/>',
  bottle:
    '<rect x="12" y="1" width="8" height="6" rx="1.5" fill="#412945"/><path fill="currentColor" d="M11 6h10c4 1 5 3 5 6v16a3 3 0 0 1-3 3H9a3 3 0 0 1-3-3V12c0-3 1-5 5-6z"/>' +
    '<rect x="9" y="11.5" width="14" height="14" rx="2.5" fill="#fff"/>',
  dropper:
    '<rect x="13" y=".5" width="6" height="5.5" rx="2.5" fill="#412945"/><rect x="11.5" y="5" width="9" height="3.5" rx="1" fill="#FFC063"/>' +
    '<path fill="currentColor" d="M12 8h8c4 1 5.5 2.5 5.5 5.5V28a3 3 0 0 1-3 3h-13a3 3 0 0 1-3-3V13.5c0-3 1.5-4.5 5.5-5.5z"/><rect x="9" y="12" width="14" height="13" rx="2.5" fill="#fff"/>',
  perfume:
    '<rect x="12.5" y="2" width="7" height="6" rx="1" fill="#FFC063"/><rect x="11" y="7" width="10" height="3" rx="1" fill="#412945"/>' +
    '<rect x="5" y="10" width="22" height="20" rx="5" fill="currentColor" fill-opacity=".45"/><path fill="currentColor" d="M5 17h22v8a5 5 0 0 1-5 5H10a5 5 0 0 1-5-5z"/>' +
    '<path fill="#fff" fill-opacity=".7" d="M8.5 14a2 2 0 0 1 2-2h2v3.5h-4z"/>',
  lipBalm:
    '<path fill="#FFB9C4" d="M12 13V5.5C12 4 17 1 20 3.5V13z"/><rect x="10.5" y="11" width="11" height="5" rx="1" fill="#FFC063"/>' +
    '<rect x="9" y="15" width="14" height="16" rx="2.5" fill="currentColor"/><path fill="#fff" d="M11.5 21.5c1.5-2 3-2 4.5-.8 1.5-1.2 3-1.2 4.5.8-1.5 3-7.5 3-9 0z"/>',
  teaCup:
    '<path fill="none" stroke="#C9C3D3" stroke-width="1.6" stroke-linecap="round" d="M11 8.5c-2-2.5 1.5-4 0-7M16 8.5c-2-2.5 1.5-4 0-7M21 8.5c-2-2.5 1.5-4 0-7"/>' +
    '<path fill="none" stroke="#fff" stroke-width="2.4" d="M24 14c6-1.5 6 8-1.5 7.5"/><path fill="#fff" d="M5 11h20v7c0 6-4 9-10 9S5 24 5 18z"/>' +
    '<path fill="#D9A441" d="M7 13.5h16V18c0 4.5-3 7-8 7s-8-2.5-8-7z"/><path fill="#6DB35C" d="M11 20.5c0-3.5 3-4.5 7.5-4.5 0 4-2.5 6.5-6 5.5l-1.5 1.5z"/>' +
    '<ellipse cx="15.5" cy="28.5" rx="13" ry="2.2" fill="#fff"/>',
  wipes:
    '<path fill="#fff" stroke="#D7D0E0" stroke-width=".6" d="M11 12c-1-4 0-8 3-10 2 2 4 0 6-.5 2 3 1 7 1 10.5z"/><rect x="1.5" y="10" width="29" height="19" rx="4" fill="currentColor"/>' +
    `<ellipse cx="16" cy="14" rx="8" ry="2.6" ${SHADE}/><path fill="#fff" d="M16 18c2 2.5 3 4 3 5.5a3 3 0 0 1-6 0c0-1.5 1-3 3-5.5z"/>`,
  nailPolish:
    '<path fill="#412945" d="M13 1.5h6L20.5 15h-9z"/><path fill="currentColor" d="M10 14h12c3 1 4 3 4 5.5V27a3.5 3.5 0 0 1-3.5 3.5h-13A3.5 3.5 0 0 1 6 27v-7.5C6 17 7 15 10 14z"/>' +
    '<path fill="#fff" fill-opacity=".55" d="M9 20.5c0-1.5.6-2.5 2-3v9.5H9z"/>',
  hotWaterBag:
    '<rect x="14" y=".5" width="4" height="4" rx="1" fill="#412945"/><rect x="13" y="27" width="6" height="4.5" rx="1.5" fill="currentColor"/>' +
    '<path fill="currentColor" d="M11.5 3.5h9l-1.3 3.7c.3 2.8 6.8 2.3 6.8 7.8v10a4.5 4.5 0 0 1-4.5 4.5h-11A4.5 4.5 0 0 1 6 25V15c0-5.5 6.5-5 6.8-7.8z"/>' +
    `<path ${SHADE} d="M11.5 3.5h9l-1.3 3.7h-6.4z"/>` +
    '<path stroke="#fff" stroke-opacity=".6" stroke-width="1.4" stroke-linecap="round" d="M10 15.5v9.5M13 14v12M16 13.5v13M19 14v12M22 15.5v9.5"/>',
  menstrualCup:
    '<path fill="currentColor" d="M5 4h22c0 9-3 17-8.5 19v6a2 2 0 0 1-5 0v-6C8 21 5 13 5 4z"/><ellipse cx="16" cy="4.5" rx="11" ry="2.8" fill="#fff" fill-opacity=".55"/>' +
    '<path fill="none" stroke="#fff" stroke-opacity=".6" stroke-width="1.6" stroke-linecap="round" d="M9 10c.6 4 2 7 4 9"/>',
  periodPants:
    '<path fill="currentColor" d="M2 7h28l-.8 6.5c-5 .5-8.7 4-9.7 10.5h-7c-1-6.5-4.7-10-9.7-10.5z"/>' +
    `<path ${SHADE} d="M2 7h28l-.4 3H2.4z"/><path fill="#fff" d="M16 12.5c1.8 2.2 2.7 3.6 2.7 5a2.7 2.7 0 0 1-5.4 0c0-1.4.9-2.8 2.7-5z"/>`,
  pad:
    '<path fill="currentColor" d="M10 12c-5-1-8 1-8 4s3 5 8 4v-8zm12 0c5-1 8 1 8 4s-3 5-8 4v-8z"/><rect x="9" y="1.5" width="14" height="29" rx="7" fill="#fff"/>' +
    '<rect x="9" y="1.5" width="14" height="29" rx="7" fill="currentColor" fill-opacity=".2"/><rect x="12" y="5" width="8" height="22" rx="4" fill="#fff"/>',
  ribbon:
    '<path fill="currentColor" d="M16 1.5c5 0 7 4 5.5 8.5L11 30.5l-5-3L16 11l10 16.5-5 3L10.5 10C9 5.5 11 1.5 16 1.5zm0 4c-1.6 0-2 1.5-1.3 3.2L16 11l1.3-2.3c.7-1.7.3-3.2-1.3-3.2z"/>',
  faceMask:
    '<path fill="#A5673F" d="M5 13C4 5 9 1 16 1s12 4 11 12z"/><ellipse cx="16" cy="17.5" rx="9.5" ry="12" fill="#FCADA2"/><path fill="#BFE3B4" d="M7 14c3-3.5 15-3.5 18 0 1 8-3 14.5-9 14.5S6 22 7 14z"/>' +
    createDots('#5DAA4A', [11.5, 17, 2.9], [20.5, 17, 2.9]) +
    createDots('#E6F5C9', [11.5, 17, 2.1], [20.5, 17, 2.1]) +
    '<ellipse cx="16" cy="24" rx="2.8" ry="1.3" fill="#F0768B"/>',
  chamomile:
    '<path fill="none" stroke="#5DAA4A" stroke-width="2" stroke-linecap="round" d="M16 15v16"/>' +
    '<path fill="#86C96F" d="M16 30c0-4 3-6.5 8-6.5 0 4-3 6.5-8 6.500zM16 28c0-3.5-3-5.5-7.5-5.5 0 3.5 3 5.5 7.5 5.500z"/>' +
    repeatAround(
      16,
      12,
      10,
      '<ellipse cx="16" cy="5.5" rx="2.6" ry="5" fill="#fff" stroke="#CFC8DA" stroke-width=".5"/>',
    ) +
    '<circle cx="16" cy="12" r="4.2" fill="#FFB43A"/>',
  mascara:
    '<rect x="6" y="8" width="5" height="6" rx="1" fill="#FFC063"/><rect x="4" y="12" width="9" height="19" rx="2.5" fill="currentColor"/>' +
    '<rect x="18" y="1" width="9" height="14" rx="2.5" fill="currentColor"/><rect x="21.5" y="15" width="2" height="5" fill="#8D8794"/>' +
    '<rect x="20" y="18.5" width="5" height="12" rx="2.5" fill="#6B4226"/>' +
    '<path stroke="#6B4226" stroke-width="1.2" stroke-linecap="round" d="M18.5 20h8M18.5 22.300h8M18.5 24.600h8M18.5 26.900h8M19.5 29h6"/>',
  urinaryTract:
    '<path fill="none" stroke="#FFC063" stroke-width="2" stroke-linecap="round" d="M9.5 11c3 3 3.5 6 4 10M22.5 11c-3 3-3.5 6-4 10"/>' +
    '<path fill="#E0626F" d="M9 2.500c3 0 4 2.5 3 4.5-.8 1.5-.8 2.5 0 4 1 2-.5 5-3.5 5C4.5 16 3 12.5 3 9s2.5-6.5 6-6.500zM23 2.500c-3 0-4 2.5-3 4.5.8 1.5.8 2.5 0 4-1 2 .5 5 3.5 5 4 0 5.5-3.5 5.5-7s-2.5-6.5-6-6.500z"/>' +
    '<path fill="#FF9582" d="M16 18c4.5 0 7 2 7 5 0 3.5-3 5.5-5.5 6v2.500h-3V29C12 28.5 9 26.5 9 23c0-3 2.5-5 7-5z"/><path fill="#FFE1A8" d="M11.3 23.500c1.5-.8 3-.8 4.7 0s3.2.8 4.7 0c-.4 2.3-2.5 3.5-4.7 3.500s-4.3-1.2-4.7-3.500z"/>',
  womb: createWomb(),
  wombWithCyst: createWomb(createDots('#6A74FF', [27, 15, 4.6]) + createDots('#C6CCFF', [25.8, 13.6, 1.4])),
  wombWithCysts: createWomb(
    createDots('#6A74FF', [3.5, 12.5, 1.3], [5.8, 14, 1.3], [3.8, 16, 1.3]) +
      createDots('#6A74FF', [28.5, 12.5, 1.3], [26.2, 14, 1.3], [28.2, 16, 1.3]),
  ),
  wombWithFibroids: createWomb(createDots('#9B3B57', [11, 12, 2.6], [20.5, 15, 2], [16, 8, 1.7])),
  wombWithSpots: createWomb(
    createDots('#B3202C', [7.5, 9, 1.2], [25, 8, 1.2], [10, 20, 1.3], [22.5, 20, 1.3], [4.5, 14, 1.2]),
  ),
  thyroid:
    '<path fill="#FCADA2" d="M9 1.5h14V12c0 4 3 6 9 8v7a4 4 0 0 1-4 4H4a4 4 0 0 1-4-4v-7c6-2 9-4 9-8z"/><rect x="14.2" y="10" width="3.6" height="18" rx="1.8" fill="#FF9582"/>' +
    '<path fill="currentColor" d="M16 18.5c-2-5-4-7.5-6-7-2.5.6-2 7-.5 10.5 1.5 3 4.5 2.5 6.5-.5 2 3 5 3.5 6.5.5 1.5-3.5 2-9.9-.5-10.5-2-.5-4 2-6 7z"/>',
  handWithRash:
    '<g fill="#F7B79B"><rect x="8" y="4" width="4.4" height="16" rx="2.2"/><rect x="12.8" y="1.5" width="4.4" height="18" rx="2.2"/><rect x="17.6" y="2.5" width="4.4" height="17" rx="2.2"/><rect x="22.4" y="6" width="4" height="14" rx="2"/>' +
    '<path d="M8 15h18.4v7c0 4-2 6-3 7v3H12v-3c-2-1-3-3-4.5-5.5L2.8 17c-1-1.8 1.6-3.6 3-2L8 17.5z"/></g>' +
    createDots(
      '#E0525F',
      [13, 19, 1.5],
      [17.5, 17.5, 1.1],
      [21, 20.5, 1.6],
      [16.5, 23, 1.3],
      [20, 25.5, 1],
      [13.5, 26, 1.1],
      [19.8, 12, 1],
      [15, 11, 0.9],
    ),
};
