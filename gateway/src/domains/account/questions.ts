import type { OnboardingQuestion } from '@mirvela/data/src/account/onboarding';

type Question = Omit<OnboardingQuestion, 'id' | 'answer'>;

/** The questions for new users, in the order in which the app asks them. */
const QUESTIONS: Question[] = [
  {
    modelKey: 'onboard_first_day_last_period',
    inputType: 'date_calendar',
    icon: 'icon_calendar',
    faQuestionText: 'آخرین پریودت از چه روزی شروع شد؟',
    tooltip: 'اگر دقیق یادت نیست، نزدیک‌ترین روز را انتخاب کن.',
  },
  {
    modelKey: 'onboard_last_period_length',
    inputType: 'picker',
    icon: 'icon_water_drop',
    faQuestionText: 'پریودت معمولا چند روز طول می‌کشد؟',
    minValue: 1,
    maxValue: 12,
    initialValue: 5,
    unit: 'روز',
  },
  {
    modelKey: 'onboard_average_cycle_length',
    inputType: 'picker',
    icon: 'icon_cycle_border',
    faQuestionText: 'هر سیکلت معمولا چند روز است؟',
    tooltip: 'از روز اول یک پریود تا روز پیش از پریود بعدی.',
    minValue: 18,
    maxValue: 60,
    initialValue: 28,
    unit: 'روز',
  },
  {
    modelKey: 'onboard_birthdate',
    inputType: 'picker',
    icon: 'icon_gift',
    faQuestionText: 'متولد چه سالی هستی؟',
    minValue: 1330,
    maxValue: 1395,
    initialValue: 1375,
    unit: '',
  },
];

/** `proposedFirstDay` is preselected in the question about the first day of the last period. */
export const getOnboardingQuestions = (defaultPeriodStart: string): Omit<OnboardingQuestion, 'answer'>[] =>
  QUESTIONS.map((question, index) => ({
    id: index + 1,
    ...question,
    ...(question.inputType === 'date_calendar' && { initialValue: defaultPeriodStart }),
  }));
