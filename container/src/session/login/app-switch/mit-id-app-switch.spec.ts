/*
 * Checks the headers for a phone with the app, one without it, a browser and a phone whose plugin
 * fails. Each row runs the real service against stubs for device information, plugin and
 * telemetry, and compares the whole result.
 */
import { TestBed } from '@angular/core/testing';
import { stagingEnvironment } from '@tx-q7700/config';
import { bank } from '@tx-q7700/config/bank';
import { API_ACQUISITION_STRATEGY, TELEMETRY_STRATEGY } from '@tx-q7700/corvelle-sdk';
import { expect, test } from 'vitest';
import { SHARED_PLUGINS } from '../../../core';
import { ENVIRONMENT } from '../../../core/contract';
import { MitIdAppSwitchService } from './mit-id-app-switch.service';

const environment = stagingEnvironment(bank);
const addresses = {
  AppSwitchUrl: `https://${environment.appLaunchUrlScheme}/sign/switch`,
  RedirectUrl: `https://${environment.appLaunchUrlScheme}/sign`,
};

test.each([
  ['ios', { AppSwitchType: 'ios', ...addresses }],
  ['android', { AppSwitchType: '', ...addresses }],
  ['web', {}],
  ['broken', {}],
])('on %s the issuer gets the addresses for the e-ID app', async (platform, headers) => {
  const track = () => undefined;
  TestBed.configureTestingModule({
    providers: [
      { provide: ENVIRONMENT, useValue: environment },
      { provide: TELEMETRY_STRATEGY, useValue: { trackMessage: track, trackError: track } },
      {
        provide: API_ACQUISITION_STRATEGY,
        useValue: {
          // The row "broken" poses as ios, because a platform without an app name gets {} before
          // the plugin is asked, and the service's catch would not run.
          getApi: async () => ({ getDeviceInfo: async () => ({ platform: platform === 'broken' ? 'ios' : platform }) }),
        },
      },
      {
        provide: SHARED_PLUGINS,
        useValue: {
          AppSwitch: {
            async isAppAvailable({ target }: { target: string }) {
              if (platform === 'broken') throw new Error('no such plugin');
              // Only the name for ios counts as installed, so the android row gets an empty
              // AppSwitchType but keeps both addresses.
              return { appIsAvailable: target === 'mitid-app://' };
            },
          },
        },
      },
    ],
  });
  expect(await TestBed.inject(MitIdAppSwitchService).getMitIdAppSwitchHeaders('sign')).toEqual(headers);
});
