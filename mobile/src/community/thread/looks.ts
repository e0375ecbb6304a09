import { CommunityUserGroup } from '@mirvela/data/src/community/enums';
import { themed } from '@mirvela/ui/src/theme/themed';

type Look = {
  bubble: string;
  /** For what can be pressed. */
  ink: string;
  /** For title and labels. Purple can't be read on light grey and light purple. */
  text: string;
  date: string;
  separator: string;
  chip: string;
};

const looks = themed(({ BACKGROUND, DEACTIVE, DOCTOR, PRIMARY, TEXT }) => {
  const support: Look = {
    bubble: PRIMARY.LIGHT,
    ink: PRIMARY.REGULAR,
    text: TEXT.DARK,
    date: TEXT.REGULAR,
    separator: DEACTIVE.REGULAR,
    chip: BACKGROUND.WHITE,
  };
  const doctor: Look = {
    bubble: DOCTOR.LIGHTER,
    ink: DOCTOR.DARK,
    text: DOCTOR.DARK,
    date: DOCTOR.DARK,
    separator: DOCTOR.LIGHT,
    chip: DOCTOR.LIGHT,
  };
  const person: Look = {
    bubble: BACKGROUND.LIGHTER,
    ink: PRIMARY.REGULAR,
    text: TEXT.DARK,
    date: TEXT.REGULAR,
    separator: PRIMARY.LIGHT,
    chip: PRIMARY.LIGHT,
  };
  return { support, doctor, person };
});

/** One sees at a glance who speaks. */
export function lookOf(group: CommunityUserGroup, tokens: Parameters<typeof looks>[0]): Look {
  const { support, doctor, person } = looks(tokens);
  if (group === CommunityUserGroup.Support) return support;
  return group === CommunityUserGroup.Doctor ? doctor : person;
}
