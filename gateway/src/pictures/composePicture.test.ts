/*
 * Checks that names lead to the right pictures, from the table's entries to the size of the
 * finished PNG. The tests call route handlers and drawing functions directly, without a running
 * server. One group collects the picture names in real route responses and looks them up, so a
 * response can't refer to a picture that the table lacks.
 */
import type { GatewayRequest } from '../domain.ts';
import { getPicture } from '../domains/pictures.ts';
import { findRoute } from '../router.ts';
import { Simulation, TEST_ACCOUNT_ID } from '../simulation.ts';
import { composeIcon, composePicture } from './composePicture.ts';
import { findPicture } from './findPicture.ts';
import { parseFileName } from './parseFileName.ts';
import { PICTURE_TABLE } from './pictureTable.ts';

test('all pictures in the table can be drawn', () => {
  for (const name of Object.keys(PICTURE_TABLE))
    for (const compose of [composePicture, composeIcon])
      expect(compose(name, 60, 40)).toMatch(/^<svg.+<\/svg>$/s);
});

const PATHS_WITH_PICTURES = [
  ...[11, 12, 13, 15, 21, 22, 24, 31, 41].map((id) => `layout/v1/blocks/${id}/`),
  ...['popular', 'newest', 'sale', 'categories', 'also'].map((name) => `shop/v1/blocks/${name}/`),
  'telehealth/v1/homepage/layout/telehealth-homepage-v2/',
  'shop/v1/dynamic-page/layout/homepage/',
  'shop/v1/search/banner/',
  'shop/v2/shipment/shipping_method_metadata/',
  'telehealth/v3/doctors/collection/best/',
  'telehealth/v3/doctors/metadata/',
  'v2/ad_banner/',
  'v2/community/banner/2/',
  'v2/insights/',
  'v2/media/story/',
];

test.each(PATHS_WITH_PICTURES)('the table contains all pictures in the response to %s', async (path) => {
  const simulation = new Simulation('cycle', undefined);
  const route = findRoute('GET', `/api/${path}`);
  if (!route) throw new Error('There is no such route.');
  const request = { path, params: route.params, query: {}, headers: {}, accountId: TEST_ACCOUNT_ID };
  const response = await route.handle(
    request as unknown as GatewayRequest,
    simulation.getState(route.domain),
    simulation,
  );
  // A file name ends at the closing quote of the JSON text or at the start of a query.
  const fileNames = [...JSON.stringify(response).matchAll(/\/pictures\/([^"?]+)/g)].map(
    ([, fileName = '']) => fileName,
  );
  // Without this check, a response with no pictures would pass the test below.
  expect(fileNames).not.toHaveLength(0);
  // Names without an entry get the same content object as "unknown", so comparing by identity
  // finds them.
  const unknownContent = findPicture('unknown').content;
  expect(
    fileNames.filter((fileName) => findPicture(parseFileName(fileName).name).content === unknownContent),
  ).toEqual([]);
});

test('names combine entries of the table, and a number selects a variant', () => {
  expect(findPicture('soap_rose-2')).toMatchObject({
    content: PICTURE_TABLE.soap,
    addition: PICTURE_TABLE.rose,
    variant: 2,
  });
  // A full name in the table wins over reading its last number as a variant.
  expect(findPicture('product-12-3')).toMatchObject({ content: PICTURE_TABLE['product-12-3'], variant: 0 });
  // Every plain object inherits "constructor", so a lookup that accepts inherited keys would fail
  // here.
  expect(findPicture('constructor').content).toBe(findPicture('unknown').content);
  expect(composePicture('doctor-1', 60, 60)).not.toBe(composePicture('doctor-2', 60, 60));
});

/**
 * The width follows 8 bytes of signature, 4 of length and 4 of chunk type.
 */
const getPngSize = (png: Buffer) => [png.readUInt32BE(16), png.readUInt32BE(20)];

// A width alone keeps the proportions: 300x150 with width 200 becomes 200x100. Width 40 stops at
// 80x40, 9000 is cut to 2000, and a width that isn't a number has no effect.
test.each<[string, Record<string, string>, number[]]>([
  ['soap.png', {}, [600, 400]],
  ['soap-300x150.png', {}, [300, 150]],
  ['soap-300x150.png', { width: '200' }, [200, 100]],
  ['soap-300x150.png', { width: '40' }, [80, 40]],
  ['soap.png', { width: '190', height: '190' }, [190, 190]],
  ['unknown-9000x20.png', {}, [2000, 20]],
  ['"><script>-40x30.png', { width: 'x' }, [40, 30]],
])('the picture %s with the query %j has the size %j', async (fileName, query, size) => {
  const { body } = await getPicture(fileName, query);
  expect(getPngSize(body as Buffer)).toEqual(size);
});
