export { type ValidationResult, Validator } from './Validator';
