import { SCROLL_BAR_PADDING } from '@mirvela/core';
import { useRelatedInsights } from '@mirvela/data/src/articles/suggested';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { goTo, PAGES } from '@mirvela/navigation';
import { Button } from '@mirvela/ui/src/basics/Button';
import { HorizontalScroll } from '@mirvela/ui/src/basics/HorizontalScroll';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Skeleton, SkeletonContainer } from '@mirvela/ui/src/basics/Skeleton';
import { LocalErrorBoundary } from '@mirvela/ui/src/error-boundary/LocalErrorBoundary';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ArticleCard, CARD_GAP, PICTURE_ASPECT_RATIO, useCardSize } from './ArticleCard';

const openArticles = () => goTo(PAGES.MAIN_TAB.STACK.ARTICLES.COMPONENT);

export function HorizontalArticles() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.HOME.HORIZONTAL_ARTICLES' });
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const { data: articles, isLoading, isError, refetch } = useRelatedInsights(true, false);

  function renderContent() {
    if (isLoading) return <CardSkeletons />;
    // Check the articles before the error, so that they stay visible if a refetch fails.
    if (articles?.length)
      return (
        <HorizontalScroll contentContainerStyle={styles.cards}>
          {articles.map((article) => (
            <LocalErrorBoundary key={article.id} resetKey={article}>
              <ArticleCard {...article} />
            </LocalErrorBoundary>
          ))}
        </HorizontalScroll>
      );
    if (isError)
      return (
        <MessageBox role="alert" title={t('ERROR_TITLE')} text={t('ERROR_TEXT')}>
          <Button type="outlined" label={t('RETRY')} onPress={() => refetch()} />
        </MessageBox>
      );
    return (
      <MessageBox title={t('EMPTY_TITLE')} text={t('EMPTY_TEXT')}>
        <Button type="outlined" size="large" label={t('SHOW_ALL')} onPress={openArticles} />
      </MessageBox>
    );
  }

  return (
    <View style={styles.section}>
      <View style={styles.heading}>
        <Text role="heading" aria-level={2} style={styles.title}>
          {t('RELEVANT')}
        </Text>
        <Button type="text" label={t('SHOW_ALL')} onPress={openArticles} />
      </View>
      {renderContent()}
    </View>
  );
}

/** Placeholders of the same size as the article cards, so that the page doesn't move when the articles appear. */
function CardSkeletons() {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const { width, textAreaHeight } = useCardSize();
  return (
    <SkeletonContainer style={[styles.cards, styles.skeletons]}>
      {[1, 2, 3].map((card) => (
        <Skeleton
          key={card}
          style={[styles.card, { width, height: (width - 2) / PICTURE_ASPECT_RATIO + textAreaHeight + 2 }]}
        />
      ))}
    </SkeletonContainer>
  );
}

type MessageBoxProps = { role?: 'alert'; title: string; text: string; children: ReactNode };

function MessageBox({ role, title, text, children }: MessageBoxProps) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  return (
    <View role={role} style={styles.box}>
      <Text style={styles.boxTitle}>{title}</Text>
      <Text style={styles.boxText}>{text}</Text>
      {children}
    </View>
  );
}

const getStyles = themed(({ BACKGROUND, BORDER, TEXT }) =>
  StyleSheet.create({
    section: { gap: 8, paddingBottom: PAGE.PADDING.VERTICAL },
    heading: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      justifyContent: 'space-between',
      paddingHorizontal: PAGE.PADDING.HORIZONTAL,
    },
    title: { color: TEXT.REGULAR, fontFamily: FONTS.PERSIAN.MEDIUM, fontSize: 16 },
    cards: { gap: CARD_GAP, paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingBottom: SCROLL_BAR_PADDING },
    skeletons: { flexDirection: 'row-reverse', overflow: 'hidden' },
    card: { borderRadius: 16 },
    box: {
      alignItems: 'center',
      gap: 8,
      marginHorizontal: PAGE.PADDING.HORIZONTAL,
      padding: 20,
      borderWidth: 1,
      borderColor: BORDER.LIGHTER,
      borderRadius: 16,
      backgroundColor: BACKGROUND.WHITE,
    },
    boxTitle: { fontFamily: FONTS.PERSIAN.MEDIUM, textAlign: 'center' },
    boxText: { marginBottom: 8, color: TEXT.REGULAR, fontSize: 12, textAlign: 'center' },
  }),
);
