export type AnalyticsUser = {
  email?: string;
  mobile?: string;
  firstName?: string;
  lastName?: string;
  /** Despite its name, this is only the year of birth, in the Jalali calendar. */
  birthday?: string;
  /** The push notification token of the phone app. */
  mobile_token?: string;
  /** The push notification token of the web app. */
  device_token?: string;
};

/** For services whose field for the phone number is `phone` instead of `mobile`. */
export type AnalyticsUserWithPhoneField = Omit<AnalyticsUser, 'mobile'> & { phone?: string };
