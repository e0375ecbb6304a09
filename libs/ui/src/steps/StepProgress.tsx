/*
 * Draws a fixed-width row of icon circles with names below them, on top of a dotted line. Each
 * step reports its width after layout, and the collected widths decide how far the line is inset.
 * Until then, the line runs from edge to edge.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Dots } from '../artwork/Dots';
import { NextChevron } from '../artwork/NextChevron';
import { Icon, type IconProps } from '../icons/Icon';
import { FONTS } from '../theme/fonts';
import { Text } from '../theme/Text';
import { themed } from '../theme/themed';
import { useTheme } from '../theme/useTheme';

/**
 * Icons are matched to names by index. Names are also the keys of the steps and of their measured
 * widths, so they must be unique.
 */
type Props = { stepNames: string[]; iconArray: IconProps['name'][]; width?: number };

/** Steps with icons on a dotted line, from right to left. */
export function StepProgress({ stepNames, iconArray: iconNames, width = 400 }: Props) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  // Widths of 40, 60 and 50 give an inset of 60 / 2 = 30 on both sides.
  const [stepWidths, setStepWidths] = useState<Record<string, number>>({});
  // The dotted line starts and ends at the centre of the outer steps, which is half a step from the edge.
  const inset = Math.max(0, ...Object.values(stepWidths)) / 2;
  // The line is rendered before the steps so that the circles cover its dots. A width of 400 gives
  // 400 / 9 = 44.4, so 45 dots.
  return (
    <View style={[styles.steps, { width }]}>
      <View style={[styles.line, { right: inset, left: inset }]}>
        {[...Array(Math.ceil(width / 9)).keys()].map((dot) => (
          <Dots key={dot} size={4} />
        ))}
      </View>
      {stepNames.map((name, index) => (
        <View
          key={name}
          style={styles.step}
          onLayout={({ nativeEvent: { layout } }) => {
            // Several steps can report before the next render, so each update builds on the
            // previous state. Otherwise the last report would drop the others.
            if (layout.width)
              setStepWidths((previousWidths) => ({ ...previousWidths, [name]: layout.width }));
          }}
        >
          <View style={styles.circle}>
            <Icon name={iconNames[index] ?? ''} size={20} color={tokens.PRIMARY.REGULAR} />
            {index > 0 && (
              <View style={styles.chevron}>
                <NextChevron size={6} />
              </View>
            )}
          </View>
          <Text style={styles.name}>{name}</Text>
        </View>
      ))}
    </View>
  );
}

const getStyles = themed(({ BACKGROUND, PRIMARY }) =>
  StyleSheet.create({
    steps: {
      flexDirection: 'row-reverse',
      alignSelf: 'center',
      justifyContent: 'space-between',
      marginTop: 20,
      marginBottom: 32,
    },
    line: { position: 'absolute', top: 13, flexDirection: 'row', justifyContent: 'space-between' },
    step: { alignItems: 'center', gap: 5 },
    circle: {
      alignItems: 'center',
      justifyContent: 'center',
      width: 28,
      height: 28,
      borderRadius: 14,
      backgroundColor: PRIMARY.LIGHT,
    },
    chevron: { position: 'absolute', top: 9, right: -6, backgroundColor: BACKGROUND.WHITE },
    name: { fontFamily: FONTS.PERSIAN.LIGHT, fontSize: 10, textAlign: 'center' },
  }),
);
