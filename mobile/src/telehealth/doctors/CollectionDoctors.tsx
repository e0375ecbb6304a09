import { useCollectionDoctorsList, useDoctorsMetadata } from '@mirvela/data/src/telehealth/doctors';
import { PAGES, pushTo, useLogScreenVisit, useParams } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { DoctorsList } from './DoctorsList';
import { useListFilter } from './useListFilter';

/** Shows a collection: doctors that the clinic has put together under one title. */
export function CollectionDoctors() {
  const { collectionSlug } = useParams('CollectionDoctors');
  const listFilter = useListFilter();
  const doctorsQuery = useCollectionDoctorsList(collectionSlug, Boolean(collectionSlug), listFilter.filter);
  const metadataQuery = useDoctorsMetadata(undefined, collectionSlug);
  useLogScreenVisit(AnalyticsEvents.TeleHealthDoctorCollectionPageVisit, { collectionSlug });
  return (
    <DoctorsList
      {...listFilter}
      {...{ doctorsQuery, metadataQuery }}
      routeId={collectionSlug}
      onDoctorSelect={(doctorId, index) =>
        Analytics.logEvent(AnalyticsEvents.TelehealthChooseDoctorFromCollection, {
          doctorId,
          index: String(index),
          collectionSlug,
        })
      }
      navigateToDetail={(id) => pushTo(PAGES.DOCTOR_DETAIL.COMPONENT, { id, collectionSlug })}
    />
  );
}
