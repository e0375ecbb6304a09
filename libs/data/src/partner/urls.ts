/*
 * Holds the API paths for partners: sign-in to the companion app, the old pairing system under
 * `v2/partner/`, and connections and invitations under `v3/`. Paths with an id or a code are
 * functions, the others plain strings that also serve as query keys.
 */
import { encodeUrl, type Id } from '../client/path';

export const PARTNER_URLS = {
  PARTNER_REFRESH: 'v1/accounts/partner-auth/login/refresh/',
  PARTNER_LOGIN: 'v1/accounts/partner-auth/login/token/',
  PARTNER_AUTHENTICATE: 'v1/accounts/partner-auth/authentication/',
  PARTNER_LOGOUT: 'v1/accounts/partner-auth/logout/',
  PARTNER: 'v2/partner/',
  PARTNER_ONBOARDING: 'v2/partner/partner-onboarding/',
  PARTNER_RESEND_CODE: 'v2/partner/resend-code/',
  PARTNER_CONNECTIONS: 'v3/connections/',
  // For the id 7, this gives "v3/connections/7/". `useDeletePartnerMutation` uses `PARTNER`
  // instead if it has no id.
  PARTNER_CONNECTION: (connectionId: Id) => encodeUrl`v3/connections/${connectionId}/`,
  PARTNER_INVITATIONS: 'v3/invitations/',
  PARTNER_INVITATION_CREATE: 'v3/invitations/create/',
  PARTNER_APP_CONNECTIONS: 'v3/partner-app/connections/',
  PARTNER_APP_CONNECTION: (connectionId: Id) => encodeUrl`v3/partner-app/connections/${connectionId}/`,
  PARTNER_APP_CONNECTION_GIVEN_NAME: (connectionId: Id) =>
    encodeUrl`v3/partner-app/connections/${connectionId}/given-name/`,
  PARTNER_APP_CYCLE_DATA: 'v3/partner-app/cycle-data/',
  PARTNER_APP_INVITATION_ACCEPT: 'v3/partner-app/invitations/accept/',
  PARTNER_APP_INVITATION_VALIDATE: (invitationCode: Id) =>
    encodeUrl`v3/partner-app/invitations/validate/${invitationCode}/`,
};
