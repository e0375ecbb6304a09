import { Fragment, type ReactNode, type Ref, useImperativeHandle, useState } from 'react';

export type RemounterHandle = {
  /** Puts a fresh instance in the child's place: new state, scrolled to its start. */
  remount: () => void;
};

type Props = { children?: ReactNode; ref?: Ref<RemounterHandle> };

export function Remounter({ children, ref }: Props) {
  const [life, setLife] = useState(0);
  useImperativeHandle(ref, () => ({ remount: () => setLife((last) => last + 1) }), []);
  return <Fragment key={life}>{children}</Fragment>;
}
