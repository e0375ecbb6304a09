import type { SymptomChoice } from '@mirvela/data/src/cycle/types';
import { FitText } from '@mirvela/ui/src/basics/FitText';
import { Press } from '@mirvela/ui/src/basics/Press';
import { fixLegacyIconName } from '@mirvela/ui/src/icons/fixLegacyIconName';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { Image } from '@mirvela/ui/src/media/Image';
import { ImageLoadingType } from '@mirvela/ui/src/media/imageProps';
import { resizeImage } from '@mirvela/ui/src/media/resizeImage';
import { Theme } from '@mirvela/ui/src/theme/preference';
import { useTextScale } from '@mirvela/ui/src/theme/textScale';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

/** Narrower pages hold one choice beside another only with their names cut off. It is measured in usual texts. */
const LEAST_FOR_TWO = 240;

type Props = {
  choice: SymptomChoice;
  isSelected: boolean;
  /** Its ground in the light theme, while it isn't selected. */
  backgroundColor: string;
  onToggle: () => void;
};

/** One choice of a group, to take up or away. */
export function SymptomGridItem({ choice, isSelected, backgroundColor, onToggle }: Props) {
  const { theme, tokens } = useTheme();
  const { BACKGROUND, BORDER, PRIMARY, TEXT } = tokens;
  const { name, color } = choice;
  const isAlone = useWindowDimensions().width / useTextScale() < LEAST_FOR_TWO;
  // The server's colours are made for a light ground.
  const looks =
    theme === Theme.Dark
      ? {
          rest: { ground: BACKGROUND.SUBTLE, border: BORDER.LIGHTER, ink: TEXT.DARK },
          selected: { ground: PRIMARY.LIGHT, border: PRIMARY.REGULAR, ink: PRIMARY.REGULAR },
        }
      : {
          rest: { ground: backgroundColor, border: backgroundColor, ink: TEXT.DARK },
          selected: { ground: BACKGROUND.WHITE, border: color, ink: color },
        };
  const { ground, border, ink } = isSelected ? looks.selected : looks.rest;

  return (
    <Press
      role="checkbox"
      aria-checked={isSelected}
      aria-label={name}
      onPress={onToggle}
      style={[styles.cell, isAlone && styles.alone, { backgroundColor: ground, borderColor: border }]}
    >
      <ChoicePicture choice={choice} />
      <FitText minimumFontScale={0.8} style={[styles.name, { color: ink }]}>
        {name}
      </FitText>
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
  alone: { width: '100%' },
  picture: { width: 36, height: 36 },
  tile: { width: 32, height: 32, borderRadius: 8, alignItems: 'center', justifyContent: 'center' },
  name: { flex: 1 },
});
