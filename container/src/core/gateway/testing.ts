import { HttpClient, provideHttpClient } from '@angular/common/http';
import { provideHttpClientTesting } from '@angular/common/http/testing';
import { type EnvironmentProviders, inject, type Provider } from '@angular/core';
import { ORDER_LOOKS } from '@tx-q7700/corvelle-sdk';
import { ReplayIdService } from '../../boot/replay-id.service';
import { GatewayClient, NativeHttpClient, PiGatewayClient, SignGatewayClient, UnauthGatewayClient } from './contract';

/**
 * Every gateway client without its chain: `HttpTestingController` sees the paths and headers that the caller gave. Looks
 * after a lost answer wait for nothing.
 */
export function provideGatewayTesting(): (Provider | EnvironmentProviders)[] {
  const clients = { TX: [GatewayClient, SignGatewayClient], TX_UNAUTH: [UnauthGatewayClient], PI: [PiGatewayClient] };
  return [
    provideHttpClient(),
    provideHttpClientTesting(),
    { provide: ORDER_LOOKS, useValue: [0, 0, 0] },
    { provide: NativeHttpClient, useExisting: HttpClient },
    { provide: ReplayIdService, useFactory: () => new ReplayIdService() },
    Object.entries(clients).map(([targetId, tokens]) =>
      tokens.map((provide) => ({ provide, useFactory: () => new GatewayClient(inject(HttpClient), targetId) })),
    ),
  ];
}
