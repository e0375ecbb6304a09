export const Language = { Fa: 'fa' } as const;
export type Language = (typeof Language)[keyof typeof Language];

export const Namespace = {
  FetchApi: 'FETCH_API',
  Mobile: 'MOBILE',
  Validators: 'VALIDATORS',
  Date: 'DATE',
  UI: 'UI',
  Specialist: 'SPECIALIST',
  Crashlytics: 'CRASHLYTICS',
  Community: 'COMMUNITY',
  SharedComponents: 'SHARED_COMPONENTS',
  SharedWebComponents: 'SHARED_WEB_COMPONENTS',
  Calendar: 'CALENDAR',
  Console: 'CONSOLE',
  Audio: 'AUDIO',
  FilePicker: 'FILE_PICKER',
  GeoLocation: 'GEO_LOCATION',
  Saleor: 'SALEOR',
  Seller: 'SELLER',
  Partner: 'PARTNER',
  Payment: 'PAYMENT',
  Gapify: 'GAPIFY',
  Clinic: 'CLINIC',
  Shop: 'SHOP',
} as const;
export type Namespace = (typeof Namespace)[keyof typeof Namespace];
