/** The values of an enumeration: "const X = {…} as const" goes with "type X = ValueOf<typeof X>". */
export type ValueOf<Members> = Members[keyof Members];
