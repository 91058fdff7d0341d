import { inject, Injectable } from '@angular/core';
import { ApiAcquisitionService, NAVIGATE_API } from '@tx-q7700/corvelle-sdk';

/** Opens the details of a profile from anywhere in the app. */
@Injectable({ providedIn: 'root' })
export class ProfileNavigationService {
  private readonly apis = inject(ApiAcquisitionService);

  async investmentProfileDetails(investmentProfileId: string): Promise<void> {
    const navigation = await this.apis.getApi(NAVIGATE_API);
    navigation.navigateToId('investment.profiles.details', { url: investmentProfileId });
  }
}
