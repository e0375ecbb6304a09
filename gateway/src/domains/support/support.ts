import type { FaqCategory } from '@mirvela/data/src/support/types';
import { defineDomain, errorResponse, GatewayResponse, unconvertedResponse } from '../../domain.ts';
import { SIMULATED_CHAT_WIDGET_SCRIPT } from './script.ts';

const FAQ_CATEGORIES: FaqCategory[] = [
  {
    name: 'تقویم و پریود',
    description: 'ثبت روزهای پریود، پیش‌بینی‌ها و علائم',
    faqs: [
      {
        id: 12,
        title: 'چرا پیش‌بینی پریود من درست نیست؟',
        summary:
          'پیش‌بینی‌ها از روزهایی که ثبت کرده‌اید به دست می‌آیند. درباره طول سیکل اینجا بخوانید: https://example.org/cycle. با ثبت هر پریود، پیش‌بینی بعدی دقیق‌تر می‌شود.',
        hasContent: true,
      },
      {
        id: 13,
        title: 'چطور یک روز پریود را حذف کنم؟',
        summary: 'در صفحه تقویم «ویرایش پریود» را بزنید، روز را بردارید و ذخیره کنید.',
        hasContent: false,
      },
      {
        id: 14,
        title: 'لکه‌بینی را کجا ثبت کنم؟',
        summary: 'روز را در تقویم باز کنید و از میان علائم، لکه‌بینی را انتخاب کنید.',
        hasContent: false,
      },
    ],
  },
  {
    name: 'مشاوره و پرداخت',
    description: 'نوبت‌ها، گفتگو با پزشک و بازگشت وجه',
    faqs: [
      {
        id: 21,
        title: 'اگر پزشک پاسخ ندهد چه می‌شود؟',
        summary: 'پس از پایان مهلت پاسخ، مبلغ به کیف پول شما برمی‌گردد.',
        hasContent: true,
      },
      {
        id: 22,
        title: 'کد تخفیف را کجا وارد کنم؟',
        summary: 'در صفحه پرداخت، پیش از انتخاب روش پرداخت.',
        hasContent: false,
      },
    ],
  },
  { name: 'همدل', description: 'پرسش‌های این بخش به زودی اضافه می‌شوند.', faqs: [] },
];

// The app shows the chat in an iframe without an origin. Such a page can only read responses that allow every origin.
const corsHeaders = { 'access-control-allow-origin': '*' };

/** Frequently asked questions, messages to the support team, and a simulated chat service. */
export const support = defineDomain({
  name: 'support',
  createState: () => undefined,
  routes: {
    'GET v1/feedback/faqs/per-category/': () => FAQ_CATEGORIES,

    'POST v1/feedback/': ({ body }) =>
      body.text && body.userEmail && body.category
        ? {}
        : errorResponse(400, 'متن پیام، ایمیل و موضوع را بنویسید.'),

    'GET /gapify/sdk.js': {
      isPublic: true,
      handle: () =>
        unconvertedResponse(SIMULATED_CHAT_WIDGET_SCRIPT, {
          ...corsHeaders,
          'content-type': 'text/javascript; charset=utf-8',
        }),
    },
    // The simulated chat script reports here which of its functions the app has called. Tests read it from the log of
    // requests.
    'POST /gapify/calls': {
      isPublic: true,
      handle: () => new GatewayResponse(204, undefined, { headers: corsHeaders }),
    },
  },
});
