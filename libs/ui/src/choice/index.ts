export { Accordion } from './Accordion';
export { CheckBox } from './CheckBox';
export { NumberSelector } from './NumberSelector';
export { Radio } from './Radio';
export { RadioButton } from './RadioButton';
export { RadioGroup } from './RadioGroup';
export { Slider } from './Slider';
export { Switch, type SwitchRef } from './Switch';
