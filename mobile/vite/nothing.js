// Stands in for what UNUSED names in plugins.mjs.
export default undefined;
export const ReanimatedFlatList = undefined;
export class FlatList {}
