export { Input, type InputProps } from './Input';
export { CancelMode, SearchInput, type SearchInputHandle } from './SearchInput';
