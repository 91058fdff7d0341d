import { ApiIdentifier } from './api-identifier';

/** Messages that the bank sends to the customer's phone. */
export interface NotificationApi {
  /** Registers the phone anew where the customer has allowed messages; asks nothing. */
  syncToken(): void;
  /** Asks for the permission when the customer's settings want messages. */
  requestPermissionAndSaveTokenIfNeeded(): void;
}

export const NOTIFICATION_API = new ApiIdentifier<NotificationApi>('notification');
