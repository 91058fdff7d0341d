import { InjectionToken } from '@angular/core';
import type { PermissionsApi, SignApi } from '@tx-q7700/corvelle-sdk/host-apis';
import type { Observable } from 'rxjs';
import type { OperationDecl, OperationOutcome } from './operations';

export interface OperationService {
  /**
   * Emits one outcome, also if the bank refuses. Fails only if the payload doesn't match its schema or the request
   * can't be made.
   */
  invokeFullResponse<Payload, Response, BadRequest>(
    operation: OperationDecl<Payload, Response, BadRequest>,
    payload: Payload,
  ): Observable<OperationOutcome<Response, BadRequest>>;
  /** Emits the response of a successful request, and fails for every other outcome. */
  invoke<Payload, Response>(operation: OperationDecl<Payload, Response>, payload: Payload): Observable<Response>;
}

/** A bank's addresses and phone numbers for international payments. */
export interface BankPaymentConfig {
  oldNetbankInternationalPaymentUrl?: string;
  suspiciousPaymentInfoUrl?: string;
  /** A Danish number with eight digits, without the country code. */
  suspiciousPaymentBankPhoneNumber?: string;
  suspiciousPaymentBankPhoneNumberCountryCode?: string;
}

export interface BrowserService {
  open(url: string): void;
  close(): void;
}

export type SignService = SignApi;
export type PermissionService = Pick<PermissionsApi, 'validatePermission'>;

/** The services that replace the bank and the container in mock mode. */
export interface MockServices {
  operations: OperationService;
  sign?: SignService;
  permission?: PermissionService;
}

export const OPERATION_SERVICE = new InjectionToken<OperationService>('OperationService');
export const SIGN_SERVICE = new InjectionToken<SignService>('SignService');
export const PERMISSION_SERVICE = new InjectionToken<PermissionService>('PermissionService');
/** An empty object if the bank has no such configuration. */
export const BANK_CONFIG = new InjectionToken<BankPaymentConfig>('BankConfig');
export const BROWSER_API_TOKEN = new InjectionToken<BrowserService>('BrowserApi');
