type Category = { id: string; name: string; slug: string };
type ParentCategory = Category & { parent?: ParentCategory | null };

/** Returns the path to `parent`: the top-level category first, then its subcategories, and `parent` last. */
export function flattenCategoryParentsTree(parent?: ParentCategory | null): Category[] {
  if (!parent) return [];
  const { id, name, slug } = parent;
  return [...flattenCategoryParentsTree(parent.parent), { id, name, slug }];
}
