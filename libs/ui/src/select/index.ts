export { Item } from './Item';
export { SelectInput } from './SelectInput';
export { type Tag, TagSelector } from './TagSelector';
