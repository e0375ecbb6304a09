/*
 * Offers a button that opens a bottom sheet for commenting on an article. `ArticleCommentComposer`
 * calls `useCommentForm` once and hands the result to the body and the footer of the sheet, so
 * both work on the same text and sending state. The body edits the text and the anonymity choice,
 * and the footer sends. The sheet is opened and closed through a ref, and the same `close`
 * function serves the form hook and the profile link.
 */
import type { Id } from '@mirvela/data/src/client/path';
import { Namespace, Trans, useLanguage } from '@mirvela/i18n';
import { goTo, PAGES } from '@mirvela/navigation';
import { Button } from '@mirvela/ui/src/basics/Button';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { CheckBox } from '@mirvela/ui/src/choice/CheckBox';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { BottomSheet, type BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { CommentField, MAX_COMMENT_LENGTH } from './CommentField';
import { ProfileFormLink } from './ProfileFormLink';
import { useCommentForm } from './useCommentForm';

/** Button that opens a comment form in a bottom sheet. Closing the sheet doesn't delete the text. */
export function ArticleCommentComposer({ articleId }: { articleId: Id }) {
  // Only the button that opens the sheet uses these texts. The parts inside the sheet take theirs
  // from `TRANSLATION_OPTIONS`.
  const { t } = useLanguage(Namespace.Mobile, {
    keyPrefix: 'COMPONENTS.ARTICLES.COMMENTS.HORIZONTAL_COMMENTS',
  });
  const sheetRef = useRef<BottomSheetHandle>(null);
  // Reads the ref only when it is called, so it can be created before the sheet is mounted.
  // Without a sheet it does nothing.
  const close = () => sheetRef.current?.dismiss();
  // Called here and not inside the sheet, because the body and the footer are separate children
  // and need one common form. It also means that the form doesn't depend on whether the contents
  // of the sheet are mounted.
  const form = useCommentForm(articleId, close);
  return (
    <>
      <Button fullWidth label={t('LEAVE_YOUR_COMMENT')} onPress={() => sheetRef.current?.present()} />
      <BottomSheet ref={sheetRef} closeable header={<SheetHeading />} footer={<SheetFooter form={form} />}>
        <CommentForm form={form} close={close} />
      </BottomSheet>
    </>
  );
}

/**
 * The same texts as on the separate comment screen, so a changed translation shows up in both
 * places.
 */
const TRANSLATION_OPTIONS = { keyPrefix: 'SCREENS.ADD_ARTICLE_COMMENTS' } as const;

/**
 * Derived from the hook, so a field that is added to its result is available here without another
 * type.
 */
type Props = { form: ReturnType<typeof useCommentForm> };

function SheetHeading() {
  const { t } = useLanguage(Namespace.Mobile, TRANSLATION_OPTIONS);
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  return (
    <View style={styles.heading}>
      <View style={styles.iconCircle}>
        <Icon name="Comment" size={20} color={tokens.PRIMARY.REGULAR} />
      </View>
      <View style={styles.headingTexts}>
        <Text role="heading" aria-level={2} style={styles.title}>
          {t('YOUR_COMMENT_ON_THIS_ARTICLE')}
        </Text>
        <Text style={styles.caption}>{t('COMPOSER_SUBTITLE')}</Text>
      </View>
    </View>
  );
}

/**
 * `close` is passed separately, because it belongs to the sheet and not to the form.
 */
function CommentForm({ form, close }: Props & { close: () => void }) {
  const { t } = useLanguage(Namespace.Mobile, TRANSLATION_OPTIONS);
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  // The notice needs a loaded profile without a name, so it doesn't flash up while `profile` is
  // still missing. The checkbox disappears only when `fullName` is exactly an empty string. The
  // counter shows the text as typed, including outer spaces: "  ok " counts as 5.
  const { text, profile, fullName, isNameHidden, toggleNameHidden } = form;
  return (
    <View style={styles.form}>
      <View style={styles.label}>
        <Text style={styles.labelText}>{t('ADD_COMMENT_LABEL')}</Text>
        <Text style={styles.counter}>{`${text.length}/${MAX_COMMENT_LENGTH}`}</Text>
      </View>
      <CommentField isInBottomSheet form={form} height={132} />
      {profile && !fullName && (
        <View style={styles.notice}>
          <Icon name="Info" size={20} color={tokens.PRIMARY.REGULAR} />
          <Text style={styles.noticeText}>
            <Trans
              t={t}
              i18nKey="ANONYMOUS_NAME_NOTICE"
              components={{
                nameLink: (
                  <ProfileFormLink
                    onPress={() => {
                      // The sheet is dismissed before the profile page opens. The form lives in
                      // `ArticleCommentComposer`, so dismissing doesn't take the text with it.
                      close();
                      goTo(PAGES.EDIT_PROFILE.COMPONENT);
                    }}
                  />
                ),
              }}
            />
          </Text>
        </View>
      )}
      {fullName !== '' && (
        <View style={styles.anonymousOption}>
          <CheckBox
            item={{ label: t('SEND_AS_ANONYMOUS') }}
            selected={isNameHidden}
            onSelect={toggleNameHidden}
            style={styles.checkBox}
          />
          <Icon name="Lock" size={18} color={tokens.TEXT.REGULAR} />
        </View>
      )}
    </View>
  );
}

/**
 * Rendered through the sheet's `footer` prop, outside `CommentForm`, so it receives the text and
 * `send` from the shared form.
 */
function SheetFooter({ form: { text, isSending, send } }: Props) {
  const { t } = useLanguage(Namespace.Mobile, TRANSLATION_OPTIONS);
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  // The button state and the sent text both use the trimmed value: "  ok " is sent as "ok", and a
  // text of spaces leaves the button disabled. The text in the field isn't changed.
  const comment = text.trim();
  return (
    <View style={styles.footer}>
      <View style={styles.hint}>
        <Icon name="Info" size={16} color={tokens.TEXT.REGULAR} />
        <Text style={styles.caption}>{t('PUBLISH_COMMENT')}</Text>
      </View>
      <Button
        fullWidth
        label={t('SUBMIT_COMMENT')}
        disabled={comment === ''}
        loading={isSending}
        onPress={() => send(comment)}
      />
    </View>
  );
}

/**
 * `caption` is used beside the icon in the footer hint, where `flexShrink` lets a long text wrap
 * instead of running out of the row. The counter needs `overflow: 'hidden'`, because on iOS the
 * background of a text may otherwise ignore the rounded corners. `flex: 1` on the checkbox fills
 * the row and moves the lock to its end.
 */
const getStyles = themed(({ BACKGROUND, BORDER, PRIMARY, TEXT }) =>
  StyleSheet.create({
    heading: { flexDirection: 'row-reverse', alignItems: 'center', gap: 12 },
    iconCircle: {
      alignItems: 'center',
      justifyContent: 'center',
      width: 40,
      height: 40,
      borderRadius: 20,
      backgroundColor: PRIMARY.LIGHT,
    },
    headingTexts: { flex: 1 },
    title: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14 },
    caption: { flexShrink: 1, color: TEXT.REGULAR, fontSize: 12 },
    form: { width: '100%', paddingHorizontal: PAGE.PADDING.HORIZONTAL },
    label: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      justifyContent: 'space-between',
      marginBottom: 8,
    },
    labelText: { color: TEXT.REGULAR, fontFamily: FONTS.PERSIAN.MEDIUM, fontSize: 12 },
    counter: {
      paddingHorizontal: 8,
      paddingVertical: 2,
      borderRadius: 10,
      overflow: 'hidden',
      backgroundColor: BACKGROUND.SUBTLE,
      color: TEXT.REGULAR,
      fontSize: 11,
      writingDirection: 'ltr',
    },
    notice: {
      flexDirection: 'row-reverse',
      gap: 8,
      marginTop: 8,
      padding: 12,
      borderRadius: 12,
      backgroundColor: PRIMARY.LIGHT,
    },
    noticeText: { flex: 1, fontSize: 12, lineHeight: 22 },
    anonymousOption: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      marginTop: 8,
      paddingHorizontal: 12,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: BORDER.LIGHTER,
    },
    checkBox: { flex: 1, paddingVertical: 12, marginHorizontal: 0 },
    footer: {
      gap: 12,
      paddingHorizontal: PAGE.PADDING.HORIZONTAL,
      paddingVertical: PAGE.PADDING.VERTICAL,
    },
    hint: { flexDirection: 'row-reverse', alignItems: 'center', gap: 6 },
  }),
);
