import { inject, Injectable } from '@angular/core';
import { HttpHeaderService, ParameterizedBffClient, TelemetryService } from '@tx-q7700/corvelle-sdk';
import type { PermissionGroupId } from '@tx-q7700/corvelle-sdk/host-apis';
import { map, type Observable } from 'rxjs';
import { MeetingTelemetryEvent } from '../meeting-telemetry-event';
import { CONSENT_PATH, type ConsentRecord } from './contract';
import { repeatAndReport, report } from './repeat-and-report';

const GROUP_PATH = `${CONSENT_PATH}/{permissionGroup}`;

@Injectable({ providedIn: 'root' })
export class MeetingConsentService {
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly headers = inject(HttpHeaderService).getVersionHeader('1.0');
  private readonly telemetry = inject(TelemetryService);

  getConsent(permissionGroup: PermissionGroupId): Observable<ConsentRecord> {
    return this.gateway
      .get<ConsentRecord | ConsentRecord[]>(GROUP_PATH, { headers: this.headers, pathParams: { permissionGroup } })
      .pipe(
        // Groups come as lists; this one asks a single question.
        map((group) => [group].flat().find(Boolean)!),
        repeatAndReport(this.telemetry, MeetingTelemetryEvent.GET_CONSENT_CRITICAL_ERROR),
      );
  }

  /** Gives the consent; there is no way to refuse it here. */
  updateConsent(permissionGroup: PermissionGroupId, consent: ConsentRecord): Observable<unknown> {
    const given = { ...consent, answer: { ...consent.answer, answer: true } };
    return this.gateway
      .post(GROUP_PATH, [given], { headers: this.headers, pathParams: { permissionGroup } })
      .pipe(report(this.telemetry, MeetingTelemetryEvent.UPDATE_CONSENT_CRITICAL_ERROR));
  }
}
