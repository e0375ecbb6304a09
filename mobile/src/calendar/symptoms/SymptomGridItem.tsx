import type { SymptomChoice } from '@mirvela/data/src/cycle/types';
import { Press } from '@mirvela/ui/src/basics/Press';
import { ShrinkToFitText } from '@mirvela/ui/src/basics/ShrinkToFitText';
import { fixLegacyIconName } from '@mirvela/ui/src/icons/fixLegacyIconName';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { Image } from '@mirvela/ui/src/media/Image';
import { ImageLoadingType } from '@mirvela/ui/src/media/imageProps';
import { resizeImage } from '@mirvela/ui/src/media/resizeImage';
import { Theme } from '@mirvela/ui/src/theme/preference';
import { useTextScale } from '@mirvela/ui/src/theme/textScale';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

/** In narrower windows, two choices side by side would cut off their names. Larger system text needs a wider window. */
const MIN_WIDTH_FOR_TWO_COLUMNS = 240;

type Props = {
  choice: SymptomChoice;
  isSelected: boolean;
  /** Background of the unselected choice in the light theme. The dark theme has its own colour. */
  backgroundColor: string;
  onToggle: () => void;
};

export function SymptomGridItem({ choice, isSelected, backgroundColor, onToggle }: Props) {
  const { theme, tokens } = useTheme();
  const { BACKGROUND, BORDER, PRIMARY, TEXT } = tokens;
  const { name, color } = choice;
  const isFullWidth = useWindowDimensions().width / useTextScale() < MIN_WIDTH_FOR_TWO_COLUMNS;
  // The server's colours suit only a light background, so the dark theme doesn't use them.
  const colors =
    theme === Theme.Dark
      ? {
          unselected: { background: BACKGROUND.SUBTLE, border: BORDER.LIGHTER, textColor: TEXT.DARK },
          selected: { background: PRIMARY.LIGHT, border: PRIMARY.REGULAR, textColor: PRIMARY.REGULAR },
        }
      : {
          unselected: { background: backgroundColor, border: backgroundColor, textColor: TEXT.DARK },
          selected: { background: BACKGROUND.WHITE, border: color, textColor: color },
        };
  const { background, border, textColor } = isSelected ? colors.selected : colors.unselected;

  return (
    <Press
      role="checkbox"
      aria-checked={isSelected}
      aria-label={name}
      onPress={onToggle}
      style={[
        styles.cell,
        isFullWidth && styles.fullWidth,
        { backgroundColor: background, borderColor: border },
      ]}
    >
      <ChoicePicture choice={choice} />
      <ShrinkToFitText minimumFontScale={0.8} style={[styles.name, { color: textColor }]}>
        {name}
      </ShrinkToFitText>
    </Press>
  );
}

function ChoicePicture({ choice: { icon, iconUrl, color } }: { choice: SymptomChoice }) {
  const { tokens } = useTheme();
  if (iconUrl)
    return (
      <Image
        source={resizeImage(iconUrl, { width: 100 })}
        loadingType={ImageLoadingType.None}
        backgroundColor="transparent"
        style={styles.picture}
      />
    );
  return (
    <View style={[styles.tile, { backgroundColor: color }]}>
      {icon ? <Icon name={fixLegacyIconName(icon)} size={20} color={tokens.ON_COLOR.REGULAR} /> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  cell: {
    flexDirection: 'row-reverse',
    alignItems: 'center',
    gap: 8,
    width: '49%',
    minHeight: 48,
    paddingHorizontal: 8,
    borderWidth: 1,
    borderRadius: 12,
  },
  fullWidth: { width: '100%' },
  picture: { width: 36, height: 36 },
  tile: { width: 32, height: 32, borderRadius: 8, alignItems: 'center', justifyContent: 'center' },
  name: { flex: 1 },
});
