import { HttpClient, provideHttpClient } from '@angular/common/http';
import { provideHttpClientTesting } from '@angular/common/http/testing';
import { type EnvironmentProviders, inject, type Provider } from '@angular/core';
import { ORDER_LOOKS } from '@tx-q7700/corvelle-sdk';
import { ReplayIdService } from '../../boot/replay-id.service';
import { GatewayClient, NativeHttpClient, PiGatewayClient, SignGatewayClient, UnauthGatewayClient } from './contract';

/**
 * Provides all gateway clients without interceptors, so `HttpTestingController` gets the caller's paths and headers.
 * After a lost answer, orders check at once whether they are done.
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
