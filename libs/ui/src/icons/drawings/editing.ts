/*
 * Assigns Tabler icons to the names of the group 'editing'. An entry made with `line` has one
 * component, and an entry made with `filled` has a solid one followed by its outline. The results
 * are `Drawing` components, which receive the size, the fill and the outline colour when they are
 * rendered.
 */
import IconBan from '@tabler/icons-react-native/IconBan';
import IconCheck from '@tabler/icons-react-native/IconCheck';
import IconCheckupList from '@tabler/icons-react-native/IconCheckupList';
import IconCircleCheck from '@tabler/icons-react-native/IconCircleCheck';
import IconCircleCheckFilled from '@tabler/icons-react-native/IconCircleCheckFilled';
import IconCirclePlus from '@tabler/icons-react-native/IconCirclePlus';
import IconCirclePlus2 from '@tabler/icons-react-native/IconCirclePlus2';
import IconCirclePlusFilled from '@tabler/icons-react-native/IconCirclePlusFilled';
import IconCircleX from '@tabler/icons-react-native/IconCircleX';
import IconCircleXFilled from '@tabler/icons-react-native/IconCircleXFilled';
import IconCopyPlus from '@tabler/icons-react-native/IconCopyPlus';
import IconDeviceFloppy from '@tabler/icons-react-native/IconDeviceFloppy';
import IconEdit from '@tabler/icons-react-native/IconEdit';
import IconEditCircle from '@tabler/icons-react-native/IconEditCircle';
import IconEye from '@tabler/icons-react-native/IconEye';
import IconLock from '@tabler/icons-react-native/IconLock';
import IconMapPinPlus from '@tabler/icons-react-native/IconMapPinPlus';
import IconMinus from '@tabler/icons-react-native/IconMinus';
import IconNotes from '@tabler/icons-react-native/IconNotes';
import IconPencil from '@tabler/icons-react-native/IconPencil';
import IconPin from '@tabler/icons-react-native/IconPin';
import IconPlus from '@tabler/icons-react-native/IconPlus';
import IconRosetteDiscountCheck from '@tabler/icons-react-native/IconRosetteDiscountCheck';
import IconShield from '@tabler/icons-react-native/IconShield';
import IconShieldCheck from '@tabler/icons-react-native/IconShieldCheck';
import IconShieldLock from '@tabler/icons-react-native/IconShieldLock';
import IconSquareRoundedCheck from '@tabler/icons-react-native/IconSquareRoundedCheck';
import IconSquareRoundedPlus from '@tabler/icons-react-native/IconSquareRoundedPlus';
import IconTextPlus from '@tabler/icons-react-native/IconTextPlus';
import IconTrash from '@tabler/icons-react-native/IconTrash';
import IconX from '@tabler/icons-react-native/IconX';
import type { Drawings } from '../drawing';
import { filled, line } from '../family';

/**
 * `Drawings` is a record over the names of this group, so the compiler reports a name that has no
 * drawing here. `filled` needs the second component because a solid shape painted "transparent"
 * would show nothing, while `DrawingProps` promises that the outline remains. The plus icons are
 * easy to confuse: `Add` is the outline that also belongs to `AddCircle`, `AddCircle1` uses
 * `IconCirclePlus2`, and `OutlineAddCircle` uses `IconCopyPlus`. Likewise, `Edit` is the pencil
 * and `EditNote` is `IconEdit`, and `Tick` is a checklist, whereas `Done` is the plain check mark.
 */
export const drawings: Drawings<'editing'> = {
  Add: line(IconCirclePlus),
  AddCircle: filled(IconCirclePlusFilled, IconCirclePlus),
  AddCircle1: line(IconCirclePlus2),
  OutlineAddCircle: line(IconCopyPlus),
  Plus: line(IconPlus),
  Minus: line(IconMinus),
  BoxPlus: line(IconSquareRoundedPlus),
  TextAdd: line(IconTextPlus),
  Edit: line(IconPencil),
  EditCircul: line(IconEditCircle),
  EditNote: line(IconEdit),
  Notepad: line(IconNotes),
  Delete: line(IconTrash),
  Close: line(IconX),
  CloseCircle: line(IconCircleX),
  CloseCircleFilled: filled(IconCircleXFilled, IconCircleX),
  Cancel: line(IconBan),
  Done: line(IconCheck),
  Tick: line(IconCheckupList),
  Checked: line(IconSquareRoundedCheck),
  CheckCircle: line(IconCircleCheck),
  FilledcheckCircle: filled(IconCircleCheckFilled, IconCircleCheck),
  CheckBadge: line(IconRosetteDiscountCheck),
  ShieldDone: line(IconShieldCheck),
  Lock: line(IconLock),
  Secure: line(IconShieldLock),
  Protected: line(IconShield),
  Visibility: line(IconEye),
  Pin: line(IconPin),
  PinAdd: line(IconMapPinPlus),
  SaveMini: line(IconDeviceFloppy),
};
