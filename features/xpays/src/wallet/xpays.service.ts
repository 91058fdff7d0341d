import { DOCUMENT, inject, Injectable } from '@angular/core';
import { Platform } from '@ionic/angular';
import type { PluginListenerHandle } from '@capacitor/core';
import {
  HttpHeaderService,
  ParameterizedBffClient,
  record,
  TelemetryService,
  text,
  understand,
  XPAYS_PLUGIN,
} from '@tx-q7700/corvelle-sdk';
import { STATIC_MODULE_PROPS } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { from, type Observable, of } from 'rxjs';
import type { GoogleWallet, PushTokenizeRequest, TokenReference, WalletCard, WalletToken } from './google-wallet';
import { MockXpaysPlugin } from './mock-xpays-plugin';

const CARDS = '/cvx/micro/paymentcards';

/** A phone or watch on which a card is in Google Pay. */
export interface ProvisionedDevice {
  readonly deviceName: string;
}

interface PrepareProvisioningRequest {
  readonly logId: string;
  readonly walletId: string;
  /** The phone's hardware id, which never changes. */
  readonly deviceId: string;
  readonly cardNetwork: string;
  readonly tokenServiceProvider: string;
}

interface PrepareProvisioningResponse {
  /** Only for the wallet. Never save it in the store. */
  readonly opaquePaymentCard: string;
}

/** The interface between the app and the phone. The container adds it to the window. */
type NativeBridge = Window & { Capacitor?: { isPluginAvailable?(name: string): boolean } };

/** The phone's Google wallet, and the bank's requests for it. */
@Injectable({ providedIn: 'root' })
export class XpaysService {
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly headers = inject(HttpHeaderService).getVersionHeader('1.0');
  private readonly telemetry = inject(TelemetryService);
  private readonly hasNativePlugin =
    inject(Platform).is('hybrid') &&
    !!(inject(DOCUMENT).defaultView as NativeBridge | null)?.Capacitor?.isPluginAvailable?.('Xpays');
  /** Undefined on a device without the wallet. Then only `isAvailable` can be called. */
  private readonly plugin = this.choosePlugin() as GoogleWallet;

  isAvailable(): Observable<boolean> {
    return of(this.hasNativePlugin);
  }

  getActiveWalletId(): Observable<{ walletId: string }> {
    return from(this.plugin.getActiveWalletId());
  }

  requestCreateWallet(): Observable<unknown> {
    return from(this.plugin.createWallet());
  }

  getStableHardwareId(): Observable<{ deviceId: string }> {
    return from(this.plugin.getDeviceId());
  }

  getEnvironment(): Observable<{ environment: string }> {
    return from(this.plugin.getEnvironment());
  }

  listTokens(): Observable<{ tokens: readonly WalletToken[] }> {
    return from(this.plugin.listTokens());
  }

  isTokenized(request: WalletCard): Observable<{ isTokenized: boolean }> {
    return from(this.plugin.isTokenized(request));
  }

  getTokenStatus(request: TokenReference): Observable<{ tokenState: number }> {
    return from(this.plugin.getTokenStatus(request));
  }

  requestDeleteToken(request: TokenReference): Observable<unknown> {
    return from(this.plugin.requestDeleteToken(request));
  }

  googlePayProvisioning(request: PushTokenizeRequest): Observable<unknown> {
    return from(this.plugin.pushTokenize(request));
  }

  googlePayPrepareProvisioning(body: PrepareProvisioningRequest): Observable<PrepareProvisioningResponse> {
    this.telemetry.trackEvent({ type: 'cad_xpays_prepare_provisioning' });
    return this.gateway
      .post(`${CARDS}/xpayprovisioning`, body, { headers: this.headers })
      .pipe(understand(record({ opaquePaymentCard: text })));
  }

  /** Removes a card from Google Pay on another device. `device` is sent back as the bank returned it. */
  removeProvisionedDevice(cardId: string, device: ProvisionedDevice): Observable<unknown> {
    const body = { ...device, cardId };
    return this.gateway.post(`${CARDS}/removeprovisioneddevice/googlepay`, body, { headers: this.headers });
  }

  addListener(eventName: 'onDataChanged', callback: () => void): Promise<PluginListenerHandle> {
    return this.plugin.addListener(eventName, callback);
  }

  removeListener(handle: PluginListenerHandle): Promise<void> {
    return handle.remove();
  }

  private choosePlugin(): unknown {
    if (inject(STATIC_MODULE_PROPS).mockEnabled) return new MockXpaysPlugin();
    return this.hasNativePlugin ? inject(XPAYS_PLUGIN) : undefined;
  }
}
