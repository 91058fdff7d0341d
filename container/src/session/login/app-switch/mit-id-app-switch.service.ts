import { inject, Injectable } from '@angular/core';
import { ApiAcquisitionService, DEVICE_INFO_API, inTime, TelemetryService } from '@tx-q7700/corvelle-sdk';
import { SHARED_PLUGINS, stringifyError } from '../../../core';
import { ENVIRONMENT } from '../../../core/contract';

export interface AppSwitchHeaders {
  readonly AppSwitchType: string;
  readonly AppSwitchUrl: string;
  readonly RedirectUrl: string;
}

/** The names by which the phone finds the MitID app. */
const APPS: Readonly<Record<string, string>> = { ios: 'mitid-app://', android: 'dk.mitid.app.android' };

/** Creates the headers that tell the issuer whether the MitID app is installed, and how to return from it. */
@Injectable({ providedIn: 'root' })
export class MitIdAppSwitchService {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly appSwitch = inject(SHARED_PLUGINS).AppSwitch;
  private readonly appLinkHost = inject(ENVIRONMENT).appLaunchUrlScheme;
  private readonly telemetry = inject(TelemetryService);

  /** `flow` is the first part of the return addresses. Returns an empty object if the MitID app can't be used. */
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
