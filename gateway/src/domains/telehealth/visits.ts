import { ReservationStatusType, SessionStatus } from '@mirvela/data/src/telehealth/enums';
import type { PatientReservation } from '@mirvela/data/src/telehealth/visits';
import { defineDomain, paginate } from '../../domain.ts';
import type { World } from '../../world.ts';
import { chat, getPendingSurvey } from '../chat/chat.ts';
import type { Visit } from '../chat/visits.ts';

const OVER: (SessionStatus | undefined)[] = [
  SessionStatus.Finished,
  SessionStatus.Canceled,
  SessionStatus.Archived,
];

const FITS: Record<string, (visit: Visit) => boolean> = {
  [ReservationStatusType.Active]: ({ status }) => !OVER.includes(status),
  [ReservationStatusType.Ended]: ({ status }) => OVER.includes(status),
};

const newestFirst = (world: World, account: string) =>
  world
    .state(chat)
    .visits.filter((visit) => visit.account === account)
    .toSorted((one, other) => other.reservation.createdAt.localeCompare(one.reservation.createdAt));

const listed = ({ reservation, channelId, status }: Visit): PatientReservation => {
  const { code, createdAt, doctor, type, waistUpProfilePicture } = reservation;
  return {
    code,
    sessionStatus: status,
    channelId: status && channelId,
    paymentSuccessDate: createdAt,
    doctorProfilePicture: waistUpProfilePicture,
    doctorFirstName: doctor.firstName,
    doctorLastName: doctor.lastName,
    degree: doctor.departmentName ?? '',
    type: {
      title: type.title,
      duration: type.durationSla,
      shouldShowDuration: type.shouldShowDuration,
      icon: '/pictures/visit-chat.svg',
    },
  };
};

/** A patient's visits as her lists show them. Their talk is the chat server's. */
export const telehealthVisits = defineDomain({
  name: 'telehealthVisits',
  seed: () => undefined,
  routes: {
    'GET telehealth/v3/patients/me/reservations/'(request, _state, world) {
      const fits = FITS[request.query.status ?? ''] ?? (() => true);
      return paginate(request, newestFirst(world, request.account).filter(fits).map(listed));
    },

    /** Her newest finished visit that she hasn't rated. */
    'GET telehealth/v1/blocks/feedback/'({ account }, _state, world) {
      const visit = newestFirst(world, account).find(
        (one) => one.status === SessionStatus.Finished && getPendingSurvey(one, world),
      );
      if (!visit) return {};
      const { code, doctor, waistUpProfilePicture } = visit.reservation;
      return {
        id: visit.channelId,
        code,
        surveySlug: getPendingSurvey(visit, world),
        profilePicture: waistUpProfilePicture,
        categoryName: doctor.departmentName,
        doctorFirstName: doctor.firstName,
        doctorLastName: doctor.lastName,
        doctorWaistUpPhoto: waistUpProfilePicture,
      };
    },
  },
});
