import { METRIX_CODES } from './config';
import { AnalyticsEvents } from './events';

const eventNames = Object.values(AnalyticsEvents);

test('no two events have the same name, except for the two wallet payment events of the shop', () => {
  const repeatedNames = eventNames.filter((name, index) => eventNames.indexOf(name) !== index);
  // Analytics services can't distinguish events with the same name.
  expect(repeatedNames).toEqual(['successful_payment_wallet_shop']);
});

test('every event with a Metrix code exists', () => {
  // Metrix identifies events by code. A code under a misspelt name would never be sent.
  expect(eventNames).toEqual(expect.arrayContaining(Object.keys(METRIX_CODES)));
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
