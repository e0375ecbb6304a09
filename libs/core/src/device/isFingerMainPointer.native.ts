export const isFingerMainPointer = () => true;
