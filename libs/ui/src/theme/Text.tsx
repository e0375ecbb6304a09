import { createContext, type Ref, useContext, useMemo } from 'react';
import { Text as PlainText, type TextProps } from 'react-native';
import { FONTS } from './fonts';
import { forceRtl } from './forceRtl';
import { LiveText } from './LiveText';
import { MaxTextScale } from './MaxTextScale';
import { limitTextScale } from './textScale';
import { useTheme } from './useTheme';

const InsideText = createContext(false);

type Props = TextProps & { ref?: Ref<PlainText> };

/**
 * Every text of the app: Persian, from right to left, in the regular face and the main text colour unless its
 * style says otherwise. A text within a text takes on what surrounds it.
 */
export function Text({ style, ...props }: Props) {
  const { tokens } = useTheme();
  const inside = useContext(InsideText);
  const most = useContext(MaxTextScale);
  const base = useMemo(
    () => ({
      color: tokens.TEXT.DARK,
      fontFamily: FONTS.PERSIAN.REGULAR,
      fontSize: 14,
      textAlign: 'right' as const,
      writingDirection: 'rtl' as const,
    }),
    [tokens],
  );
  if (inside) return <PlainText {...props} {...limitTextScale(most, style)} />;
  const isSpoken = props['aria-live'] || props.role === 'alert' || props.role === 'status';
  const Line = isSpoken ? LiveText : PlainText;
  return (
    <InsideText.Provider value={true}>
      <Line {...props} {...limitTextScale(most, [base, style])}>
        {forceRtl({ ...props, style })}
      </Line>
    </InsideText.Provider>
  );
}
