import type { DoctorVisitType, FilterTypes } from './enums';

export type DoctorCategory = {
  id: number;
  name: string;
  tagNames?: string[];
  /** Pictures of its doctors. */
  thumbnail?: string[];
  /** Someone can be asked right now. */
  hasOnlineDoctor: boolean;
};

export type DoctorStatistics = {
  /** A number or a number as text. Empty, 0 or missing: nobody has rated the doctor yet. */
  averageRating?: number | string;
  commentCount?: number;
  visitCount?: number;
};

export type AvailableVisitType = { type: DoctorVisitType; title: string; icon: string };

/** A doctor as lists show her. */
export type DoctorListItem = {
  id: number;
  firstName: string;
  lastName: string;
  isOnline: boolean;
  degree: string;
  statistics: DoctorStatistics;
  availableVisitTypes: AvailableVisitType[];
  tagNames?: string[];
  profilePicture: string;
  onlinePrescription: boolean;
};

export type DoctorSearchItem = DoctorListItem & {
  /** The place among all results, as the server counts it. */
  position: number;
  defaultCategoryId: number;
};

/** One way to consult a doctor. */
export type DoctorVisitTypeOption = {
  id: number;
  type: DoctorVisitType;
  title: string;
  /** In toman; 0 is free. */
  price: number;
  /** In minutes. */
  duration?: number;
  shouldShowDuration: boolean;
  /** The promised waiting time, in words. */
  waitingSla: string;
  tag?: string;
  isActive: boolean;
};

/** Something that the clinic promises about a visit. */
export type DoctorSlaItem = { icon: string; title: string; description: string };

/** A doctor as her own page shows her. */
export type TelehealthDoctorDetail = Omit<DoctorListItem, 'availableVisitTypes'> & {
  title: string;
  infoTitle: string;
  medicalSystemCode: string;
  council: string;
  history: string;
  visitTypes: DoctorVisitTypeOption[];
  responseTimeRange?: string;
  specialistTitle: string;
  /** The user wants to know when the doctor comes online. */
  hasActiveOnlineNotification: boolean;
};

export type FilterChoice = { value: string | number; label: string; metaData?: { iconUrl?: string } };

export type FilterDescriptor = {
  type: FilterTypes;
  label: string;
  showInBar?: boolean;
  showInModal?: boolean;
  choices?: FilterChoice[];
  /** Where the options of a searchable filter are listed. */
  fetchUrl?: string;
  metaData?: { searchPlaceholder?: string };
};

/** Without a value it is the server's own order. */
export type SortOption = { value?: string | null; label: string };

/** What a list of doctors can be narrowed and ordered by. The filters stand in the order to show them in. */
export type FilterSortMetadata = { filters?: Record<string, FilterDescriptor>; sorts?: SortOption[] };
