type Category = { id: string; name: string; slug: string };
type ParentCategory = Category & { parent?: ParentCategory | null };

/** Returns `parent` and all categories above it. The top-level category comes first. */
export function flattenCategoryParentsTree(parent?: ParentCategory | null): Category[] {
  if (!parent) return [];
  const { id, name, slug } = parent;
  return [...flattenCategoryParentsTree(parent.parent), { id, name, slug }];
}
