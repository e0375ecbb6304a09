export { Picker } from './Picker';
export type { WheelItem } from './rows';
export { Timer, type TimerHandle } from './Timer';
export { WheelPicker } from './WheelPicker';
