/** A chunk of code before merging. `size` is in bytes, and `imports` contains the names of other chunks. */
export type Chunk = { name: string; size: number; imports: string[] };
/**
 * Something the user does that loads code: opening a screen, or pressing a button that needs more code. Frequent
 * actions have a higher `weight`. The default is 1.
 */
export type UserAction = { chunkNames: Set<string>; weight?: number };

type ChunkGroup = { chunkNames: string[]; size: number; actions: Set<UserAction>; imports: Set<ChunkGroup> };

const getTotalWeight = (actions: Iterable<UserAction>) =>
  [...actions].reduce((sum, { weight = 1 }) => sum + weight, 0);
const excludeActions = (actions: Iterable<UserAction>, excludedActions: Set<UserAction>) =>
  [...actions].filter((action) => !excludedActions.has(action));

/** Returns the group and all groups that it imports, directly or indirectly. */
function withDependencies(group: ChunkGroup) {
  const dependencies = new Set([group]);
  // The loop also visits the groups that it adds.
  for (const { imports } of dependencies)
    for (const importedGroup of imports) dependencies.add(importedGroup);
  return dependencies;
}

/**
 * Returns how many bytes users would download for nothing if `addedGroup` were merged into `group`. These are the
 * users who need only `group`. They would also download everything that `addedGroup` imports.
 */
function getWastedBytes(group: ChunkGroup, addedGroup: ChunkGroup, requestCost: number) {
  const affectedActions = excludeActions(group.actions, addedGroup.actions);
  return [...(affectedActions.length ? withDependencies(addedGroup) : [])]
    .filter((dependency) => dependency !== group)
    .map(
      (dependency) =>
        getTotalWeight(excludeActions(affectedActions, dependency.actions)) *
        (dependency.size + (dependency === addedGroup ? 0 : requestCost)),
    )
    .reduce((sum, bytes) => sum + bytes, 0);
}

function mergeGroups(first: ChunkGroup, second: ChunkGroup): ChunkGroup {
  const actions = new Set([...first.actions, ...second.actions]);
  const mergedGroup = {
    chunkNames: [...first.chunkNames, ...second.chunkNames],
    size: first.size + second.size,
    actions,
    imports: new Set(
      [...first.imports, ...second.imports].filter((group) => group !== first && group !== second),
    ),
  };
  // Every action that loads the merged group now also loads everything that this group imports.
  for (const group of withDependencies(mergedGroup)) for (const action of actions) group.actions.add(action);
  return mergedGroup;
}

/**
 * Merges chunks that are mostly needed by the same user actions, and returns the chunk names of each merged file.
 * Fewer files mean fewer requests, but some users download code that they don't need. `requestCost` is the number of
 * bytes that take as long as one more request.
 *
 * The merged files never import each other in a circle. If A imports B and B imports C, every action that needs A
 * also needs B, so B is merged with A no later than C is.
 */
export function mergeChunks(chunks: Chunk[], actions: UserAction[], requestCost: number): string[][] {
  const groupsByName = new Map(
    chunks.map(({ name, size }): [string, ChunkGroup] => {
      const loadingActions = actions.filter((action) => action.chunkNames.has(name));
      return [name, { chunkNames: [name], size, actions: new Set(loadingActions), imports: new Set() }];
    }),
  );
  for (const { name, imports } of chunks)
    for (const importedGroup of imports.map((importedName) => groupsByName.get(importedName)))
      if (importedGroup) groupsByName.get(name)?.imports.add(importedGroup);

  let groups = [...groupsByName.values()];
  for (;;) {
    const weights = new Map(groups.map((group) => [group, getTotalWeight(group.actions)]));
    let bestMerge: { first: ChunkGroup; second: ChunkGroup; savedBytes: number } | undefined;
    for (const [index, first] of groups.entries())
      for (const second of groups.slice(index + 1)) {
        const bestSavedBytes = bestMerge?.savedBytes ?? 0;
        // Skip pairs that can't beat the best one. This saves most of the slow calculations below.
        const maxSharedWeight = Math.min(weights.get(first) ?? 0, weights.get(second) ?? 0);
        if (maxSharedWeight * requestCost <= bestSavedBytes) continue;
        const sharedActions = [...first.actions].filter((action) => second.actions.has(action));
        const savedRequestBytes = getTotalWeight(sharedActions) * requestCost;
        if (savedRequestBytes <= bestSavedBytes) continue;
        const savedBytes =
          savedRequestBytes -
          getWastedBytes(first, second, requestCost) -
          getWastedBytes(second, first, requestCost);
        if (savedBytes > bestSavedBytes) bestMerge = { first, second, savedBytes };
      }
    if (!bestMerge) return groups.map(({ chunkNames }) => chunkNames);
    const { first, second } = bestMerge;
    const mergedGroup = mergeGroups(first, second);
    groups = groups.filter((group) => group !== first && group !== second);
    for (const { imports } of groups) {
      const replacedImports = [first, second].filter((group) => imports.delete(group));
      if (replacedImports.length) imports.add(mergedGroup);
    }
    groups.push(mergedGroup);
  }
}
