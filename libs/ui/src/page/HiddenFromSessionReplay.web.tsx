import type { CSSProperties, ReactNode } from 'react';

const RECORDERS = { 'data-openreplay-hidden': '' };

/** Keeps what she reads and writes out of session recordings. The toolkit's own elements would drop the class. */
export const HiddenFromSessionReplay = ({ children }: { children: ReactNode }) => (
  <div {...RECORDERS} className="ym-hide-content" style={column}>
    {children}
  </div>
);

const column: CSSProperties = {
  position: 'relative',
  display: 'flex',
  flexDirection: 'column',
  flex: 1,
  width: '100%',
  minHeight: 0,
};
