import { CommunityUserGroup } from '@mirvela/data/src/community/enums';
import { themed } from '@mirvela/ui/src/theme/themed';

type CommentColors = {
  bubble: string;
  /** Colour of the reply and reaction buttons. */
  actionButton: string;
  /**
   * Colour of titles and labels. The purple of `actionButton` has too little contrast for small text on these
   * backgrounds.
   */
  label: string;
  date: string;
  separator: string;
  chip: string;
};

const getColorsByAuthor = themed(({ BACKGROUND, DEACTIVE, DOCTOR, PRIMARY, TEXT }) => {
  const support: CommentColors = {
    bubble: PRIMARY.LIGHT,
    actionButton: PRIMARY.REGULAR,
    label: TEXT.DARK,
    date: TEXT.REGULAR,
    separator: DEACTIVE.REGULAR,
    chip: BACKGROUND.WHITE,
  };
  const doctor: CommentColors = {
    bubble: DOCTOR.LIGHTER,
    actionButton: DOCTOR.DARK,
    label: DOCTOR.DARK,
    date: DOCTOR.DARK,
    separator: DOCTOR.LIGHT,
    chip: DOCTOR.LIGHT,
  };
  const user: CommentColors = {
    bubble: BACKGROUND.LIGHTER,
    actionButton: PRIMARY.REGULAR,
    label: TEXT.DARK,
    date: TEXT.REGULAR,
    separator: PRIMARY.LIGHT,
    chip: PRIMARY.LIGHT,
  };
  return { support, doctor, user };
});

/** Returns different colours for doctors, support and users, so that readers recognise expert comments at once. */
export function getCommentColors(
  group: CommunityUserGroup,
  tokens: Parameters<typeof getColorsByAuthor>[0],
): CommentColors {
  const { support, doctor, user } = getColorsByAuthor(tokens);
  if (group === CommunityUserGroup.Support) return support;
  return group === CommunityUserGroup.Doctor ? doctor : user;
}
