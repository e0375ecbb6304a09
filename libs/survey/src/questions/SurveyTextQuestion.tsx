/*
 * Renders short and long text questions with one shared input that is controlled by the survey's
 * answer. A missing `textAnswer` shows as an empty field, and an edit reports a new answer that
 * holds only the text.
 */
import { Input } from '@mirvela/ui/src/inputs/Input';
import { StyleSheet, View } from 'react-native';
import type { QuestionProps } from './questionProps';

const TextQuestion = ({ value: answer, onChange, label, isLong }: QuestionProps & { isLong: boolean }) => (
  <View style={styles.field}>
    <Input
      aria-label={label}
      multiline={isLong}
      hasError={false}
      value={answer.textAnswer ?? ''}
      onChangeText={(textAnswer) => onChange({ textAnswer })}
    />
  </View>
);

export const SurveyShortTextQuestion = (props: QuestionProps) => <TextQuestion {...props} isLong={false} />;
export const SurveyLongTextQuestion = (props: QuestionProps) => <TextQuestion {...props} isLong />;

const styles = StyleSheet.create({ field: { marginTop: 24 } });
