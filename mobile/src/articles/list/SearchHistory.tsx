import { Namespace, useLanguage } from '@mirvela/i18n';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Press } from '@mirvela/ui/src/basics/Press';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';
import { FadingCollapsible } from './FadingCollapsible';

type Props = {
  /** Newest first. Must not contain duplicates, because the terms are also the React keys. */
  searchHistory: string[];
  /** The panel animates itself when this changes. While it is closed, users can't reach its buttons. */
  visible?: boolean;
  /** Not used. Other programs pass the state of their own animation, but the panel doesn't need it. */
  progress?: unknown;
  onPressItem: (term: string) => void;
  onRemoveItem: (term: string) => void;
  onClear: () => void;
};

/** The recent searches. Pressing one of them starts it again. */
export function SearchHistory({ visible = true, ...props }: Props) {
  return (
    <FadingCollapsible isOpen={visible}>
      <Panel {...props} />
    </FadingCollapsible>
  );
}

function Panel({ searchHistory, onPressItem, onRemoveItem, onClear }: Omit<Props, 'visible' | 'progress'>) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.ARTICLES.SEARCH_HISTORY' });
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  return (
    <View style={styles.panel}>
      <View style={styles.heading}>
        <View style={styles.iconCircle}>
          <Icon name="Refresh" size={18} color={tokens.PRIMARY.REGULAR} />
        </View>
        <View style={styles.headingTexts}>
          <Text role="heading" aria-level={2} style={styles.title}>
            {t('LATEST_SEARCH')}
          </Text>
          <Text style={styles.hint}>{t('HINT')}</Text>
        </View>
        <Button type="text" label={t('CLEAR_ALL')} labelStyle={styles.clearAllLabel} onPress={onClear} />
      </View>
      <View style={styles.terms}>
        {searchHistory.map((term) => (
          <View key={term} style={styles.chip}>
            <Press fadeOnPress role="button" style={styles.termButton} onPress={() => onPressItem(term)}>
              <Text numberOfLines={1} style={styles.termText}>
                {term}
              </Text>
            </Press>
            <Press
              fadeOnPress
              role="button"
              aria-label={t('REMOVE_SEARCH', { term })}
              style={styles.removeButton}
              onPress={() => onRemoveItem(term)}
            >
              <Icon name="Close" size={14} color={tokens.TEXT.REGULAR} />
            </Press>
          </View>
        ))}
      </View>
    </View>
  );
}

const getStyles = themed(({ BACKGROUND, BORDER, PRIMARY, TEXT }) =>
  StyleSheet.create({
    panel: { gap: 12, paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingBottom: PAGE.PADDING.VERTICAL },
    heading: { flexDirection: 'row-reverse', alignItems: 'center', gap: 10 },
    iconCircle: {
      alignItems: 'center',
      justifyContent: 'center',
      width: 36,
      height: 36,
      borderRadius: 18,
      backgroundColor: PRIMARY.LIGHT,
    },
    headingTexts: { flex: 1 },
    title: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14 },
    hint: { color: TEXT.REGULAR, fontSize: 11 },
    clearAllLabel: { fontSize: 12 },
    terms: { flexDirection: 'row-reverse', flexWrap: 'wrap', gap: 8 },
    chip: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      maxWidth: '100%',
      borderWidth: 1,
      borderRadius: 30,
      borderColor: BORDER.LIGHTER,
      backgroundColor: BACKGROUND.WHITE,
    },
    termButton: { flexShrink: 1, maxWidth: 180, paddingVertical: 8, paddingRight: 14, paddingLeft: 4 },
    termText: { color: TEXT.REGULAR, fontSize: 12 },
    removeButton: { paddingVertical: 8, paddingRight: 4, paddingLeft: 12 },
  }),
);
