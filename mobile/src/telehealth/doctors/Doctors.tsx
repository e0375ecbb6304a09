import { useDoctorsList, useDoctorsMetadata } from '@mirvela/data/src/telehealth/doctors';
import { PAGES, pushTo, useLogScreenVisit, useParams } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { DoctorsList } from './DoctorsList';
import { useListFilter } from './useListFilter';

/** The doctors of a topic. */
export function Doctors() {
  const { categoryId } = useParams('Doctors');
  const held = useListFilter();
  const list = useDoctorsList(categoryId, Boolean(categoryId), held.filter);
  const metadata = useDoctorsMetadata(categoryId);
  useLogScreenVisit(AnalyticsEvents.TeleHealthDoctorPageVisit, { categoryId });
  return (
    <DoctorsList
      {...held}
      {...{ list, metadata }}
      routeId={categoryId}
      onDoctorSelect={(doctorId, index) =>
        Analytics.logEvent(AnalyticsEvents.TelehealthChooseDoctor, {
          doctorId,
          index: String(index),
          categoryId,
        })
      }
      navigateToDetail={(id) => pushTo(PAGES.DOCTOR_DETAIL.COMPONENT, { id, categoryId })}
    />
  );
}
