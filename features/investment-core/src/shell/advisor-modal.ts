import type { ApiAcquisitionService } from '@tx-q7700/corvelle-sdk';
import { ADVISOR_MODAL_API } from '@tx-q7700/corvelle-sdk/host-apis';

/** Shows how the customer can contact his adviser. */
export async function showAdvisorModal(apis: ApiAcquisitionService): Promise<void> {
  (await apis.getApi(ADVISOR_MODAL_API)).showAdvisorModal(true);
}
