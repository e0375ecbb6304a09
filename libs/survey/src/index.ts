/**
 * Exports nothing; the statement only makes TypeScript treat the file as a module.
 */
export {};
