import { toGlobalId } from './ids.ts';

export type Category = {
  id: string;
  name: string;
  slug: string;
  parent?: string;
  /** The addresses of its pictures. */
  metadata: { icon: string; small_icon: string };
};

const category = (number: number, name: string, parent?: number): Category => ({
  id: toGlobalId('Category', number),
  name,
  slug: `category-${number}`,
  parent: parent ? toGlobalId('Category', parent) : undefined,
  metadata: {
    icon: `/pictures/category-${number}-24x24.svg`,
    small_icon: `/pictures/category-${number}-120x120.png`,
  },
});

export const categories: Category[] = [
  category(1, 'آرایشی و بهداشتی'),
  category(2, 'مراقبت روزانه', 1),
  category(20, 'مراقبت از پوست و مو', 2),
  category(3, 'آرایش صورت', 1),
  category(4, 'عطر و اسپری', 1),
  category(5, 'بهداشت دهان', 1),
  category(30, 'رژ لب', 3),
  category(31, 'آرایش چشم', 3),
  category(6, 'مکمل و ویتامین'),
  category(7, 'مادر و کودک'),
];

export const getSubcategories = (id: string) => categories.filter(({ parent }) => parent === id);

export const getCategoryLevel = ({ parent }: Category): number => {
  const above = categories.find(({ id }) => id === parent);
  return above ? getCategoryLevel(above) + 1 : 0;
};

/** Whether one category is the other or lies below it. */
export function isInCategory(id: string | undefined, ancestor: string): boolean {
  if (!id || id === ancestor) return id === ancestor;
  return isInCategory(categories.find((item) => item.id === id)?.parent, ancestor);
}
