export { ConfirmBottomSheet } from './ConfirmBottomSheet';
export { FilterBottomSheet } from './FilterBottomSheet';
export type { SheetItem } from './items';
export { OptionsBottomSheet, type SheetOption } from './OptionsBottomSheet';
export { SortBottomSheet } from './SortBottomSheet';
export { SortFilterBar } from './SortFilterBar';
