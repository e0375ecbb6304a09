import { ChoiceList } from './ChoiceList';
import type { QuestionProps } from './questionProps';
import { SurveyQuestionChoiceItem } from './SurveyQuestionChoiceItem';

/** A question for which the user can select only one choice. Pressing the selected choice again deselects it. */
export const SurveySingleQuestion = ({ question, value: answer, onChange, label }: QuestionProps) => (
  <ChoiceList role="radiogroup" label={label}>
    {question.choices?.map((choice) => {
      const isSelected = choice.id === answer.selectedChoice;
      return (
        <SurveyQuestionChoiceItem
          key={choice.id}
          data={choice}
          role="radio"
          isSelected={isSelected}
          onPress={() => onChange({ selectedChoice: isSelected ? null : choice.id })}
        />
      );
    })}
  </ChoiceList>
);
