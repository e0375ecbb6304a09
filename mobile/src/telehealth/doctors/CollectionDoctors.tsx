import { useCollectionDoctorsList, useDoctorsMetadata } from '@mirvela/data/src/telehealth/doctors';
import { useLogScreenVisit, useParams } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { DoctorsList } from './DoctorsList';
import { useDoctorListFilters } from './useDoctorListFilters';

/** Shows a collection: doctors that the clinic has put together under one title. */
export function CollectionDoctors() {
  const { collectionSlug } = useParams('CollectionDoctors');
  const { filter: selectedFilters, setFilters } = useDoctorListFilters();
  const doctorsQuery = useCollectionDoctorsList(collectionSlug, Boolean(collectionSlug), selectedFilters);
  const filterOptionsQuery = useDoctorsMetadata(undefined, collectionSlug);
  useLogScreenVisit(AnalyticsEvents.TeleHealthDoctorCollectionPageVisit, { collectionSlug });
  return (
    <DoctorsList
      filter={selectedFilters}
      {...{ setFilters, doctorsQuery, filterOptionsQuery }}
      routeId={collectionSlug}
      onDoctorSelect={(doctorId, index) =>
        Analytics.logEvent(AnalyticsEvents.TelehealthChooseDoctorFromCollection, {
          doctorId,
          index: String(index),
          collectionSlug,
        })
      }
      detailParams={{ collectionSlug }}
    />
  );
}
