/** A chunk of code before merging. `size` is in bytes, and `imports` contains the names of other chunks. */
export type Chunk = { name: string; size: number; imports: string[] };
/**
 * Something the user does that loads code: opening a screen, or pressing a button that needs more code. Frequent
 * actions have a higher `weight`. The default is 1.
 */
export type CodeLoadingAction = { chunkNames: Set<string>; weight?: number };

type ChunkGroup = {
  chunkNames: string[];
  size: number;
  actions: Set<CodeLoadingAction>;
  imports: Set<ChunkGroup>;
};

const getTotalWeight = (actions: Iterable<CodeLoadingAction>) =>
  [...actions].reduce((sum, { weight = 1 }) => sum + weight, 0);
const excludeActions = (actions: Iterable<CodeLoadingAction>, excludedActions: Set<CodeLoadingAction>) =>
  [...actions].filter((action) => !excludedActions.has(action));

/** Returns the group and all groups that it imports, directly or indirectly. */
function getGroupAndDependencies(group: ChunkGroup) {
  const dependencies = new Set([group]);
  // The loop also visits the groups that it adds.
  for (const { imports } of dependencies)
    for (const importedGroup of imports) dependencies.add(importedGroup);
  return dependencies;
}

/**
 * Returns how many unneeded bytes would be downloaded if `addedGroup` were merged into `group`. Users who need only
 * `group` would also download `addedGroup` and everything that it imports.
 */
function getWastedBytes(group: ChunkGroup, addedGroup: ChunkGroup, requestCostInBytes: number) {
  const affectedActions = excludeActions(group.actions, addedGroup.actions);
  return [...(affectedActions.length ? getGroupAndDependencies(addedGroup) : [])]
    .filter((dependency) => dependency !== group)
    .map(
      (dependency) =>
        getTotalWeight(excludeActions(affectedActions, dependency.actions)) *
        (dependency.size + (dependency === addedGroup ? 0 : requestCostInBytes)),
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
  for (const group of getGroupAndDependencies(mergedGroup))
    for (const action of actions) group.actions.add(action);
  return mergedGroup;
}

/**
 * Merges chunks that are mostly needed by the same user actions, and returns the chunk names of each merged file.
 * Fewer files mean fewer requests, but some users download code that they don't need. One more request takes as long as
 * downloading `requestCostInBytes`.
 *
 * The merged files never import each other in a circle. If A imports B and B imports C, every action that needs A
 * also needs B. So A and B are always merged before A and C.
 */
export function mergeChunks(
  chunks: Chunk[],
  actions: CodeLoadingAction[],
  requestCostInBytes: number,
): string[][] {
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
        if (maxSharedWeight * requestCostInBytes <= bestSavedBytes) continue;
        const sharedActions = [...first.actions].filter((action) => second.actions.has(action));
        const bytesSavedByFewerRequests = getTotalWeight(sharedActions) * requestCostInBytes;
        if (bytesSavedByFewerRequests <= bestSavedBytes) continue;
        const savedBytes =
          bytesSavedByFewerRequests -
          getWastedBytes(first, second, requestCostInBytes) -
          getWastedBytes(second, first, requestCostInBytes);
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
