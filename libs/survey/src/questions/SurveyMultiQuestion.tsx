import { showToast } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Choices } from './Choices';
import type { QuestionProps } from './questionProps';
import { SurveyQuestionChoiceItem } from './SurveyQuestionChoiceItem';

/** Any of several, up to a number. */
export function SurveyMultiQuestion({ question, value, onChange, name }: QuestionProps) {
  const { t } = useLanguage(Namespace.SharedComponents, { keyPrefix: 'COMPONENTS.RATE_REVIEW' });
  const { multiChoices: chosen = [] } = value;
  const most = Number(question.maxSelections ?? 0);

  function press(id: number) {
    if (chosen.includes(id)) onChange({ multiChoices: chosen.filter((other) => other !== id) });
    else if (most > 0 && chosen.length >= most)
      showToast({ text: t('MAX_SELECTION_ERROR', { value: most }) });
    else onChange({ multiChoices: [...chosen, id] });
  }

  return (
    <Choices role="group" name={name}>
      {question.choices?.map((choice) => (
        <SurveyQuestionChoiceItem
          key={choice.id}
          data={choice}
          role="checkbox"
          isSelected={chosen.includes(Number(choice.id))}
          onPress={() => press(Number(choice.id))}
        />
      ))}
    </Choices>
  );
}
