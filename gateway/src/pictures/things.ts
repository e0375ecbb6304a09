/** Makes a part of a thing darker than its main colour. */
const SHADE = 'fill="#412945" fill-opacity=".3"';

/** The outline of a womb with its two ovaries. `findings` are drawn on top of it. */
const createWomb = (findings = '') =>
  '<path fill="none" stroke="#FF9582" stroke-width="2.4" stroke-linecap="round" d="M12 10C9 5 4 6 4 11M20 10c3-5 8-4 8 1"/>' +
  '<ellipse cx="4.500" cy="14" rx="3.200" ry="3.800" fill="#FFC063"/><ellipse cx="27.500" cy="14" rx="3.200" ry="3.800" fill="#FFC063"/>' +
  '<path fill="#F0768B" d="M10 8.500c3-2 9-2 12 0 2 4-1 9-2.800 12.500L18.500 28h-5l-.7-7C11 17.500 8 12.500 10 8.500z"/>' +
  '<path fill="#FFB9C4" d="M13 11.500c2-1 4-1 6 0 .5 3-1.500 6-3 9-1.500-3-3.500-6-3-9z"/>' +
  findings;

const createDots = (colour: string, ...dots: [x: number, y: number, radius: number][]) =>
  dots.map(([x, y, radius]) => `<circle cx="${x}" cy="${y}" r="${radius}" fill="${colour}"/>`).join('');

/**
 * Things for which the icon set has no icon, as SVG for a viewBox of 32 by 32. `currentColor` is replaced with the
 * picture's colour. Packages have space for a small icon on their label, in the middle of the viewBox.
 */
