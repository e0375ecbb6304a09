import { useCollectionDoctorsList, useDoctorsMetadata } from '@mirvela/data/src/telehealth/doctors';
import { PAGES, pushTo, useLogScreenVisit, useParams } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { DoctorsList } from './DoctorsList';
import { useListFilter } from './useListFilter';

/** Doctors that the server has put together, under a name that may look like a number. */
export function CollectionDoctors() {
  const { collectionSlug } = useParams('CollectionDoctors');
  const held = useListFilter();
  const list = useCollectionDoctorsList(collectionSlug, Boolean(collectionSlug), held.filter);
  const metadata = useDoctorsMetadata(undefined, collectionSlug);
  useLogScreenVisit(AnalyticsEvents.TeleHealthDoctorCollectionPageVisit, { collectionSlug });
  return (
    <DoctorsList
      {...held}
      {...{ list, metadata }}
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
