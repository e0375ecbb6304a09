import { LinkType } from '@mirvela/core/src/linkTarget';
import type {
  CommunityBannerItem,
  CommunityFaqEntry,
  CommunityLayout,
  CommunitySection,
} from '@mirvela/data/src/community/types';
import { CATEGORIES, type Question } from './questions.ts';

const getQuestionListUrl = (category: string) => `/api/v2/community/questions?category=${category}`;
const getCollectionUrl = (id: number) => `/api/v2/community/collection/${id}/`;

/** Collections of questions. The key is the id of the page section that shows the collection. */
export const COLLECTIONS: Record<string, { title: string; matches: (question: Question) => boolean }> = {
  13: { title: 'پزشکان پاسخ داده‌اند', matches: ({ department }) => Boolean(department) },
  14: { title: 'برای شروع', matches: ({ id }) => id < 104 },
};

const HOME_SECTIONS: CommunitySection[] = [
  {
    id: 11,
    type: 'category',
    title: 'درباره‌ی چه می‌پرسید؟',
    description: 'هر موضوع، پرسش‌های خودش را دارد',
    url: '/api/v2/community/category/',
  },
  { id: 12, type: 'banner', title: '', description: '', url: '/api/v2/community/banner/1/' },
  {
    id: 13,
    type: 'collection',
    title: 'پزشکان پاسخ داده‌اند',
    description: 'پرسش‌هایی که تیم پزشکی پیگیری می‌کند',
    url: getCollectionUrl(13),
  },
  // The app doesn't know sections of the type "poll". It must skip them, because newer servers may send unknown types.
  { id: 21, type: 'poll', title: 'نظرسنجی هفته', description: '', url: '/api/v2/community/poll/1/' },
  { id: 15, type: 'ad_banner', title: '', description: '', url: '/api/v2/community/banner/2/' },
  { id: 16, type: 'question_list', title: 'همه‌ی پرسش‌ها', description: '', url: getQuestionListUrl('all') },
];

const createLayout = (title: string, sections: CommunitySection[]): CommunityLayout => ({
  title,
  sections: sections.map((section) => ({ section })),
});

/** Sections of the community's start page and of each category's page. The key is the slug in the request. */
export const LAYOUTS: Record<string, CommunityLayout> = {
  home_page_v2: createLayout('گفتگو', HOME_SECTIONS),
  ...Object.fromEntries(
    CATEGORIES.flatMap(({ id, slug, title, description }) =>
      slug
        ? [
            [
              slug,
              createLayout(title, [
                {
                  id: id * 100 + 1,
                  type: 'question_list',
                  title: 'پرسش‌ها',
                  description,
                  url: getQuestionListUrl(slug),
                },
                {
                  id: 14,
                  type: 'collection',
                  title: 'برای شروع',
                  description: '',
                  url: getCollectionUrl(14),
                },
              ]),
            ],
          ]
        : [],
    ),
  ),
};

export const BANNERS: Record<string, CommunityBannerItem[]> = {
  1: [
    {
      title: 'پرسش خصوصی دارید؟ با پزشک حرف بزنید',
      image: '/pictures/ask-a-doctor-700x80.png',
      type: LinkType.InApp,
      url: '/telehealth',
    },
  ],
  2: [
    {
      title: 'هفته‌ی سلامت پستان',
      image: '/pictures/breast-health-1200x600.png',
      type: LinkType.InApp,
      url: '/doctors/12',
    },
  ],
};

export const FAQ: CommunityFaqEntry[] = [
  {
    subject: 'درد پریود تا کجا طبیعی است؟',
    title: 'دکتر مریم رضایی',
    thumbnail: '/pictures/doctor-1-200x200.png',
    description:
      'دردی که با گرما یا یک مسکن ساده آرام می‌شود و بعد از دو روز کم می‌شود، معمولاً جای نگرانی ندارد. اگر درد شما را ' +
      'از کار و خواب می‌اندازد یا ماه به ماه بیشتر می‌شود، بهتر است معاینه شوید.',
  },
  {
    subject: 'کی باید سونوگرافی بدهم؟',
    title: 'دکتر نرگس کریمی',
    thumbnail: '/pictures/doctor-2-200x200.png',
    description:
      'وقتی درد تازه شروع شده یا جنسش عوض شده، خون‌ریزی بیشتر از هفت روز طول می‌کشد، یا بین دو پریود لکه می‌بینید. ' +
      'پزشک زمان مناسبش را در چرخه به شما می‌گوید.',
  },
  {
    subject: 'خوردن مسکن پیش از شروع درد کمک می‌کند؟',
    title: 'دکتر لیلا احمدی',
    thumbnail: '/pictures/doctor-3-200x200.png',
    description:
      'بله. بسیاری از مسکن‌ها اگر چند ساعت پیش از شروع درد خورده شوند بهتر اثر می‌کنند. اگر بیماری معده یا کلیه دارید، ' +
      'پیش از خوردن با پزشک مشورت کنید.',
  },
];
