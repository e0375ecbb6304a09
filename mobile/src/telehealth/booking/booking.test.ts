import type { DoctorVisitTypeOption } from '@mirvela/data/src/telehealth/types';
import { getSelectedVisitType } from './getSelectedVisitType';
import { parseCategoryId, parseCategoryNumber } from './parseCategoryId';

test.each([
  [undefined, undefined],
  [null, undefined],
  ['', undefined],
  ['undefined', undefined],
  ['null', undefined],
  ['12', 12],
  [12, 12],
])('the category %j counts as %j', (given, category) => {
  expect(parseCategoryId(given)).toBe(category && String(category));
  expect(parseCategoryNumber(given)).toBe(category);
});

const visit = (id: number, isActive = true) => ({ id, isActive }) as DoctorVisitTypeOption;

test.each([
  ['nothing of several by itself', [visit(1), visit(2)], undefined, true, undefined],
  ['what she chose', [visit(1), visit(2)], 2, true, 2],
  ['the only one', [visit(1)], undefined, true, 1],
  ['not the only one when it is inactive', [visit(1, false)], undefined, true, undefined],
  ['nothing when her choice is withdrawn', [visit(1), visit(2, false)], 2, true, undefined],
  ['nothing when her choice is gone', [visit(1), visit(3)], 2, true, undefined],
  ['the only one that is left', [visit(3)], 2, true, 3],
  ['nothing of an offline doctor', [visit(1)], 1, false, undefined],
])('%s is chosen', (_case, visitTypes, choice, isOnline, chosen) => {
  expect(getSelectedVisitType({ isOnline, visitTypes }, choice)?.id).toBe(chosen);
});
