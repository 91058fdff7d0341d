import { createAction, props } from '@ngrx/store';

export enum SignPurpose {
  TRANSFER = 'TRANSFER',
  PAYBILL = 'PAYBILL',
}

export interface SignRequest {
  title: string;
  signId: string;
  signType?: SignPurpose;
  /** The look of the signing page; a full modal unless given. */
  flavor?: 'modal' | 'drawer' | 'compact';
}
export interface SignCompletedAnswer {
  signId: string;
  signData: string;
  signMetaData: Readonly<Record<string, unknown>>;
}
export interface SignCanceledAnswer {
  signId: string;
}
/** Code 1 means that the outcome is unknown: the signature may still count. */
export interface SignErrorAnswer {
  signId: string;
  errorMessage: string;
  errorCode: number;
}

/** What a feature dispatches to have an operation signed, and the three answers, each with the same sign id. */
export const SignActions = {
  create: createAction('[Sign API] Create Sign Init call', props<{ payload: SignRequest }>()),
  completed: createAction('[Sign API] Signing completed', props<{ payload: SignCompletedAnswer }>()),
  canceled: createAction('[Sign API] Signing canceled by user', props<{ payload: SignCanceledAnswer }>()),
  error: createAction('[Sign API] Signing error', props<{ payload: SignErrorAnswer }>()),
} as const;
