/*
 * Loads the customer whose details are shown and used for the booking. The single request is
 * repeated after temporary failures, and its last failure is reported.
 */
import { inject, Injectable } from '@angular/core';
import {
  HttpHeaderService,
  id,
  maybe,
  orEmpty,
  ParameterizedBffClient,
  record,
  TelemetryService,
  understand,
} from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import { MeetingTelemetryEvent } from '../meeting-telemetry-event';
import { CUSTOMER_PATH, type MeetingCustomer } from './contract';
import { repeatAndReport } from './repeat-and-report';

@Injectable({ providedIn: 'root' })
export class MeetingCustomerService {
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly headers = inject(HttpHeaderService);
  private readonly telemetry = inject(TelemetryService);

  getCustomer(): Observable<MeetingCustomer> {
    return this.gateway
      .get(`${CUSTOMER_PATH}/customer`, { headers: this.headers.getVersionHeader('1') })
      .pipe(
        understand(record<MeetingCustomer>({ address: orEmpty(record({})), phoneNumber: maybe(id) })),
        repeatAndReport(this.telemetry, MeetingTelemetryEvent.GET_CUSTOMER_CRITICAL_ERROR),
      );
  }
}
