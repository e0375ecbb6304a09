import { Choices } from './Choices';
import type { QuestionProps } from './questionProps';
import { SurveyQuestionChoiceItem } from './SurveyQuestionChoiceItem';

/** One of several. A second press takes the choice back. */
export const SurveySingleQuestion = ({ question, value, onChange, name }: QuestionProps) => (
  <Choices role="radiogroup" name={name}>
    {question.choices?.map((choice) => {
      const isSelected = choice.id === value.selectedChoice;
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
  </Choices>
);
