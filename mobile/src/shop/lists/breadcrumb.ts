type Category = { id: string; name: string; slug: string };
type Parent = Category & { parent?: Parent | null };

/** The categories above one, from its parent on, the topmost first. */
export function flattenCategoryParentsTree(parent?: Parent | null): Category[] {
  if (!parent) return [];
  const { id, name, slug } = parent;
  return [...flattenCategoryParentsTree(parent.parent), { id, name, slug }];
}
