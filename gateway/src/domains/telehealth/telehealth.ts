import { randomUUID } from 'node:crypto';
import { DoctorVisitType, FilterTypes } from '@mirvela/data/src/telehealth/enums';
import type {
  DoctorCategory,
  DoctorSearchItem,
  DoctorVisitTypeOption,
  FilterSortMetadata,
} from '@mirvela/data/src/telehealth/types';
import { defineDomain, errorResponse, type GatewayRequest, paginate, type Query } from '../../domain.ts';
import type { Simulation } from '../../simulation.ts';
import { CATEGORIES, CITIES, createDoctors, type Doctor, SPECIALTIES, toDoctorListItem } from './doctors.ts';

const FILTERS_AND_SORTS: FilterSortMetadata = {
  filters: {
    specialty: {
      type: FilterTypes.MultipleChoiceFilter,
      label: 'تخصص',
      showInBar: true,
      showInModal: true,
      choices: SPECIALTIES.map(({ name }, index) => ({ value: index + 1, label: name })),
    },
    visitType: {
      type: FilterTypes.ChoiceFilter,
      label: 'نوع مشاوره',
      showInBar: false,
      showInModal: true,
      choices: [
        { value: DoctorVisitType.CHAT, label: 'متنی', metaData: { iconUrl: '/pictures/visit-chat.svg' } },
        { value: DoctorVisitType.PHONE, label: 'تلفنی', metaData: { iconUrl: '/pictures/visit-phone.svg' } },
        {
          value: DoctorVisitType.INSTANT,
          label: 'فوری',
          metaData: { iconUrl: '/pictures/visit-instant.svg' },
        },
      ],
    },
    city: {
      type: FilterTypes.ModelMultipleChoiceFilter,
      label: 'شهر',
      showInBar: true,
      showInModal: true,
      fetchUrl: 'telehealth/v3/cities/',
      metaData: { searchPlaceholder: 'جستجوی شهر' },
    },
    online: { type: FilterTypes.BooleanFilter, label: 'آنلاین', showInBar: true, showInModal: false },
  },
  sorts: [
    { label: 'پیشنهاد میرولا' },
    { value: '-rating', label: 'بیشترین امتیاز' },
    { value: '-visits', label: 'بیشترین ویزیت' },
  ],
};

/** Filters by the name of their query parameter. `values` are the comma-separated values of the parameter. */
const DOCTOR_FILTERS: Record<string, (doctor: Doctor, values: string[]) => boolean> = {
  specialty: ({ specialtyNumber }, values) => values.includes(String(specialtyNumber)),
  visit_type: ({ visitTypes }, values) =>
    visitTypes.some(({ type, isActive }) => isActive && values.includes(type)),
  city: ({ cityNumber }, values) => values.includes(String(cityNumber)),
  online: ({ isOnline }, [isOnlineText]) => String(isOnline) === isOnlineText,
};

const SORT_VALUES: Record<string, (doctor: Doctor) => number> = {
  '-rating': ({ statistics }) => Number(statistics.averageRating ?? 0),
  '-visits': ({ statistics }) => statistics.visitCount ?? 0,
};

function filterAndSortDoctors(doctors: Doctor[], query: Query) {
  const filteredDoctors = doctors.filter((doctor) =>
    Object.entries(DOCTOR_FILTERS).every(
      ([name, matchesFilter]) => !query[name] || matchesFilter(doctor, query[name].split(',')),
    ),
  );
  const getSortValue = SORT_VALUES[query.ordering ?? ''];
  return getSortValue
    ? filteredDoctors.toSorted((first, second) => getSortValue(second) - getSortValue(first))
    : filteredDoctors;
}

const COLLECTIONS: Record<string, { title: string; matches: (doctor: Doctor) => boolean }> = {
  best: { title: 'برترین متخصصان', matches: ({ id }) => id > 9 && id <= 54 },
  2025: { title: 'برگزیدگان سال', matches: ({ id }) => id % 14 === 5 },
};

