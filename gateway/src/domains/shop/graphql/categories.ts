/*
 * Holds the fixed category tree as a flat list and answers questions about it. Each category knows
 * only its parent, so children are found by filtering, and level and ancestry by following
 * `parentId` upwards. Both walks end only as long as no category is its own ancestor.
 */
import { toGlobalId } from './ids.ts';

export type Category = {
  id: string;
  name: string;
  slug: string;
  /** Id of the parent category. */
  parentId?: string;
  /** Picture URLs. */
  metadata: { icon: string; small_icon: string };
};

const createCategory = (
  idNumber: number,
  name: string,
  pictureName: string,
  parentIdNumber?: number,
): Category => ({
  id: toGlobalId('Category', idNumber),
  name,
  slug: `category-${idNumber}`,
  parentId: parentIdNumber ? toGlobalId('Category', parentIdNumber) : undefined,
  metadata: {
    icon: `/pictures/category-${pictureName}.svg`,
    small_icon: `/pictures/${pictureName}-120x120.png`,
  },
});

export const categories: Category[] = [
  createCategory(1, 'آرایشی و بهداشتی', 'cosmetics'),
  createCategory(2, 'مراقبت روزانه', 'daily-care', 1),
  createCategory(20, 'مراقبت از پوست و مو', 'hair-care', 2),
  createCategory(3, 'آرایش صورت', 'face-make-up', 1),
  createCategory(4, 'عطر و اسپری', 'perfume', 1),
  createCategory(5, 'بهداشت دهان', 'dental-care', 1),
  createCategory(30, 'رژ لب', 'lipstick', 3),
  createCategory(31, 'آرایش چشم', 'eye-make-up', 3),
  createCategory(6, 'مکمل و ویتامین', 'vitamins'),
  createCategory(7, 'مادر و کودک', 'mother-and-child'),
];

export const getSubcategories = (id: string) => categories.filter(({ parentId }) => parentId === id);

/**
 * Counts the steps up to a root. Category 20 has the parent 2, which has the parent 1, so its
 * level is 2; a root has level 0.
 */
export const getCategoryLevel = ({ parentId }: Category): number => {
  const parentCategory = categories.find(({ id }) => id === parentId);
  return parentCategory ? getCategoryLevel(parentCategory) + 1 : 0;
};

/** Whether `id` is the category `ancestorId` or one of its descendants. */
export function isInCategory(id: string | undefined, ancestorId: string): boolean {
  // Above a root, `id` is undefined and differs from `ancestorId`, so the result is false. For
  // category 20 and the ancestor 1, the walk compares 20, 2 and 1 and returns true.
  if (!id || id === ancestorId) return id === ancestorId;
  return isInCategory(categories.find((item) => item.id === id)?.parentId, ancestorId);
}
