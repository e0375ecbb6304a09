import { ShrinkToFitText } from '@mirvela/ui/src/basics/ShrinkToFitText';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import MaskedView from '@react-native-masked-view/masked-view';
import { StyleSheet, View } from 'react-native';
import { type GradientTextProps, getGradientStyle } from './getGradientStyle';

/** Text with a colour gradient. React Native has no such style, so the text is used as a mask for a gradient view. */
export function GradientText({ shrinkToFit = false, style, ...props }: GradientTextProps) {
  const { tokens } = useTheme();
  const TextComponent = shrinkToFit ? ShrinkToFitText : Text;
  return (
    <MaskedView
      style={shrinkToFit && styles.shrinking}
      maskElement={
        <TextComponent style={style} numberOfLines={props.numberOfLines}>
          {props.children}
        </TextComponent>
      }
    >
      <View style={getGradientStyle(tokens)}>
        {/* Invisible, but needed: it gives the gradient its size, and screen readers read it. */}
        <TextComponent {...props} style={[style, styles.transparent]} />
      </View>
    </MaskedView>
  );
}

const styles = StyleSheet.create({ shrinking: { flexShrink: 1 }, transparent: { color: 'transparent' } });