const createDoctorPage = (request: GatewayRequest, title: string, doctors: Doctor[]) => ({
  title,
  ...paginate(request, filterAndSortDoctors(doctors, request.query).map(toDoctorListItem)),
});

/** Lists and searches the doctors of the clinic. */
export const telehealth = defineDomain<Doctor[]>({
  name: 'telehealth',
  isSharedByAllAccounts: true,
  createState: createDoctors,
  routes: {
    'GET telehealth/v2/categories/': ({ query }, doctors): DoctorCategory[] =>
      CATEGORIES.filter(({ departmentId }) => String(departmentId) === query.department_id).map(
        ({ id, name }) => {
          const categoryDoctors = doctors.filter(({ categoryIds }) => categoryIds.includes(id));
          const tags = new Set(categoryDoctors.flatMap(({ tagNames = [] }) => tagNames));
          return {
            id,
            name,
            tagNames: [...tags].slice(0, 7),
            thumbnail: categoryDoctors.slice(0, 8).map(({ profilePicture }) => profilePicture),
            hasOnlineDoctor: categoryDoctors.some(({ isOnline }) => isOnline),
          };
        },
      ),

    'GET telehealth/v3/doctors/'(request, doctors) {
      const category = CATEGORIES.find(({ id }) => String(id) === request.query.category_id);
      if (!category) return errorResponse(404, 'این دسته‌بندی پیدا نشد.');
      const categoryDoctors = doctors.filter(({ categoryIds }) => categoryIds.includes(category.id));
      return createDoctorPage(request, category.name, categoryDoctors);
    },

    'GET telehealth/v3/doctors/collection/:slug/'(request, doctors) {
      const collection = COLLECTIONS[request.params.slug ?? ''];
      if (!collection) return errorResponse(404, 'این مجموعه پیدا نشد.');
      return createDoctorPage(request, collection.title, doctors.filter(collection.matches));
    },

    'GET telehealth/v3/doctors/metadata/': () => FILTERS_AND_SORTS,

    'GET telehealth/v3/cities/': (request) =>
      paginate(
        request,
        CITIES.map((label, index) => ({ value: index + 1, label })).filter(({ label }) =>
          label.includes(request.query.q ?? ''),
        ),
      ),

    'GET telehealth/v1/search/'(request, doctors) {
      const words = (request.query.q ?? '').split(/\s+/).filter(Boolean);
      const matchingDoctors = doctors.filter(({ title, tagNames = [] }) => {
        const text = [title, ...tagNames].join(' ');
        return words.every((word) => text.includes(word));
      });
      const results = matchingDoctors.map(
        (doctor, index): DoctorSearchItem => ({
          ...toDoctorListItem(doctor),
          position: index + 1,
          defaultCategoryId: doctor.categoryIds[0] as number,
        }),
      );
      return { queryId: randomUUID(), ...paginate(request, results) };
    },

    'POST telehealth/v1/search/click/': () => ({}),
  },
  testControls: {
    /**
     * Changes fields of a doctor: `{id: 5, change: {visitTypes: [{id: 31, price: 0}]}}`. Visit types are merged by id:
     * visit types that the request doesn't list stay unchanged.
     */
    'POST doctor'({ body: { id, change } }, doctors) {
      const doctor = findDoctor(doctors, id);
      if (!doctor) return errorResponse(404, 'این پزشک پیدا نشد.');
      const changedVisitTypes: DoctorVisitTypeOption[] = change.visitTypes ?? [];
      const visitTypes = doctor.visitTypes.map((visitType) => ({
        ...visitType,
        ...changedVisitTypes.find(({ id: changedId }) => changedId === visitType.id),
      }));
      return Object.assign(doctor, change, { visitTypes });
    },
  },
});

const findDoctor = (doctors: Doctor[], id: unknown) =>
  doctors.find((doctor) => String(doctor.id) === String(id));

export const getDoctors = (simulation: Simulation) => simulation.getState(telehealth);
export const getDoctor = (simulation: Simulation, id: unknown) => findDoctor(getDoctors(simulation), id);
