import { type Ref, useImperativeHandle, useRef } from 'react';
import type { BottomSheetHandle } from '../overlay/BottomSheet';

/** Returns a ref for a `BottomSheet` and also passes it on to `ref`, so that a component and its caller can both use it. */
export function useForwardedSheetRef(ref: Ref<BottomSheetHandle> | undefined) {
  const sheet = useRef<BottomSheetHandle>(null);
  useImperativeHandle(ref, () => sheet.current as BottomSheetHandle, []);
  return sheet;
}
