/** The parts of a doctor's page. As text they are their ids. */
export const DoctorDetailSection = {
  TAGS: 0,
  ABOUT_DOCTOR: 1,
  GUARANTEES: 2,
  VISIT_TYPES: 3,
  REVIEWS: 4,
  SIMILAR_DOCTORS: 5,
} as const;
type DoctorDetailSection = (typeof DoctorDetailSection)[keyof typeof DoctorDetailSection];

export const sectionId = (section: DoctorDetailSection) => String(section);
