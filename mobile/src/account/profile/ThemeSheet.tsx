/*
 * Lets the user choose between the system, light and dark theme in a bottom sheet, and translates
 * a stored preference into the option that describes it. The selection isn't kept in local state:
 * a press calls `setTheme`, and the checked option is derived from the `preference` that
 * `useTheme` returns. `Profile` opens the sheet through the ref and uses `getThemeOption` for its
 * own row.
 */
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Press } from '@mirvela/ui/src/basics/Press';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Radio } from '@mirvela/ui/src/choice/Radio';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { BottomSheet, type BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { SheetTitle } from '@mirvela/ui/src/sheets/SheetTitle';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { ThemePreference } from '@mirvela/ui/src/theme/preference';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { TOKENS } from '@mirvela/ui/src/theme/tokens';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';

const { System, Light, Dark } = ThemePreference;

/**
 * Has its own constant because `find` can return undefined and `getThemeOption` needs a certain
 * fallback. The list below contains this same object, not a copy, which the comparison in
 * `ThemeSheet` relies on.
 */
const SYSTEM_OPTION = {
  value: System,
  labelKey: 'SYSTEM',
  descriptionKey: 'SYSTEM_DESCRIPTION',
  icon: 'Auto',
} as const;
/**
 * The order here is the order in the sheet. `descriptionKey` is spelled out as undefined so that
 * every option has the same properties when they are destructured.
 */
const THEME_OPTIONS = [
  SYSTEM_OPTION,
  { value: Light, labelKey: 'LIGHT', descriptionKey: undefined, icon: 'Light' },
  { value: Dark, labelKey: 'DARK', descriptionKey: undefined, icon: 'Dark' },
] as const;

/** Returns the system option if the stored preference is unknown. */
export const getThemeOption = (preference: ThemePreference) =>
  THEME_OPTIONS.find(({ value }) => value === preference) ?? SYSTEM_OPTION;

/** The sheet stays open after a selection, so that the user can see the new theme and change it again. */
export function ThemeSheet({ ref }: { ref: Ref<BottomSheetHandle> }) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.PROFILE.THEME' });
  const { tokens, preference, setTheme } = useTheme();
  const styles = getStyles(tokens);
  const selectedOption = getThemeOption(preference);
  return (
    <BottomSheet ref={ref} closeable header={<SheetTitle size={16}>{t('TITLE')}</SheetTitle>}>
      <View role="radiogroup" aria-label={t('TITLE')} style={styles.options}>
        {THEME_OPTIONS.map((option) => {
          const { value, labelKey, descriptionKey, icon } = option;
          // Comparing objects works because `getThemeOption` returns an element of
          // `THEME_OPTIONS`, even as a fallback. With an unknown preference it returns
          // `SYSTEM_OPTION`, so the first radio is checked and the group is never without a
          // selection.
          const isSelected = option === selectedOption;
          // Each preview has the colors of the theme it stands for, not those of the current one:
          // while the dark theme is active, the light option still uses `TOKENS[Light]`. The
          // system option has no fixed colors, so it shows the active ones. The check also narrows
          // `value` to the keys used for `TOKENS`.
          const previewTokens = value === System ? tokens : TOKENS[value];
          return (
            <Press
              key={value}
              fadeOnPress
              role="radio"
              aria-checked={isSelected}
              aria-label={t(labelKey)}
              accessibilityHint={descriptionKey && t(descriptionKey)}
              onPress={() => setTheme(value)}
              style={[styles.option, isSelected && styles.selectedOption]}
            >
              <Radio selected={isSelected} />
              <View style={styles.texts}>
                <Text style={styles.label}>{t(labelKey)}</Text>
                {descriptionKey && <Text style={styles.description}>{t(descriptionKey)}</Text>}
              </View>
              <View
                style={[
                  styles.preview,
                  {
                    backgroundColor: previewTokens.BACKGROUND.CANVAS,
                    borderColor: previewTokens.BORDER.LIGHTER,
                  },
                ]}
              >
                <Icon name={icon} size={20} color={previewTokens.TEXT.DARK} />
              </View>
            </Press>
          );
        })}
      </View>
    </BottomSheet>
  );
}

/**
 * Both states of an option have a border of the same width, so selecting one changes colors but
 * doesn't move the layout. The preview is a circle because its radius of 20 is half of its size of
 * 40.
 */
const getStyles = themed(({ BACKGROUND, BORDER, PRIMARY, TEXT }) =>
  StyleSheet.create({
    options: {
      gap: 12,
      width: '100%',
      paddingHorizontal: PAGE.PADDING.HORIZONTAL,
      paddingTop: 8,
      paddingBottom: 24,
    },
    option: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      gap: 12,
      minHeight: 68,
      paddingHorizontal: 16,
      paddingVertical: 12,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: BORDER.LIGHTER,
      backgroundColor: BACKGROUND.SURFACE,
    },
    selectedOption: { borderColor: PRIMARY.REGULAR, backgroundColor: PRIMARY.LIGHT },
    texts: { flex: 1, gap: 4 },
    label: { fontFamily: FONTS.PERSIAN.MEDIUM },
    description: { color: TEXT.REGULAR, fontSize: 12, lineHeight: 20 },
    preview: {
      alignItems: 'center',
      justifyContent: 'center',
      width: 40,
      height: 40,
      borderWidth: 1,
      borderRadius: 20,
    },
  }),
);
