/*
 * Pins down which edits differ from the saved form: a space after the name doesn't count, while
 * another name, another picture or an extra field does.
 */
import { hasSameValues } from './profileForm';

const savedForm = { name: 'مریم رضایی', avatar: 2 };

test.each<[string, object, boolean]>([
  ['no change', {}, true],
  ['a space after the name', { name: 'مریم رضایی ' }, true],
  ['another name', { name: 'مریم' }, false],
  ['another picture', { avatar: 3 }, false],
  ['a field that was added to the form later', { birthplace: 'شیراز' }, false],
])('a form with %s counts as saved: %j → %s', (_title, changes, expected) => {
  expect(hasSameValues({ ...savedForm, ...changes }, savedForm)).toBe(expected);
});
