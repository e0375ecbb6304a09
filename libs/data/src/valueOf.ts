/**
 * Union of the values of a constant object. Together, `const X = {…} as const` and `type X = ValueOf<typeof X>` replace
 * a TypeScript enum.
 */
export type ValueOf<ConstantObject> = ConstantObject[keyof ConstantObject];
