import type { Id } from '../client/path';
import type { StatusType } from './enums';

/** A partner who was connected through the old pairing system. Empty if there is none. */
export type LegacyPartner = { status?: StatusType; name?: string };

export type PartnerConnection = {
  id: Id;
  /** The name that the user gave to the partner. */
  givenName?: string;
  avatar?: string;
};
export type PartnerConnections = { connections: PartnerConnection[] };

/** Never log or report the code or the link: anyone who has one of them can see the user's cycle. */
export type Invitation = { code?: string; link?: string; expiresAt?: string };
export type PartnerInvitation = Invitation & { isValid: boolean };
export type PartnerInvitations = { invitations: PartnerInvitation[] };
