/*
 * Loads a consent from the bank and sends it back as given. Loading is repeated after temporary
 * failures, while sending is tried once because it changes something. The record that was loaded
 * must be passed to `updateConsent`, since the bank gets its other fields back too.
 */
import { inject, Injectable } from '@angular/core';
import {
  HttpHeaderService,
  ParameterizedBffClient,
  type Read,
  record,
  TelemetryService,
  understand,
} from '@tx-q7700/corvelle-sdk';
import type { PermissionGroupId } from '@tx-q7700/corvelle-sdk/host-apis';
import type { Observable } from 'rxjs';
import { MeetingTelemetryEvent } from '../meeting-telemetry-event';
import { CONSENT_PATH, type ConsentRecord } from './contract';
import { repeatAndReport, report } from './repeat-and-report';

const GROUP_PATH = `${CONSENT_PATH}/{permissionGroup}`;
/**
 * The bank returns a list, which contains one consent. Fails if it has no texts: a customer can't agree to something
 * that he can't read.
 */
const consent: Read<ConsentRecord> = (group, place) => {
  // Accepts a list as well as a single object and skips empty entries, so `[null, consent]` gives
  // `consent`.
  const given = record<ConsentRecord>({})([group].flat().find(Boolean), place);
  if (!given.texts?.some(Boolean)) throw new Error(`${place} has no texts`);
  return given;
};

@Injectable({ providedIn: 'root' })
export class MeetingConsentService {
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly headers = inject(HttpHeaderService).getVersionHeader('1.0');
  private readonly telemetry = inject(TelemetryService);

  getConsent(permissionGroup: PermissionGroupId): Observable<ConsentRecord> {
    // The answer is read after `repeatAndReport`, so a consent without texts fails at once and is
    // neither requested again nor reported.
    return this.gateway
      .get(GROUP_PATH, { headers: this.headers, pathParams: { permissionGroup } })
      .pipe(repeatAndReport(this.telemetry, MeetingTelemetryEvent.GET_CONSENT_CRITICAL_ERROR), understand(consent));
  }

  /** Gives the consent. It can't be refused here. */
  updateConsent(permissionGroup: PermissionGroupId, consent: ConsentRecord): Observable<unknown> {
    // Copies instead of changing the caller's record. `{ answer: false, number: 1 }` becomes `{
    // answer: true, number: 1 }`, and a missing answer becomes `{ answer: true }`.
    const given = { ...consent, answer: { ...consent.answer, answer: true } };
    return this.gateway
      .post(GROUP_PATH, [given], { headers: this.headers, pathParams: { permissionGroup } })
      .pipe(report(this.telemetry, MeetingTelemetryEvent.UPDATE_CONSENT_CRITICAL_ERROR));
  }
}
