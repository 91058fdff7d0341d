import { InjectionToken } from '@angular/core';
import type { UserActionButton } from './display';
import type { EndReason, FlowModule } from './flow';

/** The settings of a flow's modal. All properties are passed to its component. */
export interface ProfilingModalProps {
  /** Opens the next module of the flow when one is completed. */
  autoProceed?: boolean;
  /** Called with the modal's result after the modal has closed. */
  callback?: (result?: unknown) => void;
  /** Called before the modal closes itself at the end of a flow. If it resolves to false, the modal stays open. */
  canClose?: () => Promise<boolean>;
  showCloseAlert?: boolean;
  [property: string]: unknown;
}

/** How a module has ended. */
export interface FlowCloseMessage {
  reason: EndReason;
  flowId: string | null;
  flowModuleId?: string;
}

/** Opens the questions in a modal. Rejects if another flow is open. */
export interface ProfilingModals {
  showFlowModuleModal(flowModule: FlowModule | string, props: ProfilingModalProps): Promise<void>;
  showFlowInModalV2(investmentProfileId: string, props: ProfilingModalProps): Promise<void>;
}

/** Provided by the folder `engine`. */
export const PROFILING_MODALS = new InjectionToken<ProfilingModals>('ProfilingModals');

/** Runs the action of a button from the server. */
export interface UserActionHandler {
  /** `modalContext` is the page that shows the button. */
  handle(action: UserActionButton, modalContext?: string): void;
}

/** Provided by the folder `profiles`. */
export const USER_ACTION_HANDLER = new InjectionToken<UserActionHandler>('UserActionHandler');
