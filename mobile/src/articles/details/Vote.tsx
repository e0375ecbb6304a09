import { useArticlesVoteMutation } from '@mirvela/data/src/articles/bookmarksAndVotes';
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

const ANSWERS = [
  { liked: true, text: 'YUP', icon: 'ThumbUp' },
  { liked: false, text: 'NO', icon: 'ThumbDown' },
] as const;

type Props = { articleId: Id; data: ArticleDetailPayload };

/** Asks whether the article was useful, and shows how many found it so. */
export function Vote({ articleId, data: { liked, percentLike = 0, percentLikeText = '' } }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.ARTICLES.DETAILS.VOTE' });
  const { tokens } = useTheme();
  const styles = stylesOf(tokens);
  const { mutate: vote } = useArticlesVoteMutation(articleId);
  return (
    <View style={styles.block}>
      <Text role="heading" aria-level={2} style={styles.question}>
        {t('DO_YOU_FIND_THIS_USEFUL')}
      </Text>
      <View style={styles.answers}>
        {ANSWERS.map((answer) => {
          const isChosen = liked === answer.liked;
          return (
            <Press
              key={answer.text}
              fadeOnPress
              role="button"
              aria-pressed={isChosen}
              style={[styles.answer, isChosen && styles.chosen]}
              onPress={() => vote({ from: liked, to: answer.liked })}
            >
              <Icon
                name={answer.icon}
                size={18}
                color={isChosen ? tokens.BACKGROUND.WHITE : tokens.TEXT.REGULAR}
              />
              <Text style={[styles.label, isChosen && styles.chosenLabel]}>{t(answer.text)}</Text>
            </Press>
          );
        })}
      </View>
      <Text style={styles.share}>{`${percentLike} ${percentLikeText}`}</Text>
      <PercentageBar percentage={percentLike} fillColor={tokens.PRIMARY.REGULAR} />
    </View>
  );
}

const stylesOf = themed(({ BACKGROUND, BORDER, PRIMARY, TEXT }) =>
  StyleSheet.create({
    block: {
      alignItems: 'center',
      gap: 16,
      marginHorizontal: PAGE.PADDING.HORIZONTAL,
      marginVertical: PAGE.PADDING.VERTICAL,
      padding: 20,
      borderRadius: 16,
      backgroundColor: PRIMARY.LIGHT,
    },
    question: { fontFamily: FONTS.PERSIAN.MEDIUM, textAlign: 'center' },
    answers: { flexDirection: 'row-reverse', gap: 12 },
    answer: {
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
    chosen: { borderColor: PRIMARY.REGULAR, backgroundColor: PRIMARY.REGULAR },
    label: { color: TEXT.DARK },
    chosenLabel: { color: BACKGROUND.WHITE },
    share: { fontSize: 12, textAlign: 'center' },
  }),
);
