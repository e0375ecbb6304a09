/*
 * Checks how a screen's parameters become category ids and which visit type can be booked. Both
 * parts are tables: each row holds the inputs and the expected result, and one callback runs the
 * functions on it. An expected `undefined` stands for no category or nothing to book.
 */
import type { DoctorVisitTypeOption } from '@mirvela/data/src/telehealth/types';
import { getBookableVisitType } from './getBookableVisitType';
import { parseCategoryId, parseNumericCategoryId } from './parseCategoryId';

test.each([
  [undefined, undefined],
  [null, undefined],
  ['', undefined],
  ['undefined', undefined],
  ['null', undefined],
  ['12', 12],
  [12, 12],
])('parses the category id %j as %j', (categoryIdParam, expectedId) => {
  // One expected number serves both parsers: 12 becomes '12' for the text version, while `&&`
  // keeps `undefined` from turning into the text 'undefined'.
  expect(parseCategoryId(categoryIdParam)).toBe(expectedId && String(expectedId));
  expect(parseNumericCategoryId(categoryIdParam)).toBe(expectedId);
});

/**
 * Only `id` and `isActive` are filled in, because `getBookableVisitType` reads no other fields of
 * a visit type.
 */
const createVisitType = (id: number, isActive = true) => ({ id, isActive }) as DoctorVisitTypeOption;

test.each([
  [
    'selects none of several visit types by default',
    [createVisitType(1), createVisitType(2)],
    undefined,
    true,
    undefined,
  ],
  ['selects the visit type that the user has chosen', [createVisitType(1), createVisitType(2)], 2, true, 2],
  ['selects the only visit type by default', [createVisitType(1)], undefined, true, 1],
  [
    'does not select the only visit type if it is inactive',
    [createVisitType(1, false)],
    undefined,
    true,
    undefined,
  ],
  [
    'selects nothing if the chosen visit type has become inactive',
    [createVisitType(1), createVisitType(2, false)],
    2,
    true,
    undefined,
  ],
  [
    'selects nothing if the chosen visit type no longer exists',
    [createVisitType(1), createVisitType(3)],
    2,
    true,
    undefined,
  ],
  [
    'selects the only remaining visit type if the chosen one no longer exists',
    [createVisitType(3)],
    2,
    true,
    3,
  ],
  ['selects nothing if the doctor is offline', [createVisitType(1)], 1, false, undefined],
])('%s', (_title, visitTypes, chosenId, isOnline, expectedId) => {
  expect(getBookableVisitType({ isOnline, visitTypes }, chosenId)?.id).toBe(expectedId);
});
