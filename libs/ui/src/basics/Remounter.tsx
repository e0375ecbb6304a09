import { Fragment, type ReactNode, type Ref, useImperativeHandle, useState } from 'react';

export type RemounterHandle = {
  /** Unmounts the children and mounts them again. This resets their state and scroll position. */
  remount: () => void;
};

type Props = { children?: ReactNode; ref?: Ref<RemounterHandle> };

export function Remounter({ children, ref }: Props) {
  const [instanceKey, setInstanceKey] = useState(0);
  useImperativeHandle(ref, () => ({ remount: () => setInstanceKey((key) => key + 1) }), []);
  return <Fragment key={instanceKey}>{children}</Fragment>;
}
