import { HttpXhrBackend } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { XhrFactory } from '@angular/common';
import { HttpClientBackendService } from 'angular-in-memory-web-api';
import { InMemoryMockService } from './in-memory-mock.service';

/** Hands each request to the mock data, and to the network what they do not know. */
@Injectable()
export class InMemoryBackend extends HttpClientBackendService {
  // The library makes its own one outside an injection context, which the framework refuses.
  private readonly network = inject(HttpXhrBackend);

  constructor() {
    super(new InMemoryMockService(), { passThruUnknownUrl: true, delay: 0, apiBase: '' }, inject(XhrFactory));
  }

  protected override createPassThruBackend(): HttpXhrBackend {
    return this.network;
  }
}
