/*
 * Answers requests from feature applications with what the container has: a phone plugin, the
 * bank's settings, the platform and the store. Creating the module registers one instance of each
 * service with the SDK under its token, and from then on callers reach the services through these
 * tokens. Work that belongs to other parts of the container, such as routing or loading the
 * profile, is handed over as a store action. Such a method is finished when the action is
 * dispatched, not when its effect is visible.
 */
import { inject, Injectable, NgModule } from '@angular/core';
import { Platform } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { ApiRegistrationService } from '@tx-q7700/corvelle-sdk';
import {
  APP_SWITCH_API,
  APP_UPDATE_URL_API,
  type AppSwitchApi,
  type AppSwitchRequest,
  type AppUpdateUrlApi,
  CONTACT_INFO_API,
  type ContactInfoApi,
  NAVIGATION_API,
  type NavigationApi,
  USER_PROFILE_API,
  type UserProfileApi,
} from '@tx-q7700/corvelle-sdk/host-apis';
import { firstValueFrom } from 'rxjs';
import { LoginPageActions } from '../../../session/contract';
import { getUserProfile, GetUserProfile } from '../../settings/contract';
import { UserProfilesService } from '../../settings/user-profiles.service';
import { ENVIRONMENT, Go } from '../../app-state/contract';
import { SHARED_PLUGINS } from '../plugins';

/**
 * Shared by routing and reloading, so that both lead to the same page.
 */
const START_PAGE = '/tmq/for-you';

@Injectable()
export class AppSwitchService implements AppSwitchApi {
  private readonly appSwitch = inject(SHARED_PLUGINS).AppSwitch;

  /**
   * Builds a new object with `target` alone, so that other properties a caller has put in the
   * request don't reach the plugin.
   */
  isAppAvailable({ target }: AppSwitchRequest): Promise<{ appIsAvailable: boolean }> {
    return this.appSwitch.isAppAvailable({ target });
  }

  startAppSwitch({ target }: AppSwitchRequest): Promise<unknown> {
    return this.appSwitch.startAppSwitch({ target });
  }
}

@Injectable()
export class ContactInfoService implements ContactInfoApi {
  private readonly bank = inject(ENVIRONMENT).bank;

  getHotlineName(): string {
    return this.bank.hotlineName;
  }

  getMobilbankFaqUrl(): string {
    return this.bank.mobilbankFaqUrl;
  }

  getHotlinePhone(): string {
    return this.bank.hotlinePhone;
  }

  getHotlineEmail(): string {
    return this.bank.hotlineEmail;
  }

  /**
   * The name may be missing in the bank's settings; callers then get an empty text, not undefined.
   */
  getSupportName(): string {
    return this.bank.supportName ?? '';
  }

  getSupportPhone(): string {
    return this.bank.supportPhone;
  }
}

@Injectable()
export class AppUpdateUrlService implements AppUpdateUrlApi {
  private readonly addresses = inject(ENVIRONMENT).bank.resources.appUpdateUrl;
  private readonly platform = inject(Platform);

  /**
   * On a native platform, whatever isn't iOS gets the Android address.
   */
  getAppUpdateUrl(): string | null {
    if (!this.isNativePlatform()) return null;
    return this.platform.is('ios') ? this.addresses.ios : this.addresses.android;
  }

  /** "ios" and "android" would also be true in the browser of a phone. */
  isNativePlatform(): boolean {
    return this.platform.is('hybrid');
  }
}

@Injectable()
export class UserNameApiService implements UserProfileApi {
  private readonly store = inject(Store);

  /**
   * Requests the profile but doesn't wait for it: the result is what the store holds at that
   * moment. The first call can therefore return an empty name, and a later one the loaded name.
   */
  async getUserName(): Promise<{ userName: string }> {
    this.store.dispatch(GetUserProfile());
    const profile = await firstValueFrom(this.store.select(getUserProfile));
    return { userName: profile?.name ?? '' };
  }

  async dismissCampaign(): Promise<void> {}
}

@Injectable()
export class ForYouNavigationService implements NavigationApi {
  private readonly profiles = inject(UserProfilesService);
  private readonly store = inject(Store);

  /**
   * Unlike `getUserName`, this waits for the first profile that the service emits. The promise is
   * rejected if the service fails or completes without one.
   */
  async getUserPersonalId(): Promise<{ userPersonalId: string }> {
    const { userPersonalId } = await firstValueFrom(this.profiles.getUserProfile());
    return { userPersonalId };
  }

  async navigateToForYou(): Promise<void> {
    this.store.dispatch(Go.withUrl(START_PAGE));
  }

  async reloadPageForYou(): Promise<void> {
    this.store.dispatch(LoginPageActions.reloadPageFromPath({ pagePath: START_PAGE }));
  }
}

/** Host APIs with information about the phone, the customer and the bank. */
@NgModule({
  providers: [AppSwitchService, AppUpdateUrlService, ContactInfoService, ForYouNavigationService, UserNameApiService],
})
export class GeneralApisModule {
  /**
   * `inject` works here because a constructor runs in an injection context. The services are
   * created at once, so the environment and the plugins must be provided before this module is
   * created.
   */
  constructor() {
    const apis = inject(ApiRegistrationService);
    apis.registerApi(APP_SWITCH_API, inject(AppSwitchService));
    apis.registerApi(APP_UPDATE_URL_API, inject(AppUpdateUrlService));
    apis.registerApi(CONTACT_INFO_API, inject(ContactInfoService));
    apis.registerApi(NAVIGATION_API, inject(ForYouNavigationService));
    apis.registerApi(USER_PROFILE_API, inject(UserNameApiService));
  }
}
