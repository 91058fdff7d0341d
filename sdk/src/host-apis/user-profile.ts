import { ApiIdentifier } from './api-identifier';

export interface UserProfileApi {
  /** The customer's name; empty while it is not known yet. */
  getUserName(): Promise<{ userName: string }>;
  dismissCampaign(): Promise<void>;
}

export const USER_PROFILE_API = new ApiIdentifier<UserProfileApi>('user-profile');
