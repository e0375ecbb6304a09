import type { Id } from '../client/path';
import type { StatusType } from './enums';

/** A pairing of the older kind. Empty without one. */
export type LegacyPartner = { status?: StatusType; name?: string };

export type PartnerConnection = {
  id: Id;
  /** The name that she gave her partner. */
  givenName?: string;
  avatar?: string;
};
export type PartnerConnections = { connections: PartnerConnection[] };

/** Whoever has the code or the link can follow her cycle: neither may be logged or reported. */
export type NewInvitation = { code?: string; link?: string; expiresAt?: string };
export type PartnerInvitation = NewInvitation & { isValid: boolean };
export type PartnerInvitations = { invitations: PartnerInvitation[] };
