import { CommunityUserGroup } from '@mirvela/data/src/community/enums';
import { themed } from '@mirvela/ui/src/theme/themed';

type Look = {
  bubble: string;
  /** Of the title and of what can be pressed. */
  ink: string;
  date: string;
  separator: string;
  chip: string;
};

const looks = themed(({ BACKGROUND, DEACTIVE, DOCTOR, PRIMARY, TEXT }) => {
  const support: Look = {
    bubble: PRIMARY.LIGHT,
    ink: PRIMARY.REGULAR,
    date: TEXT.REGULAR,
    separator: DEACTIVE.REGULAR,
    chip: BACKGROUND.WHITE,
  };
  const doctor: Look = {
    bubble: DOCTOR.LIGHTER,
    ink: DOCTOR.DARK,
    date: DOCTOR.DARK,
    separator: DOCTOR.LIGHT,
    chip: DOCTOR.LIGHT,
  };
  const person: Look = {
    bubble: BACKGROUND.LIGHTER,
    ink: PRIMARY.REGULAR,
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
