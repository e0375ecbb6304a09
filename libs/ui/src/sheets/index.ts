export { ConfirmBottomSheet } from './ConfirmBottomSheet';
export { FilterBottomSheet } from './FilterBottomSheet';
export { OptionsBottomSheet, type SheetOption } from './OptionsBottomSheet';
export { SheetTitle } from './SheetTitle';
export { SortBottomSheet } from './SortBottomSheet';
export { SortFilterBar } from './SortFilterBar';
export { useSheet } from './useSheet';
