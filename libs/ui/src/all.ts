// Exports all components for other programs, such as the support team's console. The app itself must import each file
// directly, so that a screen only loads the components that it uses. Names with `Partner` are for the app for partners.

export { Dots } from './artwork/Dots';
export { Empty } from './artwork/Empty';
export { NextChevron } from './artwork/NextChevron';
export { PartnerEmpty } from './artwork/PartnerEmpty';
export {
  AVATAR,
  DISCOUNT_EMPTY_STATE,
  MAN_AVATAR,
  NO_INTERNET,
  PARTNER_NO_INTERNET,
  PARTNER_UNDER_CONSTRUCTION,
  UNDER_CONSTRUCTION,
} from './assets/images';
export { Badge } from './basics/Badge';
export { Button } from './basics/Button';
export { Card } from './basics/Card';
export { Divider } from './basics/Divider';
export { EmojiChip } from './basics/EmojiChip';
export { EmptyState } from './basics/EmptyState';
export { Notice } from './basics/Notice';
export { OnlineBadge } from './basics/OnlineBadge';
export { usePage } from './basics/PageContext';
export { PAGE } from './basics/page';
export { Skeleton, SkeletonContainer } from './basics/Skeleton';
export { Spinner } from './basics/Spinner';
export { StatusBadge } from './basics/StatusBadge';
export { StatusBar } from './basics/StatusBar';
export { Accordion } from './choice/Accordion';
export { CheckBox } from './choice/CheckBox';
export { Chips } from './choice/Chips';
export { NumberSelector } from './choice/NumberSelector';
export { Radio } from './choice/Radio';
export { RadioButton } from './choice/RadioButton';
export { RadioGroup } from './choice/RadioGroup';
export { Slider } from './choice/Slider';
export { Switch, type SwitchRef } from './choice/Switch';
export { HeaderBanner } from './header/HeaderBanner';
export { Input } from './inputs/Input';
export { CancelMode, SearchInput } from './inputs/SearchInput';
export { List } from './lists/List';
export { Carousel } from './media/Carousel';
export { Image } from './media/Image';
export { ImageLoadingType } from './media/imageProps';
export { ZoomableImage } from './media/ZoomableImage';
export { ErrorState, ErrorStateMode } from './page/ErrorState';
export { Page } from './page/Page';
export { SelectInput } from './select/SelectInput';
export { TagSelector } from './select/TagSelector';
export { StepProgress } from './steps/StepProgress';
export { Stepper } from './steps/Stepper';
export { TimeProgress } from './timers/TimeProgress';
export { Timer } from './timers/Timer';
export { Avatar } from './values/Avatar';
export { Chart } from './values/Chart';
export { PercentageBar } from './values/PercentageBar';
export { Price } from './values/Price';
export { ProgressBar } from './values/ProgressBar';
export { WheelPicker } from './wheels/WheelPicker';
