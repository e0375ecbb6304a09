export { SelectInput } from './SelectInput';
export { type Tag, TagSelector } from './TagSelector';
