import { joinTexts } from '@mirvela/core';
import { useProfileQuery } from '@mirvela/data/src/account/profile';
import { useAddCommentMutation } from '@mirvela/data/src/articles/comments';
import type { Id } from '@mirvela/data/src/client/path';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Toast } from '@mirvela/ui/src/toast/Toast';
import { useState } from 'react';
import { useNow } from '../../common/form/useNow';

/** A comment that she writes: its text, and whether it shows her name. Both stay through a refusal. */
export function useCommentForm(articleId: Id, onSent: () => void) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.ADD_ARTICLE_COMMENTS' });
  const { data: profile } = useProfileQuery();
  const [text, setText] = useState('');
  const now = useNow(text);
  const [hidesName, setHidesName] = useState(false);
  const { mutate, isLoading, isError, error, reset } = useAddCommentMutation(({ comment }) => {
    Analytics.logEvent(AnalyticsEvents.CommentArticle, { article_id: String(articleId) });
    Toast.show({ text: t('PUBLISH_COMMENT') });
    // What she has added meanwhile is a comment of its own.
    if (now().trim() !== comment.trim()) return;
    setText('');
    setHidesName(false);
    onSent();
  });
  const fullName = joinTexts(profile?.firstName, profile?.lastName);

  return {
    text,
    change(next: string) {
      setText(next);
      if (isError) reset();
    },
    hidesName,
    toggleName: () => setHidesName((hides) => !hides),
    profile,
    fullName,
    isSending: isLoading,
    errorMessage: isError ? error.message : '',
    send: (comment: string) =>
      mutate({ comment, insight: articleId, isAnonymous: fullName === '' || hidesName }),
  };
}
