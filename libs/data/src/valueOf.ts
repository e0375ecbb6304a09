/**
 * Union of the values of a constant object. Use it in place of a TypeScript enum: "const X = {…} as const" and "type X
 * = ValueOf<typeof X>".
 */
export type ValueOf<Members> = Members[keyof Members];
