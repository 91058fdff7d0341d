import { ApiIdentifier } from './api-identifier';

/** How customers reach the bank. */
export interface ContactInfoApi {
  getHotlineName(): string;
  getMobilbankFaqUrl(): string;
  getHotlinePhone(): string;
  getHotlineEmail(): string;
  /** Empty if the bank has no support line. */
  getSupportName(): string;
  getSupportPhone(): string;
}

export const CONTACT_INFO_API = new ApiIdentifier<ContactInfoApi>('contact-info');
