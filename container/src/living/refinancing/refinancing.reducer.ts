/*
 * Keeps the one refinancing that is in progress, together with the steps still ahead of it.
 * Starting fills the state afresh, a track action sets the list of steps, and each
 * `proceedNextFlowStep` moves the first of them into `nextStep`. `isFlowActive` tells whether the
 * flow may still go on, `isBinding` whether a signature or an order has begun; the two change
 * independently. An approval is recorded for a binding flow alone.
 */
import { createReducer, on } from '@ngrx/store';
import { loanReceiptSeen } from '../base/contract';
import type { RefinanceOption } from '../loan-options/contract';
import {
  isRefinancingOf,
  isKeptOnReturn,
  RefinanceFlowStep,
  type RefinanceRequest,
  type RefinancingState,
} from './contract';
import {
  clearRefinancing,
  orderRefinanceError,
  orderRefinanceSuccess,
  proceedNextFlowStep,
  pullRefinanceStatusError,
  quitRefinanceFlow,
  refinanceStatusPullsExceeded,
  sendAgreementGreenTrack,
  sendAgreementYellowTrack,
  signingModuleFailed,
  signingProcessFinished,
  signingProcessStarted,
  startAutomationStatus,
  startOrderRefinance,
  startRefinanceProcess,
  startRefinanceProcessError,
  startRefinanceProcessSuccess,
} from './refinancing.actions';

/**
 * The steps are taken from the front. The changed figures come before the approval, so that the
 * customer approves the figures he will sign.
 */
const GREEN_TRACK = [
  RefinanceFlowStep.recalculationDifferences,
  RefinanceFlowStep.approveAgreement,
  RefinanceFlowStep.sign,
];

const initialState: RefinancingState = {
  agreementApproved: false,
  refinanceLoading: false,
  isFlowActive: false,
  isBinding: false,
  steps: [],
};

/** Starts from the initial state, so that nothing of an earlier refinancing is signed or ordered. */
const start = (refinanceRequest: RefinanceRequest, option?: RefinanceOption): RefinancingState => ({
  ...initialState,
  refinanceRequest,
  option,
  refinanceLoading: true,
  isFlowActive: true,
});
/**
 * Leaves `isBinding`, the request and the remaining steps as they are, so a failure after the
 * signature still counts as binding.
 */
const end = (state: RefinancingState) => ({ ...state, refinanceLoading: false, isFlowActive: false });
/**
 * A success that arrives after the state has been reset finds `isBinding` false and shows no
 * receipt.
 */
const approve = (state: RefinancingState) => ({ ...end(state), agreementApproved: state.isBinding });

/** Skips the approval if the customer has just given it. */
const yellowTrack = ({ nextStep }: RefinancingState): readonly RefinanceFlowStep[] =>
  nextStep === RefinanceFlowStep.approveAgreement
    ? [RefinanceFlowStep.order]
    : [RefinanceFlowStep.approveAgreement, RefinanceFlowStep.order];

/**
 * Clearing and quitting differ: clearing keeps the state where `isKeptOnReturn` says so for the
 * given loan, quitting always resets it. `startRefinanceProcess` carries no option, so it takes
 * over the one stored by `startAutomationStatus` and resets everything else. The start of a
 * signature copies `isFlowActive` into both flags, so a late start can't make an ended flow
 * binding.
 */
export const refinancingReducer = createReducer<RefinancingState>(
  initialState,
  on(clearRefinancing, (state, loan) => (isKeptOnReturn(state, loan) ? state : initialState)),
  on(loanReceiptSeen, (state, loan) => ({
    ...state,
    isReceiptSeen: state.agreementApproved && isRefinancingOf(state, loan),
  })),
  on(quitRefinanceFlow, () => initialState),
  on(startAutomationStatus, (_, { refinanceRequest, option }) => start(refinanceRequest, option)),
  on(startRefinanceProcess, ({ option }, { refinanceRequest }) => start(refinanceRequest, option)),
  on(startRefinanceProcessSuccess, (state, answer) => {
    const { automationStatus, signId, signTitle, orderRefinanceRequest, recalculationDifferences } = answer;
    return {
      ...state,
      automationStatus,
      signId,
      signTitle,
      orderRefinanceRequest,
      recalculationDifferences,
      refinanceLoading: false,
    };
  }),
  // Also handles `automationStatusError`, which has the same type.
  on(startRefinanceProcessError, end),

  on(sendAgreementGreenTrack, (state) => ({ ...state, nextStep: undefined, steps: GREEN_TRACK })),
  on(sendAgreementYellowTrack, (state) => ({
    ...state,
    automationStatus: 'YELLOW',
    nextStep: undefined,
    steps: yellowTrack(state),
  })),
  on(proceedNextFlowStep, (state) => {
    // On the green track the first call gives `recalculationDifferences` and leaves the approval
    // and the signature. With no steps left, `nextStep` becomes undefined and the list stays
    // empty.
    const [nextStep, ...steps] = state.steps;
    return { ...state, nextStep, steps };
  }),

  on(signingProcessStarted, (state) => ({
    ...state,
    refinanceLoading: state.isFlowActive,
    isBinding: state.isFlowActive,
  })),
  on(signingModuleFailed, (state, { isUnknown }) => ({ ...end(state), isBinding: isUnknown })),
  on(signingProcessFinished, approve),

  on(startOrderRefinance, (state) => ({ ...state, refinanceLoading: true, isBinding: true })),
  on(orderRefinanceSuccess, approve),
  on(pullRefinanceStatusError, refinanceStatusPullsExceeded, orderRefinanceError, end),
);
