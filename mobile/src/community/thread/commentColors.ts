import { CommunityUserGroup } from '@mirvela/data/src/community/enums';
import { themed } from '@mirvela/ui/src/theme/themed';

type CommentColors = {
  bubble: string;
  /** For what can be pressed. */
  action: string;
  /** For title and labels. Purple can't be read on light grey and light purple. */
  text: string;
  date: string;
  separator: string;
  chip: string;
};

const looks = themed(({ BACKGROUND, DEACTIVE, DOCTOR, PRIMARY, TEXT }) => {
  const support: CommentColors = {
    bubble: PRIMARY.LIGHT,
    action: PRIMARY.REGULAR,
    text: TEXT.DARK,
    date: TEXT.REGULAR,
    separator: DEACTIVE.REGULAR,
    chip: BACKGROUND.WHITE,
  };
  const doctor: CommentColors = {
    bubble: DOCTOR.LIGHTER,
    action: DOCTOR.DARK,
    text: DOCTOR.DARK,
    date: DOCTOR.DARK,
    separator: DOCTOR.LIGHT,
    chip: DOCTOR.LIGHT,
  };
  const person: CommentColors = {
    bubble: BACKGROUND.LIGHTER,
    action: PRIMARY.REGULAR,
    text: TEXT.DARK,
    date: TEXT.REGULAR,
    separator: PRIMARY.LIGHT,
    chip: PRIMARY.LIGHT,
  };
  return { support, doctor, person };
});

/** One sees at a glance who speaks. */
export function getCommentColors(
  group: CommunityUserGroup,
  tokens: Parameters<typeof looks>[0],
): CommentColors {
  const { support, doctor, person } = looks(tokens);
  if (group === CommunityUserGroup.Support) return support;
  return group === CommunityUserGroup.Doctor ? doctor : person;
}
