import { ReservationStatusType, SessionStatus } from '@mirvela/data/src/telehealth/enums';
import type { PatientReservation } from '@mirvela/data/src/telehealth/visits';
import { defineDomain, paginate } from '../../domain.ts';
import type { Simulation } from '../../simulation.ts';
import { chat, getPendingSurveySlug } from '../chat/chat.ts';
import type { Visit } from '../chat/visits.ts';

const ENDED_STATUSES: (SessionStatus | undefined)[] = [
  SessionStatus.Finished,
  SessionStatus.Canceled,
  SessionStatus.Archived,
];

const STATUS_FILTERS: Record<string, (visit: Visit) => boolean> = {
  [ReservationStatusType.Active]: ({ chatStatus }) => !ENDED_STATUSES.includes(chatStatus),
  [ReservationStatusType.Ended]: ({ chatStatus }) => ENDED_STATUSES.includes(chatStatus),
};

const getVisitsNewestFirst = (simulation: Simulation, accountId: string) =>
  simulation
    .getState(chat)
    .visits.filter((visit) => visit.accountId === accountId)
    .toSorted((first, second) => second.reservation.createdAt.localeCompare(first.reservation.createdAt));

const toPatientReservation = ({ reservation, channelId, chatStatus }: Visit): PatientReservation => {
  const { code, createdAt, doctor, type, waistUpProfilePicture } = reservation;
  return {
    code,
    sessionStatus: chatStatus,
    channelId: chatStatus && channelId,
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

/** Lists the patient's visits. The visits and their messages are stored in the `chat` domain. */
export const telehealthVisits = defineDomain({
  name: 'telehealthVisits',
  createState: () => undefined,
  routes: {
    'GET telehealth/v3/patients/me/reservations/'(request, _state, simulation) {
      const matchesStatus = STATUS_FILTERS[request.query.status ?? ''] ?? (() => true);
      return paginate(
        request,
        getVisitsNewestFirst(simulation, request.accountId).filter(matchesStatus).map(toPatientReservation),
      );
    },

    /** Returns the newest finished visit that the patient hasn't rated yet, or an empty object. */
    'GET telehealth/v1/blocks/feedback/'({ accountId }, _state, simulation) {
      const visit = getVisitsNewestFirst(simulation, accountId).find(
        (candidate) =>
          candidate.chatStatus === SessionStatus.Finished && getPendingSurveySlug(candidate, simulation),
      );
      if (!visit) return {};
      const { code, doctor, waistUpProfilePicture } = visit.reservation;
      return {
        id: visit.channelId,
        code,
        surveySlug: getPendingSurveySlug(visit, simulation),
        profilePicture: waistUpProfilePicture,
        categoryName: doctor.departmentName,
        doctorFirstName: doctor.firstName,
        doctorLastName: doctor.lastName,
        doctorWaistUpPhoto: waistUpProfilePicture,
      };
    },
  },
});
