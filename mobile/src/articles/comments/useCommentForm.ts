import { joinTexts } from '@mirvela/core';
import { useProfileQuery } from '@mirvela/data/src/account/profile';
import { useAddCommentMutation } from '@mirvela/data/src/articles/comments';
import type { Id } from '@mirvela/data/src/client/path';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Toast } from '@mirvela/ui/src/toast/Toast';
import { useForm } from '../../common/form/useForm';

const EMPTY_COMMENT = { text: '', isNameHidden: false };

/** State of a comment form. If sending fails, the text and the choice to hide the name are kept. */
export function useCommentForm(articleId: Id, onSent: () => void) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.ADD_ARTICLE_COMMENTS' });
  const { data: profile } = useProfileQuery();
  const form = useForm({
    draftKey: `comment ${articleId}`,
    savedValues: EMPTY_COMMENT,
    close() {
      form.markAsClosed();
      onSent();
    },
    // Call `close` as soon as the comment is sent, even if another screen covers the form. This is safe, because
    // `onSent` doesn't close a screen that the user has already left.
    closesBehindOtherScreens: true,
  });
  const { text, isNameHidden } = form.values;
  const {
    mutateAsync: sendComment,
    isError,
    error,
    reset: clearError,
  } = useAddCommentMutation(() => {
    Analytics.logEvent(AnalyticsEvents.CommentArticle, { article_id: String(articleId) });
    Toast.show({ text: t('PUBLISH_COMMENT') });
  });
  const fullName = joinTexts(profile?.firstName, profile?.lastName);

  return {
    text,
    changeText(newText: string) {
      form.change({ text: newText });
      if (isError) clearError();
    },
    isNameHidden,
    toggleNameHidden: () => form.change({ isNameHidden: !isNameHidden }),
    profile,
    fullName,
    isSending: form.isSaving,
    errorMessage: isError ? error.message : '',
    send: (comment: string) =>
      form.save(() =>
        sendComment({ comment, insight: articleId, isAnonymous: fullName === '' || isNameHidden }),
      ),
  };
}
