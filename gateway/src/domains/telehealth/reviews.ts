import type { DoctorReview } from '@mirvela/data/src/telehealth/doctor';
import { DoctorVisitType } from '@mirvela/data/src/telehealth/enums';
import type { Doctor } from './doctors.ts';

const COMMENTS = [
  'خیلی با حوصله به حرف‌هام گوش دادن و همه چیز رو ساده توضیح دادن.',
  'جواب‌ها دقیق و سریع بود. خیالم راحت شد.',
  'بعد از سه ماه بلاتکلیفی بالاخره فهمیدم مشکل از کجاست. حتماً دوباره از ایشون وقت می‌گیرم و به دوستام هم معرفی می‌کنم.',
  'کمی دیر شروع شد، ولی راهنمایی‌شون خوب بود.',
  'بدون قضاوت و با احترام. ممنونم خانم دکتر.',
  'نسخه‌ی الکترونیک همون موقع ثبت شد و دارو رو گرفتم.',
  'برای سؤال‌های بعدی هم پاسخ‌گو بودن.',
];

const VISIT_TYPES = Object.values(DoctorVisitType);
const DAY_MS = 24 * 60 * 60 * 1000;

/** Creates the reviews of a doctor, newest first. Their number matches `commentCount` in the doctor's record. */
export const createReviews = ({ id: doctorId, statistics }: Doctor, now: number): DoctorReview[] =>
  Array.from({ length: statistics.commentCount ?? 0 }, (_, index) => ({
    avatar: `/pictures/avatar-${(index % 12) + 1}.png?width=200&height=200`,
    comment: COMMENTS[(doctorId + index) % COMMENTS.length] as string,
    rating: 5 - (index % 4 === 3 ? 1 : 0),
    // The oldest reviews have no visit type, because the app must also show reviews without one.
    visitType: index < 40 ? { type: VISIT_TYPES[index % VISIT_TYPES.length] as DoctorVisitType } : undefined,
    createdAt: new globalThis.Date(now - (index + 1) * 3 * DAY_MS).toISOString(),
  }));
