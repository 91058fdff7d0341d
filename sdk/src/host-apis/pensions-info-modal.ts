import { ApiIdentifier } from './api-identifier';

export interface PensionsInfoModalApi {
  /** Lets the customer fetch his pensions from other companies. Resolves to true only if they were updated. */
  openPensionsInfoModal(reason?: boolean): Promise<boolean>;
}

export const PENSIONS_INFO_MODAL_API = new ApiIdentifier<PensionsInfoModalApi>('pensions-info-modal');
