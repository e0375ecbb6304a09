/** What analytics knows of a user. The birthday is a Jalali year, the tokens are those of push messages. */
export type AnalyticsUser = {
  email?: string;
  mobile?: string;
  firstName?: string;
  lastName?: string;
  birthday?: string;
  mobile_token?: string;
  device_token?: string;
};

/** The same user for services that call the number a phone. */
export type AnalyticsUserWithPhone = Omit<AnalyticsUser, 'mobile'> & { phone?: string };
