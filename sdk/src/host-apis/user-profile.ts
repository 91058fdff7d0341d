import { ApiIdentifier } from './api-identifier';

export interface UserProfileApi {
  /** The customer's name. Empty if it isn't known yet. */
  getUserName(): Promise<{ userName: string }>;
  dismissCampaign(): Promise<void>;
}

export const USER_PROFILE_API = new ApiIdentifier<UserProfileApi>('user-profile');
