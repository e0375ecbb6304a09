import { memo } from 'react';
import { type PressableProps, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Press } from '../basics/Press';
import { useTheme } from '../theme/useTheme';
import type { Strokes } from './iconTypes';
import { useIconComponent } from './loading';
import { ICON_SOURCES, type IconName } from './names';

type Presses = Pick<PressableProps, 'onPress' | 'onPressIn' | 'onPressOut' | 'onLongPress'>;

export type IconProps = Strokes &
  Presses & {
    /** A name of the set. Names from the server go through `fixLegacyIconName` first. */
    name: IconName | (string & {});
    size?: number;
    /** `TEXT.DARK` unless given. */
    color?: string;
    /** Leaves only the outline. */
    noFill?: boolean;
    disabled?: boolean;
    /** Style of the drawing. Its width and height are always `size`. */
    style?: StyleProp<ViewStyle>;
    opacity?: number;
    containerStyle?: StyleProp<ViewStyle>;
    /** What a screen reader says. An icon that can't be pressed stays silent without one. */
    'aria-label'?: string;
  };

/** An icon of the set, by name. With `onPress` it is a button of its own. */
export const Icon = memo(function Icon({
  name,
  size = 24,
  color,
  noFill = false,
  disabled = false,
  containerStyle,
  onPress,
  onPressIn,
  onPressOut,
  onLongPress,
  'aria-label': label,
  style,
  opacity,
  ...strokes
}: IconProps) {
  const { tokens } = useTheme();
  const Drawing = useIconComponent(name);
  const known = ICON_SOURCES.has(name);
  if (!known) console.trace(`no icon found for: ${name}`);

  const ink = disabled ? tokens.DEACTIVE.LIGHT : (color ?? tokens.TEXT.DARK);
  const drawing = known && (
    <View
      style={[
        style,
        opacity !== undefined && { opacity },
        { width: size, height: size, pointerEvents: 'none' },
      ]}
    >
      {Drawing && <Drawing {...strokes} size={size} fill={noFill ? 'transparent' : ink} color={ink} />}
    </View>
  );
  const id = name.charAt(0).toLowerCase() + name.slice(1);
  if (!onPress)
    return (
      <View
        testID={id}
        aria-label={label ?? id}
        role={label ? 'img' : undefined}
        aria-hidden={!label}
        style={containerStyle}
      >
        {drawing}
      </View>
    );
  return (
    <Press
      testID={id}
      aria-label={label ?? id}
      role="button"
      disabled={disabled}
      style={[styles.button, containerStyle]}
      onPress={onPress}
      onPressIn={onPressIn}
      onPressOut={onPressOut}
      onLongPress={onLongPress}
    >
      {drawing}
    </Press>
  );
});

// The ring of the keyboard's focus is round like the drawings.
const styles = StyleSheet.create({ button: { borderRadius: 4 } });
