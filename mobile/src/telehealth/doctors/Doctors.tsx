/*
 * Connects the category in the URL to the shared `DoctorsList`. It starts one query for the
 * doctors and one for the filter options, and adds the category to the analytics events and to the
 * links to a doctor's page.
 */
import { useDoctorsList, useDoctorsMetadata } from '@mirvela/data/src/telehealth/doctors';
import { useLogScreenVisit, useParams } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { DoctorsList } from './DoctorsList';
import { useDoctorListFilters } from './useDoctorListFilters';

/** Shows the doctors of one category, for example gynaecology. */
export function Doctors() {
  const { categoryId } = useParams('Doctors');
  const { filter: selectedFilters, setFilters } = useDoctorListFilters();
  // `setFilters` changes the URL, so a new selection comes back through `selectedFilters` and
  // reaches this query as a new argument.
  const doctorsQuery = useDoctorsList(categoryId, Boolean(categoryId), selectedFilters);
  const filterOptionsQuery = useDoctorsMetadata(categoryId);
  useLogScreenVisit(AnalyticsEvents.TeleHealthDoctorPageVisit, { categoryId });
  return (
    <DoctorsList
      filter={selectedFilters}
      {...{ setFilters, doctorsQuery, filterOptionsQuery }}
      routeId={categoryId}
      onDoctorSelect={(doctorId, index) =>
        Analytics.logEvent(AnalyticsEvents.TelehealthChooseDoctor, {
          doctorId,
          index: String(index),
          categoryId,
        })
      }
      detailParams={{ categoryId }}
    />
  );
}
