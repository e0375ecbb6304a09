import { memo } from 'react';
import { type PressableProps, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Press } from '../basics/Press';
import { useTheme } from '../theme/useTheme';
import { useIconComponent } from './iconLoading';
import type { StrokeProps } from './iconTypes';
import { ICON_SOURCES, type IconName } from './names';

type PressHandlers = Pick<PressableProps, 'onPress' | 'onPressIn' | 'onPressOut' | 'onLongPress'>;

export type IconProps = StrokeProps &
  PressHandlers & {
    /** Convert names from the server with `fixLegacyIconName` first, because servers also send old names. */
    name: IconName | (string & {});
    size?: number;
    /** Defaults to the theme colour `TEXT.DARK`. */
    color?: string;
    /** Draws only the outline. */
    noFill?: boolean;
    disabled?: boolean;
    /** Style of the drawing. Use `size` for its width and height: those in `style` have no effect. */
    style?: StyleProp<ViewStyle>;
    opacity?: number;
    containerStyle?: StyleProp<ViewStyle>;
    /** Text for screen readers. Without it, they skip an icon that can't be pressed. */
    'aria-label'?: string;
  };

/** Shows an icon by its name. With `onPress`, the icon is a button. */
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
  ...strokeProps
}: IconProps) {
  const { tokens } = useTheme();
  const IconComponent = useIconComponent(name);
  const isKnownName = ICON_SOURCES.has(name);
  if (!isKnownName) console.trace(`no icon found for: ${name}`);

  const iconColor = disabled ? tokens.DEACTIVE.LIGHT : (color ?? tokens.TEXT.DARK);
  const iconElement = isKnownName && (
    <View
      style={[
        style,
        opacity !== undefined && { opacity },
        { width: size, height: size, pointerEvents: 'none' },
      ]}
    >
      {IconComponent && (
        <IconComponent
          {...strokeProps}
          size={size}
          fill={noFill ? 'transparent' : iconColor}
          defaultStroke={iconColor}
        />
      )}
    </View>
  );
  const testId = name.charAt(0).toLowerCase() + name.slice(1);
  if (!onPress)
    return (
      <View
        testID={testId}
        aria-label={label ?? testId}
        role={label ? 'img' : undefined}
        aria-hidden={!label}
        style={containerStyle}
      >
        {iconElement}
      </View>
    );
  return (
    <Press
      testID={testId}
      aria-label={label ?? testId}
      role="button"
      disabled={disabled}
      style={[styles.button, containerStyle]}
      onPress={onPress}
      onPressIn={onPressIn}
      onPressOut={onPressOut}
      onLongPress={onLongPress}
    >
      {iconElement}
    </Press>
  );
});

// The browser's focus outline follows this radius, which suits the rounded icons.
const styles = StyleSheet.create({ button: { borderRadius: 4 } });
