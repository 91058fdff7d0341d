import { ApiIdentifier } from './api-identifier';

/** Push messages from the bank to the customer's phone. */
export interface NotificationApi {
  /** Registers the phone again if the customer has allowed push messages. Doesn't ask him. */
  syncToken(): void;
  /** Asks for the permission if push messages are on in the customer's settings. */
  requestPermissionAndSaveTokenIfNeeded(): void;
}

export const NOTIFICATION_API = new ApiIdentifier<NotificationApi>('notification');
