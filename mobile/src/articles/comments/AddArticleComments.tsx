/*
 * Lets the user write a comment on one article on a full page. `useCommentForm` supplies the text,
 * the profile, the choice to hide the name and the sending state, and the page lays them out. The
 * top shows either the author's name with an edit button or a notice about anonymous comments.
 * Below it are the text field and a length counter, while the submit button is in the footer.
 */
import { Namespace, useLanguage } from '@mirvela/i18n';
import { goTo, PAGES, useGoBackOrOpenPage, useParams } from '@mirvela/navigation';
import { Button } from '@mirvela/ui/src/basics/Button';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { CheckBox } from '@mirvela/ui/src/choice/CheckBox';
import { Header } from '@mirvela/ui/src/header/Header';
import { resizeImage } from '@mirvela/ui/src/media/resizeImage';
import { Page } from '@mirvela/ui/src/page/Page';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useScaledLineCount } from '@mirvela/ui/src/theme/useScaledLineCount';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Avatar } from '@mirvela/ui/src/values/Avatar';
import { StyleSheet, View } from 'react-native';
import { CommentField, MAX_COMMENT_LENGTH } from './CommentField';
import { ProfileFormLink } from './ProfileFormLink';
import { useCommentForm } from './useCommentForm';

/**
 * Needs nothing from the component, so it can be defined outside. The edit button and the link in
 * the notice share it.
 */
const openProfileForm = () => goTo(PAGES.EDIT_PROFILE.COMPONENT);

/** Comment form as a separate screen. Only links open it: inside the app, the form opens in a bottom sheet. */
export function AddArticleComments() {
  // The same id is used for the form and for the way back to the article.
  const { articleId } = useParams('AddArticleComment');
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.ADD_ARTICLE_COMMENTS' });
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  // The base of three lines goes through the hook before it limits the notice text, so the layout
  // must not rely on exactly three.
  const maxNoticeLines = useScaledLineCount(3);
  const goBackOrOpenPage = useGoBackOrOpenPage();
  // The form hook receives the way out of this screen as a callback and decides when to call it. A
  // screen opened by a link may have no page to go back to, so the article's details page is given
  // as the alternative.
  const form = useCommentForm(articleId, () =>
    goBackOrOpenPage(PAGES.ARTICLE_DETAILS.COMPONENT, { articleId }),
  );
  // `fullName` controls two places. A name such as "Sara" shows the author row and the checkbox.
  // An empty string shows the notice and removes the checkbox, because there is no name to hide.
  const { text, profile, fullName, isNameHidden, toggleNameHidden, isSending, send } = form;
  return (
    <Page
      isScrollable
      style={styles.page}
      header={<Header title={t('YOUR_COMMENT_ON_THIS_ARTICLE')} />}
      hasFooterShadow={false}
      footer={
        <Button
          fullWidth
          label={t('SUBMIT_COMMENT')}
          disabled={text === ''}
          loading={isSending}
          onPress={() => send(text)}
        />
      }
    >
      {fullName ? (
        <View style={styles.author}>
          <Avatar alt="" size={40} source={profile?.avatar && resizeImage(profile.avatar, { width: 100 })} />
          <View style={styles.nameColumn}>
            <Text style={styles.caption}>{t('FULL_NAME')}</Text>
            <Text numberOfLines={1} style={styles.emphasizedText}>
              {fullName}
            </Text>
          </View>
          <Button type="text" label={t('EDIT')} rightIcon={{ name: 'Edit' }} onPress={openProfileForm} />
        </View>
      ) : (
        <View style={styles.anonymityNotice}>
          <Text style={styles.emphasizedText}>{t('LEAVE_COMMENT_WITH_YOUR_NAME')}</Text>
          <Text numberOfLines={maxNoticeLines} style={styles.anonymityNoticeText}>
            {t('YOUR_COMMENT_WILL_BE_SUBMITTED_AS_ANONYMOUS')}
          </Text>
          <Text>
            <ProfileFormLink onPress={openProfileForm}>{t('COMPLETE_PROFILE')}</ProfileFormLink>
          </Text>
        </View>
      )}
      <CommentField form={form} label={t('ADD_COMMENT_LABEL')} height={140} />
      <Text style={styles.counter}>{`${text.length}/${MAX_COMMENT_LENGTH}`}</Text>
      {fullName !== '' && (
        <CheckBox
          item={{ label: t('SEND_AS_ANONYMOUS') }}
          selected={isNameHidden}
          onSelect={toggleNameHidden}
          style={styles.checkBox}
        />
      )}
    </Page>
  );
}

/**
 * `flex: 1` gives the name column the space between the avatar and the edit button, so a long name
 * is cut to one line instead of pushing the button away. The counter is written from left to
 * right, which keeps the length before the maximum among right-to-left texts.
 */
const getStyles = themed(({ PRIMARY, TEXT }) =>
  StyleSheet.create({
    page: { alignItems: 'stretch', paddingVertical: PAGE.PADDING.VERTICAL },
    author: { flexDirection: 'row-reverse', alignItems: 'center', gap: 12, marginBottom: 20 },
    nameColumn: { flex: 1 },
    caption: { color: TEXT.REGULAR, fontSize: 11 },
    emphasizedText: { fontFamily: FONTS.PERSIAN.MEDIUM, fontSize: 14 },
    anonymityNotice: {
      gap: 8,
      marginBottom: 20,
      padding: 16,
      borderRadius: 12,
      backgroundColor: PRIMARY.LIGHT,
    },
    anonymityNoticeText: { fontSize: 12, lineHeight: 22 },
    counter: { color: TEXT.REGULAR, fontSize: 12, textAlign: 'left', writingDirection: 'ltr' },
    checkBox: { flexGrow: 0, marginHorizontal: 0 },
  }),
);
