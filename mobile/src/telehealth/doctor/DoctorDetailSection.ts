/** The sections of a doctor's page. The tabs use these numbers as ids, converted to text by `getSectionId`. */
export const DoctorDetailSection = {
  TAGS: 0,
  ABOUT_DOCTOR: 1,
  GUARANTEES: 2,
  VISIT_TYPES: 3,
  REVIEWS: 4,
  SIMILAR_DOCTORS: 5,
} as const;
type DoctorDetailSection = (typeof DoctorDetailSection)[keyof typeof DoctorDetailSection];

export const getSectionId = (section: DoctorDetailSection) => String(section);
