import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import MaskedView from '@react-native-masked-view/masked-view';
import { StyleSheet, type TextProps, View } from 'react-native';
import { gradient } from './gradient';

/** A text in Vimo's colours. */
export function GradientText({ style, ...props }: TextProps) {
  const { tokens } = useTheme();
  return (
    <MaskedView
      maskElement={
        <Text style={style} numberOfLines={props.numberOfLines}>
          {props.children}
        </Text>
      }
    >
      <View style={gradient(tokens)}>
        {/* Gives the colours their size, and the screen reader its text. */}
        <Text {...props} style={[style, styles.unseen]} />
      </View>
    </MaskedView>
  );
}

const styles = StyleSheet.create({ unseen: { color: 'transparent' } });
