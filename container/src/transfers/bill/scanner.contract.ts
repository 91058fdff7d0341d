import { createAction, createFeatureSelector, createSelector, props } from '@ngrx/store';
import { microKey } from '../../accounts/contract';

/** The numbers in the code line of a payment slip: digits only, with their leading zeros. */
export interface PaymentSlip {
  readonly type: string;
  /** Empty on slips without a payment id. */
  readonly paymentId: string;
  /** The creditor's number. */
  readonly accountId: string;
}

/** Position and size of the camera's picture on the page, in pixels, and the texts shown on it. */
export interface ScannerConfig {
  readonly x: string;
  readonly y: string;
  readonly width: string;
  readonly height: string;
  readonly infoLabelText: string;
  readonly buttonText: string;
}

export const CameraPermissionState = {
  denied: 'denied',
  granted: 'granted',
  /** The customer hasn't been asked yet. */
  prompt: 'prompt',
  rejected: 'rejected',
} as const;
export type CameraPermissionState = keyof typeof CameraPermissionState;

// To scan a slip, dispatch activate, and after its success, scan. The scan ends with `payBillScannerScanSuccess`, which
// leaves the camera on, or with `payBillScannerClose`: a picture failed, the customer pressed the stop button, or he
// left the page.

export const payBillScannerInitialize = createAction('[Pay Bill Scanner] Initialize');
export const payBillScannerLoad = createAction('[Pay Bill Scanner] Load');
export const payBillScannerLoadSuccess = createAction('[Pay Bill Scanner] Load Success');
export const payBillScannerLoadError = createAction('Pay Bill Scanner] Error');
/** Asks the camera itself whether it is on. */
export const payBillScannerSetIsActive = createAction('[Pay Bill Scanner] Set is activate');
export const payBillScannerSetIsActiveSuccess = createAction(
  '[Pay Bill Scanner] Set is activate success',
  props<{ isActive: boolean }>(),
);
export const payBillScannerActivate = createAction('[Pay Bill Scanner] Activate', props<{ config: ScannerConfig }>());
export const payBillScannerActivateSuccess = createAction('[Pay Bill Scanner] Activate Success');
export const payBillScannerActivateError = createAction(
  '[Pay Bill Scanner] Activate Error',
  props<{ error: unknown }>(),
);
export const payBillScannerChangePosition = createAction(
  '[Pay Bill Scanner] Change position',
  props<{ config: ScannerConfig }>(),
);
/** Takes pictures until one shows a slip. */
export const payBillScannerScan = createAction('[Pay Bill Scanner] Scan');
export const payBillScannerScanSuccess = createAction(
  '[Pay Bill Scanner] Scan Success',
  props<{ result: PaymentSlip }>(),
);
export const payBillScannerScanError = createAction('[Pay Bill Scanner] Scan Error');
export const payBillScannerClose = createAction('[Pay Bill Scanner] Close');
export const payBillScannerCloseSucess = createAction('[Pay Bill Scanner] Close Success');
export const payBillScannerCloseError = createAction('[Pay Bill Scanner] Close Error', props<{ error: unknown }>());
export const payBillScannerError = createAction('[Pay Bill Scanner] Error');
export const payBillScannerRequestPermissions = createAction('[Pay Bill Scanner] Request Permissions');
export const payBillScannerRequestPermissionsSuccess = createAction('[Pay Bill Scanner] Request Permissions Success');
export const payBillScannerRequestPermissionsError = createAction('[Pay Bill Scanner] Request Permissions Error');

export interface ScannerState {
  /** The camera is on. */
  readonly isActive: boolean;
}
export const selectPayBillScannerActive = createSelector(
  createFeatureSelector<{ scanner?: ScannerState } | undefined>(microKey),
  (state) => !!state?.scanner?.isActive,
);
