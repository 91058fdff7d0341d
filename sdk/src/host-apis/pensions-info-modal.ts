import { ApiIdentifier } from './api-identifier';

export interface PensionsInfoModalApi {
  /** Lets the customer fetch what he has in other pension companies; true only when it was updated. */
  openPensionsInfoModal(reason?: boolean): Promise<boolean>;
}

export const PENSIONS_INFO_MODAL_API = new ApiIdentifier<PensionsInfoModalApi>('pensions-info-modal');