export const THINGS: Record<string, string> = {
  tube:
    `<path fill="currentColor" d="M7 2h18l-2 23H9z"/><rect x="6.500" y="1" width="19" height="3" rx="1" fill="currentColor"/><rect x="6.500" y="1" width="19" height="3" rx="1" ${SHADE}/>` +
    '<rect x="10" y="12" width="12" height="13" rx="2" fill="#fff"/><rect x="10" y="25" width="12" height="6" rx="1.500" fill="#412945"/>',
  jar:
    '<rect x="3" y="9" width="26" height="20" rx="5" fill="currentColor"/><rect x="4" y="3" width="24" height="7" rx="2" fill="#412945"/>' +
    '<rect x="8" y="12" width="16" height="13" rx="3" fill="#fff"/>',
  bottle:
    '<rect x="12" y="1" width="8" height="6" rx="1.500" fill="#412945"/><path fill="currentColor" d="M11 6h10c4 1 5 3 5 6v16a3 3 0 0 1-3 3H9a3 3 0 0 1-3-3V12c0-3 1-5 5-6z"/>' +
    '<rect x="9" y="11.500" width="14" height="14" rx="2.500" fill="#fff"/>',
  dropper:
    '<rect x="13" y=".5" width="6" height="5.500" rx="2.500" fill="#412945"/><rect x="11.500" y="5" width="9" height="3.500" rx="1" fill="#FFC063"/>' +
    '<path fill="currentColor" d="M12 8h8c4 1 5.500 2.500 5.500 5.500V28a3 3 0 0 1-3 3h-13a3 3 0 0 1-3-3V13.500c0-3 1.500-4.500 5.500-5.500z"/><rect x="9" y="12" width="14" height="13" rx="2.500" fill="#fff"/>',
  perfume:
    '<rect x="12.500" y="2" width="7" height="6" rx="1" fill="#FFC063"/><rect x="11" y="7" width="10" height="3" rx="1" fill="#412945"/>' +
    '<rect x="5" y="10" width="22" height="20" rx="5" fill="currentColor" fill-opacity=".45"/><path fill="currentColor" d="M5 17h22v8a5 5 0 0 1-5 5H10a5 5 0 0 1-5-5z"/>' +
    '<path fill="#fff" fill-opacity=".7" d="M8.500 14a2 2 0 0 1 2-2h2v3.500h-4z"/>',
  lipBalm:
    '<path fill="#FFB9C4" d="M12 13V5.500C12 4 17 1 20 3.500V13z"/><rect x="10.500" y="11" width="11" height="5" rx="1" fill="#FFC063"/>' +
    '<rect x="9" y="15" width="14" height="16" rx="2.500" fill="currentColor"/><path fill="#fff" d="M11.500 21.500c1.500-2 3-2 4.500-.8 1.500-1.200 3-1.200 4.500.8-1.500 3-7.500 3-9 0z"/>',
  teaCup:
    '<path fill="none" stroke="#C9C3D3" stroke-width="1.600" stroke-linecap="round" d="M11 8.500c-2-2.500 1.500-4 0-7M16 8.500c-2-2.500 1.500-4 0-7M21 8.500c-2-2.500 1.500-4 0-7"/>' +
    '<path fill="none" stroke="#fff" stroke-width="2.400" d="M24 14c6-1.500 6 8-1.500 7.500"/><path fill="#fff" d="M5 11h20v7c0 6-4 9-10 9S5 24 5 18z"/>' +
    '<path fill="#D9A441" d="M7 13.500h16V18c0 4.500-3 7-8 7s-8-2.500-8-7z"/><path fill="#6DB35C" d="M11 20.500c0-3.500 3-4.500 7.500-4.500 0 4-2.500 6.500-6 5.500l-1.500 1.500z"/>' +
    '<ellipse cx="15.500" cy="28.500" rx="13" ry="2.200" fill="#fff"/>',
  wipes:
    '<path fill="#fff" stroke="#D7D0E0" stroke-width=".6" d="M11 12c-1-4 0-8 3-10 2 2 4 0 6-.5 2 3 1 7 1 10.500z"/><rect x="1.500" y="10" width="29" height="19" rx="4" fill="currentColor"/>' +
    `<ellipse cx="16" cy="14" rx="8" ry="2.600" ${SHADE}/><path fill="#fff" d="M16 18c2 2.500 3 4 3 5.500a3 3 0 0 1-6 0c0-1.500 1-3 3-5.500z"/>`,
  nailPolish:
    '<path fill="#412945" d="M13 1.500h6L20.500 15h-9z"/><path fill="currentColor" d="M10 14h12c3 1 4 3 4 5.500V27a3.500 3.500 0 0 1-3.500 3.500h-13A3.500 3.500 0 0 1 6 27v-7.500C6 17 7 15 10 14z"/>' +
    '<path fill="#fff" fill-opacity=".55" d="M9 20.500c0-1.500.6-2.500 2-3v9.500H9z"/>',
  hotWaterBag:
    '<rect x="14" y=".5" width="4" height="4" rx="1" fill="#412945"/><rect x="13" y="27" width="6" height="4.500" rx="1.500" fill="currentColor"/>' +
    '<path fill="currentColor" d="M11.500 3.500h9l-1.300 3.700c.3 2.800 6.800 2.300 6.800 7.800v10a4.500 4.500 0 0 1-4.500 4.500h-11A4.500 4.500 0 0 1 6 25V15c0-5.500 6.500-5 6.800-7.800z"/>' +
    `<path ${SHADE} d="M11.500 3.500h9l-1.300 3.700h-6.400z"/>` +
    '<path stroke="#fff" stroke-opacity=".6" stroke-width="1.400" stroke-linecap="round" d="M10 15.500v9.500M13 14v12M16 13.500v13M19 14v12M22 15.500v9.500"/>',
  menstrualCup:
    '<path fill="currentColor" d="M5 4h22c0 9-3 17-8.500 19v6a2 2 0 0 1-5 0v-6C8 21 5 13 5 4z"/><ellipse cx="16" cy="4.500" rx="11" ry="2.800" fill="#fff" fill-opacity=".55"/>' +
    '<path fill="none" stroke="#fff" stroke-opacity=".6" stroke-width="1.600" stroke-linecap="round" d="M9 10c.6 4 2 7 4 9"/>',
  periodPants:
    '<path fill="currentColor" d="M2 7h28l-.8 6.500c-5 .5-8.700 4-9.700 10.500h-7c-1-6.500-4.700-10-9.700-10.500z"/>' +
    `<path ${SHADE} d="M2 7h28l-.4 3H2.400z"/><path fill="#fff" d="M16 12.500c1.800 2.200 2.700 3.600 2.700 5a2.700 2.700 0 0 1-5.400 0c0-1.400.9-2.800 2.700-5z"/>`,
  pad:
    '<path fill="currentColor" d="M10 12c-5-1-8 1-8 4s3 5 8 4v-8zm12 0c5-1 8 1 8 4s-3 5-8 4v-8z"/><rect x="9" y="1.500" width="14" height="29" rx="7" fill="#fff"/>' +
    '<rect x="9" y="1.500" width="14" height="29" rx="7" fill="currentColor" fill-opacity=".2"/><rect x="12" y="5" width="8" height="22" rx="4" fill="#fff"/>',
  ribbon:
    '<path fill="currentColor" d="M16 1.500c5 0 7 4 5.500 8.500L11 30.500l-5-3L16 11l10 16.500-5 3L10.500 10C9 5.500 11 1.500 16 1.500zm0 4c-1.600 0-2 1.500-1.300 3.200L16 11l1.300-2.300c.7-1.700.3-3.200-1.300-3.200z"/>',
  faceMask:
    '<path fill="currentColor" d="M5 13C4 5 9 1 16 1s12 4 11 12z"/><ellipse cx="16" cy="17.500" rx="9.500" ry="12" fill="#FCADA2"/><path fill="#BFE3B4" d="M7 14c3-3.500 15-3.500 18 0 1 8-3 14.500-9 14.500S6 22 7 14z"/>' +
    createDots('#5DAA4A', [11.5, 17, 2.9], [20.5, 17, 2.9]) +
    createDots('#E6F5C9', [11.5, 17, 2.1], [20.5, 17, 2.1]) +
    '<ellipse cx="16" cy="24" rx="2.800" ry="1.300" fill="#F0768B"/>',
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
    '<path fill="#FCADA2" d="M9 1.500h14V12c0 4 3 6 9 8v7a4 4 0 0 1-4 4H4a4 4 0 0 1-4-4v-7c6-2 9-4 9-8z"/><rect x="14.200" y="10" width="3.600" height="18" rx="1.800" fill="#FF9582"/>' +
    '<path fill="currentColor" d="M16 18.500c-2-5-4-7.500-6-7-2.500.6-2 7-.5 10.500 1.500 3 4.500 2.500 6.500-.5 2 3 5 3.500 6.500.5 1.500-3.500 2-9.900-.5-10.500-2-.5-4 2-6 7z"/>',
  handWithRash:
    '<g fill="#F7B79B"><rect x="8" y="4" width="4.400" height="16" rx="2.200"/><rect x="12.800" y="1.500" width="4.400" height="18" rx="2.200"/><rect x="17.600" y="2.500" width="4.400" height="17" rx="2.200"/><rect x="22.400" y="6" width="4" height="14" rx="2"/>' +
    '<path d="M8 15h18.400v7c0 4-2 6-3 7v3H12v-3c-2-1-3-3-4.500-5.500L2.800 17c-1-1.800 1.600-3.600 3-2L8 17.500z"/></g>' +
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
