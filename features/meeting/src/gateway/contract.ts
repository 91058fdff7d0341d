import type { PermissionGroupId } from '@tx-q7700/corvelle-sdk/host-apis';

export const MEETING_PATH = 'boo/meeting';
export const CUSTOMER_PATH = 'ban/bancassurance';
export const CONSENT_PATH = 'cvx/general/permissions';
/** The consent that allows the insurance partner to contact the customer. */
export const MEETING_CONSENT = 'bancassurance-lead-private' satisfies PermissionGroupId;

export enum MeetingForm {
  WEB = 'WEB',
  PHONE = 'PHONE',
  PHYSICAL = 'PHYSICAL',
}

export enum MeetingType {
  INSURANCE_MEETING = 'INSURANCE_MEETING',
}

export interface TimeSlot {
  readonly start: Date;
  readonly end: Date;
}

/** ISO dates. A date without a time zone is in Copenhagen time. */
export interface TimeSlotRecord {
  start: string;
  end: string;
}

export interface BookMeetingRequest extends TimeSlotRecord {
  meetingForm: MeetingForm;
  meetingType: MeetingType;
  email?: string;
  phoneNumber?: string;
}

export interface MeetingCustomer {
  readonly firstName: string;
  readonly lastName: string;
  readonly address: {
    readonly street: string;
    readonly houseNo: string;
    readonly floor: string;
    readonly door: string;
    readonly postalCode: string;
    readonly city: string;
  };
  readonly dateOfBirth: string;
  readonly email: string;
  readonly phoneNumber?: string;
}

/** The gateway sends more fields, which are sent back unchanged. */
export interface ConsentRecord {
  /** A type is one of "HEADER", "TITLE", "BODY_TEXT", "NOTE" and "FOOT_NOTE". */
  readonly texts: readonly { readonly type: string; readonly text: string }[];
  readonly answer?: { readonly answer?: boolean };
}

export interface TextTree {
  readonly [name: string]: string | TextTree;
}
