import type { DoctorVisitType, FilterTypes } from './enums';

export type DoctorCategory = {
  id: number;
  name: string;
  tagNames?: string[];
  /** Photos of the category's doctors. */
  thumbnail?: string[];
  /** At least one doctor is available now. */
  hasOnlineDoctor: boolean;
};

export type DoctorStatistics = {
  /** A number, or a number as text. If it is empty, 0 or missing, the doctor has no ratings yet. */
  averageRating?: number | string;
  commentCount?: number;
  visitCount?: number;
};

export type AvailableVisitType = { type: DoctorVisitType; title: string; icon: string };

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
  /** Position in the search results, as counted by the server. Sent back when the user opens the result. */
  position: number;
  defaultCategoryId: number;
};

/** A way to consult a doctor, for example by chat or phone. */
export type DoctorVisitTypeOption = {
  id: number;
  type: DoctorVisitType;
  title: string;
  /** In toman. 0 means free. */
  price: number;
  /** In minutes. */
  duration?: number;
  shouldShowDuration: boolean;
  /** The promised waiting time, as text. */
  waitingSla: string;
  tag?: string;
  isActive: boolean;
};

/** A promise of the clinic about a visit, shown with an icon. */
export type DoctorSlaItem = { icon: string; title: string; description: string };

/** A doctor with all details for the doctor's own page. */
export type TelehealthDoctorDetail = Omit<DoctorListItem, 'availableVisitTypes'> & {
  title: string;
  /** Title of the section about the doctor. */
  infoTitle: string;
  /** The doctor's registration number. */
  medicalSystemCode: string;
  /** Name of the professional council that has registered the doctor. */
  council: string;
  /** The doctor's biography. */
  history: string;
  visitTypes: DoctorVisitTypeOption[];
  responseTimeRange?: string;
  specialistTitle: string;
  /** The user will get a notification when the doctor comes online. */
  hasActiveOnlineNotification: boolean;
};

export type FilterChoice = { value: string | number; label: string; metaData?: { iconUrl?: string } };

export type FilterDescriptor = {
  type: FilterTypes;
  label: string;
  /** Show this filter in the bar above the list. */
  showInBar?: boolean;
  showInModal?: boolean;
  choices?: FilterChoice[];
  /** URL of the options. Only set for filters whose options are searchable. */
  fetchUrl?: string;
  metaData?: { searchPlaceholder?: string };
};

/** A null value means the server's default sort order. */
export type SortOption = { value?: string | null; label: string };

/** Filters and sort options for a list of doctors. Show the filters in the order of the keys. */
export type FilterSortMetadata = { filters?: Record<string, FilterDescriptor>; sorts?: SortOption[] };
