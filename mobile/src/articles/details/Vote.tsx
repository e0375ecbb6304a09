/*
 * Draws two answer buttons, and below them a percentage as text and as a bar. The component keeps
 * no vote of its own: the selected button and the percentage come from `data`. A press passes the
 * old and the new answer to an optimistic mutation, and the display changes once the caller passes
 * new data.
 */
import { useOptimisticVoteMutation } from '@mirvela/data/src/articles/bookmarksAndVotes';
import type { ArticleDetailPayload } from '@mirvela/data/src/articles/types';
import type { Id } from '@mirvela/data/src/client/path';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Press } from '@mirvela/ui/src/basics/Press';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { PercentageBar } from '@mirvela/ui/src/values/PercentageBar';
import { StyleSheet, View } from 'react-native';

/**
 * `liked` is the value that a press sends, and `text` is both the translation key and the React
 * key, so it must stay unique. `as const` keeps the texts and icon names as literal types instead
 * of plain `string`.
 */
const VOTE_OPTIONS = [
  { liked: true, text: 'YUP', icon: 'ThumbUp' },
  { liked: false, text: 'NO', icon: 'ThumbDown' },
] as const;

type Props = { articleId: Id; data?: Partial<ArticleDetailPayload> };

/** Asks whether the article was useful, and shows the percentage of readers who said yes. */
export function Vote({ articleId, data = {} }: Props) {
  // `liked` deliberately differs from the other fields in having no default: undefined means that
  // there is no answer, and it matches neither option. With a default of `false`, the NO button
  // would look pressed before the user has voted. A missing percentage becomes 0, so the bar still
  // gets a number.
  const { liked, percentLike: likePercentage = 0, percentLikeText: likeText = '' } = data;
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.ARTICLES.DETAILS.VOTE' });
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const { mutate: vote } = useOptimisticVoteMutation(articleId);
  return (
    <View style={styles.container}>
      <Text role="heading" aria-level={2} style={styles.question}>
        {t('DO_YOU_FIND_THIS_USEFUL')}
      </Text>
      <View style={styles.buttons}>
        {VOTE_OPTIONS.map((option) => {
          // Needs the strict comparison, because a loose check for falsy values would treat
          // undefined like `false`. The pressed state for screen readers and the colours of
          // button, icon and label all follow this one flag.
          const isSelected = liked === option.liked;
          // With `liked` at `false`, pressing YUP sends `{ from: false, to: true }`. On a first
          // vote, `from` is undefined. The selected button stays active, and pressing it sends the
          // same value as `from` and `to`.
          return (
            <Press
              key={option.text}
              fadeOnPress
              role="button"
              aria-pressed={isSelected}
              style={[styles.button, isSelected && styles.selectedButton]}
              onPress={() => vote({ from: liked, to: option.liked })}
            >
              <Icon
                name={option.icon}
                size={18}
                color={isSelected ? tokens.BACKGROUND.WHITE : tokens.TEXT.REGULAR}
              />
              <Text style={[styles.label, isSelected && styles.selectedLabel]}>{t(option.text)}</Text>
            </Press>
          );
        })}
      </View>
      <Text style={styles.percentageText}>{`${likePercentage} ${likeText}`}</Text>
      <PercentageBar percentage={likePercentage} fillColor={tokens.PRIMARY.REGULAR} />
    </View>
  );
}

/**
 * Later entries in a style array win, so `selectedButton` and `selectedLabel` list only what
 * differs from `button` and `label`, and must come after them. In a left-to-right layout,
 * `row-reverse` places YUP to the right of NO, and each icon to the right of its label.
 */
const getStyles = themed(({ BACKGROUND, BORDER, PRIMARY, TEXT }) =>
  StyleSheet.create({
    container: {
      alignItems: 'center',
      gap: 16,
      marginHorizontal: PAGE.PADDING.HORIZONTAL,
      marginVertical: PAGE.PADDING.VERTICAL,
      padding: 20,
      borderRadius: 16,
      backgroundColor: PRIMARY.LIGHT,
    },
    question: { fontFamily: FONTS.PERSIAN.MEDIUM, textAlign: 'center' },
    buttons: { flexDirection: 'row-reverse', gap: 12 },
    button: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      justifyContent: 'center',
      gap: 8,
      minWidth: 96,
      minHeight: 40,
      paddingHorizontal: 16,
      borderWidth: 1,
      borderRadius: 20,
      borderColor: BORDER.LIGHTER,
      backgroundColor: BACKGROUND.WHITE,
    },
    selectedButton: { borderColor: PRIMARY.REGULAR, backgroundColor: PRIMARY.REGULAR },
    label: { color: TEXT.DARK },
    selectedLabel: { color: BACKGROUND.WHITE },
    percentageText: { fontSize: 12, textAlign: 'center' },
  }),
);
