import type { CSSProperties, ReactNode } from 'react';

const HIDDEN_ATTRIBUTE = { 'data-openreplay-hidden': '' };

/**
 * Hides private content from both session recorders: one reads the attribute, the other the class name. This is a `div`
 * because React Native's `View` ignores `className`.
 */
export const HiddenFromSessionReplay = ({ children }: { children: ReactNode }) => (
  <div {...HIDDEN_ATTRIBUTE} className="ym-hide-content" style={containerStyle}>
    {children}
  </div>
);

const containerStyle: CSSProperties = {
  position: 'relative',
  display: 'flex',
  flexDirection: 'column',
  flex: 1,
  width: '100%',
  minHeight: 0,
};
