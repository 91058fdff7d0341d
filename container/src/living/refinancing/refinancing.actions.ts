/*
 * Names the events of a refinancing, from the automation check through approval to the signature
 * or the order for an adviser. Effects dispatch most of them in answer to an earlier one, and the
 * reducer derives the flow's state from them. NgRx tells actions apart by their type string alone,
 * so the text in brackets is part of the behaviour and not just a label.
 */
import { createAction, props } from '@ngrx/store';
import type { RefinanceAnswer, RefinanceRequest } from './contract';

export { clearRefinancing, initializeRefinance, startAutomationStatus } from './contract';

const source = 'Living Refinancing';

/**
 * `pullNo` is left out for the first pull and then counts as 0. The effect raises it by one before
 * each repetition.
 */
export const pullAutomationStatus = createAction(
  '[Living Automation - Pull automation status process - API]',
  props<{ refinanceRequest: RefinanceRequest; pullNo?: number }>(),
);
/** Has the same type as `startRefinanceProcessError`, so a listener for one of them receives both. */
export const automationStatusError = createAction(
  `[${source} - Start process - API] Error`,
  props<{ error: unknown }>(),
);
export const startRefinanceProcess = createAction(
  `[${source} - Start process - UI]`,
  props<{ refinanceRequest: RefinanceRequest }>(),
);
/**
 * Carries the whole answer, because the later steps take the signature's id and title, the changed
 * figures and the order from the state.
 */
export const startRefinanceProcessSuccess = createAction(
  `[${source} - Start process - API] Success`,
  props<RefinanceAnswer>(),
);
export const startRefinanceProcessError = createAction(
  `[${source} - Start process - API] Error`,
  props<{ error: unknown }>(),
);

/**
 * The two track actions carry no data: the reducer decides which steps follow.
 */
export const sendAgreementGreenTrack = createAction(`[${source} - Send aggrement on green track] INTERNAL`);
export const sendAgreementYellowTrack = createAction(`[${source} - Send aggrement on yellow track] INTERNAL`);
export const proceedNextFlowStep = createAction(`[${source} - Proceed next flow step actions] INTERNAL`);
export const quitRefinanceFlow = createAction(`[${source} - Quit refinance flow] INTERNAL`);
export const refinanceFlowAbandoned = createAction(`[${source} - Rewfinance flow is abandoned] INTERNAL`);

export const signingProcessStarted = createAction(`[${source} - signing process started - UI]`);
export const signingModuleStarted = createAction(`[${source} - Signing module started]`);
/**
 * Says that the customer has finished signing, not that the agreement exists.
 * `signingProcessFinished` follows once the bank has confirmed it.
 */
export const signingModuleCompleted = createAction(`[${source} - Signing module completed]`);
/** `isUnknown`: the customer may have signed although an error was reported. */
export const signingModuleFailed = createAction(`[${source} - Signing module failed]`, props<{ isUnknown: boolean }>());

export const pullRefinanceStatus = createAction(
  `[${source} - Start pull refinance status - API]`,
  props<{ signId: string }>(),
);
export const pullRefinanceStatusSuccess = createAction(`[${source} - Start pull refinance status - API] Success`);
export const pullRefinanceStatusError = createAction(
  `[${source} - Start pull refinance status - API] Error`,
  props<{ error: unknown }>(),
);
/**
 * Kept apart from the error above, since no request has failed here: the bank was still working
 * when the last pull was answered.
 */
export const refinanceStatusPullsExceeded = createAction(`[${source} - Number of refinance status pulls exceeded]`);
export const signingProcessFinished = createAction(`[${source} - signing process finished - UI]`);

export const startOrderRefinance = createAction(`[${source} - Start order refinance - UI]`);
export const orderRefinanceSuccess = createAction(`[${source} - Start order refinance - API] Success`);
export const orderRefinanceError = createAction(
  `[${source} - Start order refinance - API] ERROR`,
  props<{ error: unknown }>(),
);
