import { joinTexts } from '@mirvela/core';
import { useProfileQuery } from '@mirvela/data/src/account/profile';
import { useAddCommentMutation } from '@mirvela/data/src/articles/comments';
import type { Id } from '@mirvela/data/src/client/path';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Toast } from '@mirvela/ui/src/toast/Toast';
import { useForm } from '../../common/form/useForm';

const BLANK = { text: '', hidesName: false };

/** A comment that she writes: its text, and whether it shows her name. Both stay through a refusal. */
export function useCommentForm(articleId: Id, onSent: () => void) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.ADD_ARTICLE_COMMENTS' });
  const { data: profile } = useProfileQuery();
  const form = useForm({
    draftKey: `comment ${articleId}`,
    savedValues: BLANK,
    close() {
      form.handleClosed();
      onSent();
    },
    // Of a screen that she has left, nothing is closed either.
    isSheet: true,
  });
  const { text, hidesName } = form.values;
  const { mutateAsync, isError, error, reset } = useAddCommentMutation(() => {
    Analytics.logEvent(AnalyticsEvents.CommentArticle, { article_id: String(articleId) });
    Toast.show({ text: t('PUBLISH_COMMENT') });
  });
  const fullName = joinTexts(profile?.firstName, profile?.lastName);

  return {
    text,
    change(next: string) {
      form.change({ text: next });
      if (isError) reset();
    },
    hidesName,
    toggleName: () => form.change({ hidesName: !hidesName }),
    profile,
    fullName,
    isSending: form.isSaving,
    errorMessage: isError ? error.message : '',
    send: (comment: string) =>
      form.save(() =>
        mutateAsync({ comment, insight: articleId, isAnonymous: fullName === '' || hidesName }),
      ),
  };
}
