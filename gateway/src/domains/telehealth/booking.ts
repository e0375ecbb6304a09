import { randomInt } from 'node:crypto';
import { LinkType } from '@mirvela/core/src/linkTarget';
import type { CreatedReservation, ReservationRequest } from '@mirvela/data/src/telehealth/booking';
import type { SimilarDoctorsSection } from '@mirvela/data/src/telehealth/doctor';
import { ItemsSortType } from '@mirvela/data/src/telehealth/enums';
import type { DoctorVisitTypeOption, TelehealthDoctorDetail } from '@mirvela/data/src/telehealth/types';
import { defineDomain, errorResponse, paginate } from '../../domain.ts';
import type { Simulation } from '../../simulation.ts';
import { addPaidVisit } from '../chat/chat.ts';
import { type Doctor, toDoctorListItem } from './doctors.ts';
import { createReviews } from './reviews.ts';
import { getDoctor, getDoctors } from './telehealth.ts';

/** A visit that the user has booked, paid or not. */
export type Booking = {
  /** The number of the reservation, such as "R1". */
  reservationCode: string;
  doctor: Doctor;
  /** A copy from the time of booking: later price changes must not affect this booking. */
  visitType: DoctorVisitTypeOption;
  /** The time of the payment as a timestamp. Missing until the booking is paid. */
  paidAt?: number;
};

type BookingsState = {
  bookings: Booking[];
  /** Ids of the doctors about whom the user wants a notification as soon as they are online. */
  doctorIdsForOnlineNotification: Set<number>;
};

function createBooking(
  simulation: Simulation,
  reservationCode: string,
  visitTypeId: unknown,
): Booking | undefined {
  for (const doctor of getDoctors(simulation)) {
    const visitType = doctor.visitTypes.find(({ id }) => id === visitTypeId);
    if (visitType) return { reservationCode, doctor, visitType: { ...visitType } };
  }
  return undefined;
}

const UNPAID_BOOKINGS: [code: string, visitTypeId: number][] = [
  ['R1', 31],
  ['R2', 32],
];

const doctorNotFound = () => errorResponse(404, 'این پزشک پیدا نشد.');

/** The details page of a doctor, where the user reads reviews and books visits. */
export const telehealthBooking = defineDomain<BookingsState>({
  name: 'telehealthBooking',
  createState: (seed, simulation) => ({
    bookings:
      seed === 'new'
        ? []
        : UNPAID_BOOKINGS.flatMap(
            ([code, visitTypeId]) => createBooking(simulation, code, visitTypeId) ?? [],
          ),
    doctorIdsForOnlineNotification: new Set(),
  }),
  routes: {
    'GET telehealth/v3/doctors/:id/'({ params }, { doctorIdsForOnlineNotification }, simulation) {
      const doctor = getDoctor(simulation, params.id);
      if (!doctor) return doctorNotFound();
      const { categoryIds: _, specialtyNumber: __, cityNumber: ___, ...record } = doctor;
      const detail: TelehealthDoctorDetail = {
        ...record,
        hasActiveOnlineNotification: doctorIdsForOnlineNotification.has(doctor.id),
      };
      return detail;
    },

    'GET telehealth/v2/doctors/:id/reviews/'(request, _state, simulation) {
      const doctor = getDoctor(simulation, request.params.id);
      if (!doctor) return doctorNotFound();
      const reviews = createReviews(doctor, simulation.now());
      return paginate(request, request.query.order === ItemsSortType.OLDEST ? reviews.toReversed() : reviews);
    },

    'GET telehealth/v3/categories/:category/doctors/:id/recommendation/layout/':
      (): SimilarDoctorsSection => ({
        title: 'متخصصان مشابه',
        description: 'این متخصص‌ها هم می‌تونن کمکت کنن.',
        fetchUrl: 'telehealth/v1/blocks/recommended/',
        showMoreUrlType: LinkType.InApp,
        showMoreUrlLabel: 'مشاهده همه',
      }),

    'GET telehealth/v1/blocks/recommended/': (_request, _state, simulation) => ({
      items: getDoctors(simulation)
        .slice(8, 16)
        .map((doctor) => ({ ...toDoctorListItem(doctor), categoryId: doctor.categoryIds[0] })),
    }),

    'POST telehealth/v3/doctors/online-notification-requests/'(
      { body },
      { doctorIdsForOnlineNotification },
      simulation,
    ) {
      const doctor = getDoctor(simulation, body.doctorId);
      if (!doctor) return doctorNotFound();
      doctorIdsForOnlineNotification.add(doctor.id);
      return {};
    },

    'DELETE telehealth/v3/doctors/:id/online-notification-request/'(
      { params },
      { doctorIdsForOnlineNotification },
    ) {
      doctorIdsForOnlineNotification.delete(Number(params.id));
      return {};
    },

    'POST telehealth/v2/reservations/'({ body, accountId }, { bookings }, simulation) {
      const { doctorVisitType: visitTypeId } = body as ReservationRequest;
      const booking = createBooking(simulation, `R${randomInt(10_000, 100_000)}`, visitTypeId);
      if (!booking?.visitType.isActive || !booking.doctor.isOnline)
        return errorResponse(400, 'این مشاوره در حال حاضر ارائه نمی‌شود.');
      bookings.push(booking);
      const { reservationCode, visitType } = booking;
      const response: CreatedReservation = { code: reservationCode };
      if (visitType.price === 0) response.session = payBooking(simulation, accountId, booking, 0);
      return response;
    },
  },
});

export const findBooking = (simulation: Simulation, accountId: string, reservationCode: string) =>
  simulation
    .getState(telehealthBooking, accountId)
    .bookings.find((booking) => booking.reservationCode === reservationCode);

/** A chat opens only after the app has polled its paid visit 3 times, so that tests always see the waiting state. */
const POLLS_UNTIL_CHAT_OPENS = 3;

/** Marks a booking as paid and creates its visit on the chat server. With 0 polls, the chat opens immediately. */
export function payBooking(
  simulation: Simulation,
  accountId: string,
  booking: Booking,
  pollsUntilChatOpens = POLLS_UNTIL_CHAT_OPENS,
) {
  const { reservationCode, doctor, visitType } = booking;
  const now = simulation.now();
  booking.paidAt = now;
  return addPaidVisit(simulation, accountId, reservationCode, pollsUntilChatOpens, {
    createdTimestamp: now,
    doctor: { firstName: doctor.firstName, lastName: doctor.lastName, departmentName: doctor.degree },
    waistUpProfilePicture: doctor.profilePicture,
    type: {
      title: visitType.title,
      durationSla: visitType.duration,
      shouldShowDuration: visitType.shouldShowDuration,
    },
    surveySlug: 'visit',
  });
}
