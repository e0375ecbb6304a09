export { Picker } from './Picker';
export type { WheelItem } from './rows';
export { TimeProgress, type TimeProgressHandle } from './TimeProgress';
export { Timer, type TimerHandle } from './Timer';
export { WheelPicker } from './WheelPicker';
