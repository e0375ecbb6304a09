/*
 * Maps endpoint names to request paths: plain strings where the path is fixed, functions where an
 * id or slug goes into it through `encodeUrl`. The query hooks also use many of these paths as the
 * first element of their query keys, so two hooks with the same path share a key prefix and are
 * invalidated together.
 */
import { buildInvoiceQuery, encodeUrl, type Id } from '../client/path';

export const TELEHEALTH_URLS = {
  TELEHEALTH_HOME_PAGE: 'telehealth/v1/doctor/homepage/',
  TELEHEALTH_DOCTOR_CATEGORIES: 'telehealth/v2/categories/',
  TELEHEALTH_CATEGORIES_BY_SLUG: (slug: Id) => encodeUrl`telehealth/v3/${slug}/categories`,
  TELEHEALTH_DOCTORS_BY_SLUG: (slug: Id) => encodeUrl`telehealth/v3/${slug}/doctors/`,
  TELEHEALTH_DOCTORS_LIST: 'telehealth/v3/doctors/',
  // Collection queries have this whole path as their first key element. Keys match element by
  // element, so invalidating `TELEHEALTH_DOCTORS_LIST` doesn't reach them.
  TELEHEALTH_COLLECTION_DOCTORS_LIST: (collection: Id) =>
    encodeUrl`telehealth/v3/doctors/collection/${collection}/`,
  TELEHEALTH_DOCTORS_METADATA: 'telehealth/v3/doctors/metadata/',
  TELEHEALTH_DOCTOR_DETAIL: (doctorId: Id) => encodeUrl`telehealth/v3/doctors/${doctorId}/`,
  TELEHEALTH_DOCTOR_REVIEWS: (doctorId: Id) => encodeUrl`telehealth/v2/doctors/${doctorId}/reviews/`,
  RECOMMENDED_DOCTORS_LAYOUT: (category: Id, doctor: Id) =>
    encodeUrl`/telehealth/v3/categories/${category}/doctors/${doctor}/recommendation/layout/`,
  CLINIC_DOCTOR_VISIT_TYPES: (doctorId: Id) => encodeUrl`/middleware/doctorVisitTypes?doctorId=${doctorId}`,
  DOCTOR_SEARCH: 'telehealth/v1/search/',
  DOCTOR_SEARCH_CLICK: 'telehealth/v1/search/click/',
  TELEHEALTH_ONLINE_NOTIFICATION: 'telehealth/v3/doctors/online-notification-requests/',
  TELEHEALTH_CANCEL_ONLINE_NOTIFICATION: (doctorId: Id) =>
    encodeUrl`telehealth/v3/doctors/${doctorId}/online-notification-request/`,
  TELEHEALTH_CREATE_RESERVATION: 'telehealth/v2/reservations/',
  TELEHEALTH_RESERVATION: 'telehealth/v3/reservations/',
  // For the code `abc` this ends in `abc/detail/`, whereas `useReservationDetail` appends `abc/`
  // to `TELEHEALTH_RESERVATION` and relies on its trailing slash.
  TELEHEALTH_RESERVATION_DETAIL: (reservation: Id) =>
    encodeUrl`telehealth/v3/reservations/${reservation}/detail/`,
  TELEHEALTH_RESERVATIONS_LIST: 'telehealth/v3/patients/me/reservations/',
  OLD_TELEHEALTH_RESERVATION: 'telehealth/v1/doctor/reservation/',
  RESERVATION_DETAIL: 'telehealth/v1/doctor/reservation/',
  TELEHEALTH_DOWNLOAD_RESERVATION: (reservation: Id) =>
    encodeUrl`telehealth/v1/chat/export-chat/${reservation}/`,
  TELEHEALTH_CALL_INITIATE: 'telehealth/v1/call/initiate/',
  TELEHEALTH_DISCOUNT_USER_VOUCHERS: 'telehealth/v1/discount/user-vouchers/',
  // The query is appended outside the template, so `encodeUrl` handles only `reservationCode`;
  // `buildInvoiceQuery` supplies everything after the question mark.
  TELEHEALTH_CHECKOUT_INVOICE: (reservationCode: Id, discountCode?: string, paymentParameters?: string[]) =>
    encodeUrl`telehealth/v2/reservations/${reservationCode}/invoice?` +
    buildInvoiceQuery(discountCode, paymentParameters),
  TELEHEALTH_SURVEY_THANK_YOU: 'telehealth/v3/thank-you/',
  TELEHEALTH_DOCTOR_PROFILE: 'telehealth/v2/doctors/me/',
  TELEHEALTH_DOCTOR_RESERVATIONS: 'telehealth/v2/doctors/me/reservations/',
  // Takes the id of a visit type, not of a doctor: the path names the doctor as `me`.
  TELEHEALTH_IS_ONLINE_DOCTOR: (visitTypeId: Id) =>
    encodeUrl`telehealth/v2/doctors/me/visit-types/${visitTypeId}/`,
  TELEHEALTH_UPDATE_IBAN: 'telehealth/v1/doctor/update-iban/',
};
