/*
 * Registers a service with the SDK as the implementation of PURPOSE_AND_EXTENT_HOST_API, in the
 * constructor of the module, so the API can be reached once the module has been created. Callers
 * get the customer's id from it and tell it how the questions ended, upon which it leaves the
 * enrollment.
 */
import { inject, Injectable, NgModule } from '@angular/core';
import { ApiRegistrationService } from '@tx-q7700/corvelle-sdk';
import { PURPOSE_AND_EXTENT_HOST_API, type PurposeAndExtentHostApi } from '@tx-q7700/corvelle-sdk/host-apis';
import { firstValueFrom } from 'rxjs';
import { NavigationService, UserProfilesService } from '../../core';
import { NavigationType } from '../../core/contract';
import { NationalityAndTaxNavigationService } from '../declarations/nationality-and-tax-navigation.service';

@Injectable({ providedIn: 'root' })
export class PurposeAndExtentHostService implements PurposeAndExtentHostApi {
  private readonly enrollment = inject(NationalityAndTaxNavigationService);
  private readonly navigation = inject(NavigationService);
  private readonly profiles = inject(UserProfilesService);

  async getCustomerId(): Promise<string> {
    return (await firstValueFrom(this.profiles.getUserProfile())).userPersonalId;
  }

  async finish(result: 'completed' | 'postponed'): Promise<void> {
    // Only 'completed' is reported. The await holds leave() back until the report has succeeded or
    // failed, and a postponed result goes straight there.
    if (result === 'completed')
      // The bank already has the answers. If this report fails, it only asks the customer again.
      await firstValueFrom(this.navigation.updateNavigation(NavigationType.PUREXESCAL, 'COMPLETED')).catch(
        () => undefined,
      );
    this.enrollment.leave();
  }
}

@NgModule()
export class PurposeAndExtentHostApiModule {
  constructor() {
    inject(ApiRegistrationService).registerApi(PURPOSE_AND_EXTENT_HOST_API, inject(PurposeAndExtentHostService));
  }
}
