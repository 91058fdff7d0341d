import { inject, Injectable } from '@angular/core';
import { ApiAcquisitionService, DEVICE_INFO_API, inTime, TelemetryService } from '@tx-q7700/corvelle-sdk';
import { SHARED_PLUGINS, stringifyError } from '../../../core';
import { ENVIRONMENT } from '../../../core/contract';

export interface AppSwitchHeaders {
  readonly AppSwitchType: string;
  readonly AppSwitchUrl: string;
  readonly RedirectUrl: string;
}

/** How the system names the app of the national e-ID. */
const APPS: Readonly<Record<string, string>> = { ios: 'mitid-app://', android: 'dk.mitid.app.android' };

/** Tells the issuer whether the phone has the app of the national e-ID, and the way back from there. */
@Injectable({ providedIn: 'root' })
export class MitIdAppSwitchService {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly appSwitch = inject(SHARED_PLUGINS).AppSwitch;
  private readonly appLinkHost = inject(ENVIRONMENT).appLaunchUrlScheme;
  private readonly telemetry = inject(TelemetryService);

  /** `flow` is the first part of the addresses that lead back; without members no switch is offered. */
  async getMitIdAppSwitchHeaders(flow: string): Promise<AppSwitchHeaders | Record<string, never>> {
    const deviceInfo = await (await this.apis.getApi(DEVICE_INFO_API)).getDeviceInfo();
    this.telemetry.trackMessage(`cxn_mit_id_app_switch_headers_device_info${JSON.stringify(deviceInfo)}`);
    const { platform } = deviceInfo;
    if (!Object.hasOwn(APPS, platform)) return {};
    try {
      const { appIsAvailable } = await inTime(this.appSwitch.isAppAvailable({ target: APPS[platform] }));
      const headers = {
        AppSwitchType: appIsAvailable ? platform : '',
        AppSwitchUrl: `https://${this.appLinkHost}/${flow}/switch`,
        RedirectUrl: `https://${this.appLinkHost}/${flow}`,
      };
      this.telemetry.trackMessage(`cxn_mit_id_app_switch_headers_returned${JSON.stringify(headers)}`);
      return headers;
    } catch (error) {
      this.telemetry.trackError(new Error(stringifyError(error)));
      return {};
    }
  }
}
