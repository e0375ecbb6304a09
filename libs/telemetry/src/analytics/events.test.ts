import { METRIX_CODES } from './config';
import { AnalyticsEvents, toSnakeCase } from './events';

const names = Object.values(AnalyticsEvents);

test('the event table is complete and contains all events of Metrix', () => {
  expect(names).toHaveLength(204);
  expect(new Set(names).size).toBe(203);
  expect(Object.entries(AnalyticsEvents).filter(([key, name]) => name === toSnakeCase(key))).toHaveLength(
    101,
  );
  expect(Object.keys(METRIX_CODES)).toHaveLength(38);
  expect(names).toEqual(expect.arrayContaining(Object.keys(METRIX_CODES)));
});

test.each([
  ['PMSClick', 'pms_click'],
  ['MedicalFAQRead', 'medical_faq_read'],
  ['Q3AnswerU', 'q3_answer_u'],
  ['THCategoryClick', 'th_category_click'],
  ['PartnerSelectChannelSMS', 'partner_select_channel_sms'],
  ['STORY_SWIPE_LEFT', 'story_swipe_left'],
  ['Logout', 'log_out'],
  ['GA4Logout', 'logout'],
  ['THLargeImageClick', 'th_largImage_click'],
] as const)('%s is sent as %s', (key, name) => {
  expect(AnalyticsEvents[key]).toBe(name);
});
