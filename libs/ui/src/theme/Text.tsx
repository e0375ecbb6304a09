import { createContext, type Ref, useContext, useMemo } from 'react';
import { Text as PlainText, type TextProps } from 'react-native';
import { FONTS } from './fonts';
import { forceRtl } from './forceRtl';
import { LiveText } from './LiveText';
import { MaxTextScale } from './MaxTextScale';
import { limitTextScale } from './textScale';
import { useTheme } from './useTheme';

const IsInsideTextContext = createContext(false);

type Props = TextProps & { ref?: Ref<PlainText> };

/**
 * The text component for the whole app. By default it is right-to-left and uses the regular Persian font and the main
 * text colour. A `Text` inside another `Text` inherits the style of the outer one.
 */
export function Text({ style, ...props }: Props) {
  const { tokens } = useTheme();
  const isInsideText = useContext(IsInsideTextContext);
  const maxScale = useContext(MaxTextScale);
  const defaultStyle = useMemo(
    () => ({
      color: tokens.TEXT.DARK,
      fontFamily: FONTS.PERSIAN.REGULAR,
      fontSize: 14,
      textAlign: 'right' as const,
      writingDirection: 'rtl' as const,
    }),
    [tokens],
  );
  if (isInsideText) return <PlainText {...props} {...limitTextScale(maxScale, style)} />;
  const isLiveRegion = props['aria-live'] || props.role === 'alert' || props.role === 'status';
  const TextComponent = isLiveRegion ? LiveText : PlainText;
  return (
    <IsInsideTextContext.Provider value={true}>
      <TextComponent {...props} {...limitTextScale(maxScale, [defaultStyle, style])}>
        {forceRtl({ ...props, style })}
      </TextComponent>
    </IsInsideTextContext.Provider>
  );
}
