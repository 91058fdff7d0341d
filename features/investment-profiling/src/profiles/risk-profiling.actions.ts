/*
 * Declares the NgRx actions for the questions about a profile, in groups of a request, a success
 * and a failure. The requests carry no data: the effects for continuing and editing take the
 * profile id from the store, so the context has to be set before the dispatch. The risk profiling
 * successes hand their flowNavigation to the effect that opens the flow. The failures carry no
 * error, and the effects react to them in the same way whatever went wrong.
 */
import { createAction, props } from '@ngrx/store';
import type { FlowNavigation } from '../contract';

/**
 * The payload of the successes that lead into a flow. props only supplies the type and holds no
 * value, so many actions can share one constant: startRiskProfilingSuccess({ flowNavigation })
 * yields an object with that property and the type of the action.
 */
const withNavigation = props<{ flowNavigation: FlowNavigation }>();

/**
 * NgRx tells actions apart by the type string alone, so each string has to stay unique, also when
 * a group is copied from a neighbour. The effects treat the three successes alike and the three
 * failures alike. A further kind of request therefore needs its own request effect, and its
 * success and failure must be added to the ofType lists of openFlow$ and tellOfFailure$.
 */
export const RiskProfilingActions = {
  startRiskProfiling: createAction('[InvestmentProfiling] Start Risk Profiling'),
  startRiskProfilingSuccess: createAction('[InvestmentProfiling] Start Risk Profiling Success', withNavigation),
  startRiskProfilingFailure: createAction('[InvestmentProfiling] Start Risk Profiling Failure'),
  continueRiskProfiling: createAction('[InvestmentProfiling] Continue Risk Profiling'),
  continueRiskProfilingSuccess: createAction('[InvestmentProfiling] Continue Risk Profiling Success', withNavigation),
  continueRiskProfilingFailure: createAction('[InvestmentProfiling] Continue Risk Profiling Failure'),
  editRiskProfiling: createAction('[InvestmentProfiling] Edit Risk Profiling'),
  editRiskProfilingSuccess: createAction('[InvestmentProfiling] Edit Risk Profiling Success', withNavigation),
  editRiskProfilingFailure: createAction('[InvestmentProfiling] Edit Risk Profiling Failure'),
};

/** Alerts from the server may dispatch these actions and `EsgActions`. The app doesn't react to them. */
export const ReprofilingActions = {
  reprofileRiskProfiling: createAction('[InvestmentProfiling] Reprofile Risk Profiling'),
  reprofileRiskProfilingSuccess: createAction('[InvestmentProfiling] Reprofile Risk Profiling Success', withNavigation),
  reprofileRiskProfilingFailure: createAction('[InvestmentProfiling] Reprofile Risk Profiling Failure'),
  reprofileRiskProfilingWithMessage: createAction('[InvestmentProfiling] Reprofile Risk Profiling with message'),
  reprofileRiskProfilingWithMessageSuccess: createAction(
    '[InvestmentProfiling] Reprofile Risk Profiling with message Success',
  ),
  reprofileRiskProfilingWithMessageFailure: createAction(
    '[InvestmentProfiling] Reprofile Risk Profiling with message Failure',
  ),
  reprofileRiskProfilingEdit: createAction('[InvestmentProfiling] Reprofile Risk Profiling Edit'),
  reprofileRiskProfilingEditSuccess: createAction(
    '[InvestmentProfiling] Reprofile Risk Profiling Edit Success',
    withNavigation,
  ),
  reprofileRiskProfilingEditFailure: createAction('[InvestmentProfiling] Reprofile Risk Profiling Edit Failure'),
  reprofileRiskProfilingDelete: createAction('[InvestmentProfiling] Reprofile Risk Profiling Delete'),
  reprofileRiskProfilingDeleteSuccess: createAction('[InvestmentProfiling] Reprofile Risk Profiling Delete Success'),
  reprofileRiskProfilingDeleteFailure: createAction('[InvestmentProfiling] Reprofile Risk Profiling Delete Failure'),
  reprofileRiskProfilingDeleteEdit: createAction('[InvestmentProfiling] Reprofile Risk Profiling Delete Edit'),
  reprofileRiskProfilingDeleteEditSuccess: createAction(
    '[InvestmentProfiling] Reprofile Risk Profiling Delete Edit Success',
  ),
  reprofileRiskProfilingDeleteEditFailure: createAction(
    '[InvestmentProfiling] Reprofile Risk Profiling Delete Edit Failure',
  ),
  reprofileRiskProfilingReactivate: createAction('[InvestmentProfiling] Reprofile Risk Profiling Reactivate'),
  reprofileRiskProfilingReactivateSuccess: createAction(
    '[InvestmentProfiling] Reprofile Risk Profiling Reactivate Success',
    withNavigation,
  ),
  reprofileRiskProfilingReactivateFailure: createAction(
    '[InvestmentProfiling] Reprofile Risk Profiling Reactivate Failure',
  ),
};

/**
 * All four successes here carry a flowNavigation, unlike some of the reprofiling ones. The user
 * action CHANGE_ESG_PREFERENCES dispatches none of these; it opens a modal instead.
 */
export const EsgActions = {
  startEsg: createAction('[InvestmentProfiling] Start Esg'),
  startEsgSuccess: createAction('[InvestmentProfiling] Start Esg Success', withNavigation),
  startEsgFailure: createAction('[InvestmentProfiling] Start Esg Failure'),
  continueEsg: createAction('[InvestmentProfiling] Continue Esg'),
  continueEsgSuccess: createAction('[InvestmentProfiling] Continue Esg Success', withNavigation),
  continueEsgFailure: createAction('[InvestmentProfiling] Continue Esg Failure'),
  editEsg: createAction('[InvestmentProfiling] Edit Esg'),
  editEsgSuccess: createAction('[InvestmentProfiling] Edit Esg Success', withNavigation),
  editEsgFailure: createAction('[InvestmentProfiling] Edit Esg Failure'),
  reprofileEsgProfiling: createAction('[InvestmentProfiling] Reprofile Esg Profiling'),
  reprofileEsgProfilingSuccess: createAction('[InvestmentProfiling] Reprofile Esg Profiling Success', withNavigation),
  reprofileEsgProfilingFailure: createAction('[InvestmentProfiling] Reprofile Esg Profiling Failure'),
};
