/** What is offered in a sheet: told apart by `value`, shown by `label`. */
export type SheetItem = { label: string; value: unknown };

export const hasItem = (items: SheetItem[], { value }: SheetItem) =>
  items.some((item) => item.value === value);

/** The items without this one, or with it at the end. */
export const toggleItem = <Item extends SheetItem>(items: Item[], item: Item): Item[] =>
  hasItem(items, item) ? items.filter(({ value }) => value !== item.value) : [...items, item];
