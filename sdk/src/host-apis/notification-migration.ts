import { ApiIdentifier } from './api-identifier';

export interface NotificationMigrationApi {
  /** Opens the settings of notifications, by way of an explanation for those who still have the old ones. Never fails. */
  navigateToSettings(): Promise<void>;
}

export const NOTIFICATION_MIGRATION_API = new ApiIdentifier<NotificationMigrationApi>('notification-migration');
