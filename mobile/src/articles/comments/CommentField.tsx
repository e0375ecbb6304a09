/*
 * Renders the multiline input for a comment. It holds no text itself: typing goes to
 * `form.changeText`, and the result comes back through `form.text`, so the caller's form owns both
 * the text and the error message.
 */
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Input } from '@mirvela/ui/src/inputs/Input';
import { Validator } from '@mirvela/ui/src/validator/Validator';
import type { useCommentForm } from './useCommentForm';

export const MAX_COMMENT_LENGTH = Validator.lengths.articleComment;

type Props = {
  form: ReturnType<typeof useCommentForm>;
  /**
   * Without a label, the input gets a translated `aria-label` instead, so that it still has a name
   * for screen readers.
   */
  label?: string;
  height: number;
  isInBottomSheet?: boolean;
};

export function CommentField({ form, label, height, isInBottomSheet }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.ADD_ARTICLE_COMMENTS' });
  return (
    <Input
      multiline
      label={label}
      aria-label={label ? undefined : t('ADD_COMMENT_LABEL')}
      placeholder={t('ADD_YOUR_COMMENT')}
      maxLength={MAX_COMMENT_LENGTH}
      value={form.text}
      errorMessage={form.errorMessage}
      isInBottomSheet={isInBottomSheet}
      inputStyle={{ height }}
      inputContainerStyle={{ flexGrow: 0 }}
      onChangeText={form.changeText}
    />
  );
}
