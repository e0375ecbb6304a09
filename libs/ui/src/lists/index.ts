export { List } from './List';
export type { ListHandle, ListProps } from './listProps';
export { SectionHandler } from './SectionHandler';
export { StepProgress } from './StepProgress';
export { Stepper } from './Stepper';
export { TagsScroller } from './TagsScroller';
