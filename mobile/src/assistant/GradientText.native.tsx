import { FitText } from '@mirvela/ui/src/basics/FitText';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import MaskedView from '@react-native-masked-view/masked-view';
import { StyleSheet, View } from 'react-native';
import { type GradientTextProps, getGradientStyle } from './gradient';

/** A text in Vimo's colours. */
export function GradientText({ shrinkToFit = false, style, ...props }: GradientTextProps) {
  const { tokens } = useTheme();
  const Line = shrinkToFit ? FitText : Text;
  return (
    <MaskedView
      style={shrinkToFit && styles.shrinking}
      maskElement={
        <Line style={style} numberOfLines={props.numberOfLines}>
          {props.children}
        </Line>
      }
    >
      <View style={getGradientStyle(tokens)}>
        {/* Gives the colours their size, and the screen reader its text. */}
        <Line {...props} style={[style, styles.unseen]} />
      </View>
    </MaskedView>
  );
}

const styles = StyleSheet.create({ shrinking: { flexShrink: 1 }, unseen: { color: 'transparent' } });
