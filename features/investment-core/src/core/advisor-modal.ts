import type { ApiAcquisitionService } from '@tx-q7700/corvelle-sdk';
import { ADVISOR_MODAL_API } from '@tx-q7700/corvelle-sdk/host-apis';

/** The ways to reach the customer's advisor, where the app around offers them. */
export function showAdvisorModal(apis: ApiAcquisitionService): void {
  apis.getApi(ADVISOR_MODAL_API).then(
    (advisor) => advisor.showAdvisorModal(true),
    () => undefined,
  );
}
