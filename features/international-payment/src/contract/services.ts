import { InjectionToken } from '@angular/core';
import type { PermissionsApi, SignApi } from '@tx-q7700/corvelle-sdk/host-apis';
import type { Observable } from 'rxjs';
import type { OperationDecl, OperationOutcome } from './operations';

export interface OperationService {
  /** One outcome. Fails only where the payload breaks its schema or no request can be made. */
  invokeFullResponse<Payload, Response, BadRequest>(
    operation: OperationDecl<Payload, Response, BadRequest>,
    payload: Payload,
  ): Observable<OperationOutcome<Response, BadRequest>>;
  /** The answer alone; fails on any outcome but success. */
  invoke<Payload, Response>(operation: OperationDecl<Payload, Response>, payload: Payload): Observable<Response>;
}

/** The addresses and phone numbers that one bank has for payments abroad. */
export interface BankPaymentConfig {
  oldNetbankInternationalPaymentUrl?: string;
  suspiciousPaymentInfoUrl?: string;
  /** Eight digits. */
  suspiciousPaymentBankPhoneNumber?: string;
  suspiciousPaymentBankPhoneNumberCountryCode?: string;
}

export interface BrowserService {
  open(url: string): void;
  close(): void;
}

export type SignService = SignApi;
export type PermissionService = Pick<PermissionsApi, 'validatePermission'>;

/** The services that mock mode has in place of those that ask the bank or the container. */
export interface MockServices {
  operations: OperationService;
  sign?: SignService;
  permission?: PermissionService;
}

export const OPERATION_SERVICE = new InjectionToken<OperationService>('OperationService');
export const SIGN_SERVICE = new InjectionToken<SignService>('SignService');
export const PERMISSION_SERVICE = new InjectionToken<PermissionService>('PermissionService');
/** Empty for a bank that has none. */
export const BANK_CONFIG = new InjectionToken<BankPaymentConfig>('BankConfig');
export const BROWSER_API_TOKEN = new InjectionToken<BrowserService>('BrowserApi');
