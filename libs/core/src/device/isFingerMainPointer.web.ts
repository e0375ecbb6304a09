const coarsePointerQuery = typeof window === 'undefined' ? undefined : window.matchMedia('(pointer: coarse)');

/** Returns whether the user mainly uses a finger, as on a phone. A laptop with a touch screen also has a mouse. */
export const isFingerMainPointer = () => coarsePointerQuery?.matches ?? false;
