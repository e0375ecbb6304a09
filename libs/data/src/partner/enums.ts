/*
 * Defines the fixed strings for a partner's status, the message channels and the reasons why an
 * invitation code is refused.
 */
import type { ValueOf } from '../valueOf';

/**
 * Spelling and case vary between the values, and `Awaiting` stands for "Awaiting Confirmation", so
 * compare with the constants.
 */
export const StatusType = {
  Confirmed: 'Confirmed',
  Awaiting: 'Awaiting Confirmation',
  Onboarding: 'onboarding',
  Cancel: 'cancel',
} as const;
export type StatusType = ValueOf<typeof StatusType>;

export const ChannelType = {
  SMS: 'SMS',
  Telegram: 'Telegram',
} as const;
export type ChannelType = ValueOf<typeof ChannelType>;

export const PartnerAppInvitationValidationReason = {
  AlreadyUsed: 'already_used',
  Expired: 'expired',
  InvalidCode: 'invalid_code',
  NotFound: 'not_found',
} as const;
export type PartnerAppInvitationValidationReason = ValueOf<typeof PartnerAppInvitationValidationReason>;
