/** All hooks of the entry file for other programs. */
export type Hooks = Omit<typeof import('../hooks'), 'buildLayoutUrl'>;
export type HookName = keyof Hooks;
