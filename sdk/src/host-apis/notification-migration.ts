import { ApiIdentifier } from './api-identifier';

export interface NotificationMigrationApi {
  /**
   * Opens the settings for notifications. Customers who still have the old settings first see an explanation. Never
   * rejects.
   */
  navigateToSettings(): Promise<void>;
}

export const NOTIFICATION_MIGRATION_API = new ApiIdentifier<NotificationMigrationApi>('notification-migration');
