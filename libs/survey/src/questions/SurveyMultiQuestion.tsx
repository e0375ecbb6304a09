/*
 * Renders a question's choices as checkboxes and reports each change as a complete new list of
 * ids. The selection lives in the parent: a press goes through `toggleChoice` to `onChange`, and
 * the list changes only when the new answer comes back as `value`.
 */
import { showToast } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { ChoiceList } from './ChoiceList';
import type { QuestionProps } from './questionProps';
import { SurveyQuestionChoiceItem } from './SurveyQuestionChoiceItem';

/** The user can select several choices. If `maxSelections` is reached, selecting another one shows an error message. */
export function SurveyMultiQuestion({ question, value: answer, onChange, label }: QuestionProps) {
  const { t } = useLanguage(Namespace.SharedComponents, { keyPrefix: 'COMPONENTS.RATE_REVIEW' });
  const { multiChoices: selectedIds = [] } = answer;
  // A missing limit becomes 0, which means that there is no limit.
  const maxSelections = Number(question.maxSelections ?? 0);

  // Deselecting is checked first, so it still works at the limit. With a limit of 2 and ids [3,
  // 5], pressing 5 gives [3], while pressing 8 shows the message and changes nothing.
  function toggleChoice(id: number) {
    if (selectedIds.includes(id))
      onChange({ multiChoices: selectedIds.filter((selectedId) => selectedId !== id) });
    else if (maxSelections > 0 && selectedIds.length >= maxSelections)
      showToast({ text: t('MAX_SELECTION_ERROR', { value: maxSelections }) });
    else onChange({ multiChoices: [...selectedIds, id] });
  }

  return (
    <ChoiceList role="group" label={label}>
      {question.choices?.map((choice) => (
        <SurveyQuestionChoiceItem
          key={choice.id}
          data={choice}
          role="checkbox"
          isSelected={selectedIds.includes(Number(choice.id))}
          onPress={() => toggleChoice(Number(choice.id))}
        />
      ))}
    </ChoiceList>
  );
}
