import { createContext, type Ref, useContext, useMemo } from 'react';
import { Text as NativeText, type TextProps } from 'react-native';
import { AnnouncedText } from './AnnouncedText';
import { addRtlMarks } from './addRtlMarks';
import { FONTS } from './fonts';
import { MaxTextScaleContext } from './MaxTextScaleContext';
import { getTextScaleLimitProps } from './textScale';
import { useTheme } from './useTheme';

const IsInsideTextContext = createContext(false);

type Props = TextProps & { ref?: Ref<NativeText> };

/**
 * The text component for the whole app. By default it is right-to-left and uses the regular Persian font and the main
 * text colour. A `Text` inside another `Text` inherits the style of the outer one.
 */
export function Text({ style, ...props }: Props) {
  const { tokens } = useTheme();
  const isInsideText = useContext(IsInsideTextContext);
  const maxScale = useContext(MaxTextScaleContext);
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
  if (isInsideText) return <NativeText {...props} {...getTextScaleLimitProps(maxScale, style)} />;
  const isLiveRegion = props['aria-live'] || props.role === 'alert' || props.role === 'status';
  const TextComponent = isLiveRegion ? AnnouncedText : NativeText;
  return (
    <IsInsideTextContext.Provider value={true}>
      <TextComponent {...props} {...getTextScaleLimitProps(maxScale, [defaultStyle, style])}>
        {addRtlMarks({ ...props, style })}
      </TextComponent>
    </IsInsideTextContext.Provider>
  );
}
