import { randomInt } from 'node:crypto';
import { LinkType } from '@mirvela/core/src/linkTarget';
import type { CreatedReservation, ReservationBody } from '@mirvela/data/src/telehealth/booking';
import type { RecommendedDoctorsLayout } from '@mirvela/data/src/telehealth/doctor';
import { ItemsSortType } from '@mirvela/data/src/telehealth/enums';
import type { DoctorVisitTypeOption, TelehealthDoctorDetail } from '@mirvela/data/src/telehealth/types';
import { defineDomain, errorResponse, paginate } from '../../domain.ts';
import type { World } from '../../world.ts';
import { addPaidVisit } from '../chat/chat.ts';
import { type Doctor, toDoctorListItem } from './doctors.ts';
import { makeReviews } from './reviews.ts';
import { getDoctor, getDoctors } from './telehealth.ts';

/** A visit that was asked for. */
export type Booking = {
  code: string;
  doctor: Doctor;
  /** As it was offered then: a later price is for later bookings. */
  visitType: DoctorVisitTypeOption;
  /** Absent until it is paid. */
  paidAt?: number;
};

type Bookings = {
  bookings: Booking[];
  /** The doctors of whom she wants to hear when they come online. */
  awaited: Set<number>;
};

function book(world: World, code: string, doctorVisitType: unknown): Booking | undefined {
  for (const doctor of getDoctors(world)) {
    const visitType = doctor.visitTypes.find(({ id }) => id === doctorVisitType);
    if (visitType) return { code, doctor, visitType: { ...visitType } };
  }
  return undefined;
}

const UNPAID: [code: string, visitType: number][] = [
  ['R1', 31],
  ['R2', 32],
];

const unknown = () => errorResponse(404, 'این پزشک پیدا نشد.');

/** A doctor's own page, and the visits that are booked there. */
export const telehealthBooking = defineDomain<Bookings>({
  name: 'telehealthBooking',
  seed: (seed, world) => ({
    bookings: seed === 'new' ? [] : UNPAID.flatMap(([code, visitType]) => book(world, code, visitType) ?? []),
    awaited: new Set(),
  }),
  routes: {
    'GET telehealth/v3/doctors/:id/'({ params }, { awaited }, world) {
      const doctor = getDoctor(world, params.id);
      if (!doctor) return unknown();
      const { categories: _, specialty: __, city: ___, ...record } = doctor;
      const detail: TelehealthDoctorDetail = {
        ...record,
        hasActiveOnlineNotification: awaited.has(doctor.id),
      };
      return detail;
    },

    'GET telehealth/v2/doctors/:id/reviews/'(request, _state, world) {
      const doctor = getDoctor(world, request.params.id);
      if (!doctor) return unknown();
      const reviews = makeReviews(doctor, world.now());
      return paginate(request, request.query.order === ItemsSortType.OLDEST ? reviews.toReversed() : reviews);
    },

    'GET telehealth/v3/categories/:category/doctors/:id/recommendation/layout/':
      (): RecommendedDoctorsLayout => ({
        title: 'متخصصان مشابه',
        description: 'این متخصص‌ها هم می‌تونن کمکت کنن.',
        fetchUrl: 'telehealth/v1/blocks/recommended/',
        showMoreUrlType: LinkType.InApp,
        showMoreUrlLabel: 'مشاهده همه',
      }),

    'GET telehealth/v1/blocks/recommended/': (_request, _state, world) => ({
      items: getDoctors(world)
        .slice(8, 16)
        .map((doctor) => ({ ...toDoctorListItem(doctor), categoryId: doctor.categories[0] })),
    }),

    'POST telehealth/v3/doctors/online-notification-requests/'({ body }, { awaited }, world) {
      const doctor = getDoctor(world, body.doctorId);
      if (!doctor) return unknown();
      awaited.add(doctor.id);
      return {};
    },

    'DELETE telehealth/v3/doctors/:id/online-notification-request/'({ params }, { awaited }) {
      awaited.delete(Number(params.id));
      return {};
    },

    'POST telehealth/v2/reservations/'({ body, account }, { bookings }, world) {
      const { doctorVisitType } = body as ReservationBody;
      const booking = book(world, `R${randomInt(10_000, 100_000)}`, doctorVisitType);
      if (!booking?.visitType.isActive || !booking.doctor.isOnline)
        return errorResponse(400, 'این مشاوره در حال حاضر ارائه نمی‌شود.');
      bookings.push(booking);
      const { code, visitType } = booking;
      const reply: CreatedReservation = { code };
      if (visitType.price === 0) reply.session = payBooking(world, account, booking, 0);
      return reply;
    },
  },
});

/** A visit that she has booked, paid or not. */
export const findBooking = (world: World, account: string, code: string) =>
  world.state(telehealthBooking, account).bookings.find((booking) => booking.code === code);

/** How often the app asks for a paid visit until it has a session: the waiting is always seen. */
const READINGS = 3;

/** Makes a booking one of the visits of the chat server. What was free has its session at once. */
export function payBooking(world: World, account: string, booking: Booking, readings = READINGS) {
  const { code, doctor, visitType } = booking;
  const now = world.now();
  booking.paidAt = now;
  return addPaidVisit(world, account, code, readings, {
    created: now,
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
