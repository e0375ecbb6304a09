import { type Ref, useImperativeHandle, useRef } from 'react';
import type { BottomSheetHandle } from '../overlay/BottomSheet';

/** A ready-made sheet's own hold on its sheet, handed on to its caller. */
export function useSheetRef(ref: Ref<BottomSheetHandle> | undefined) {
  const sheet = useRef<BottomSheetHandle>(null);
  useImperativeHandle(ref, () => sheet.current as BottomSheetHandle, []);
  return sheet;
}
