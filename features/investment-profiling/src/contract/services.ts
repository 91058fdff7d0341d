import { InjectionToken } from '@angular/core';
import type { UserActionButton } from './display';
import type { EndReason, FlowModule } from './flow';

/** What the modal of a flow is opened with; further properties go to it as they are. */
export interface ProfilingModalProps {
  /** Goes on with the next module of the flow. */
  autoProceed?: boolean;
  /** Called with the modal's result, however it was closed. */
  callback?: (result?: unknown) => void;
  /** Asked before the modal closes itself at the end of a flow. */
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

/** Opens the questions; one flow at a time, a second one is refused. */
export interface ProfilingModals {
  showFlowModuleModal(flowModule: FlowModule | string, props: ProfilingModalProps): Promise<void>;
  showFlowInModalV2(investmentProfileId: string, props: ProfilingModalProps): Promise<void>;
}

/** Provided by the engine. */
export const PROFILING_MODALS = new InjectionToken<ProfilingModals>('ProfilingModals');

/** Does what a button of the server says. */
export interface UserActionHandler {
  /** `modalContext` names the screen. */
  handle(action: UserActionButton, modalContext?: string): void;
}

/** Provided by the screens of the profiles. */
export const USER_ACTION_HANDLER = new InjectionToken<UserActionHandler>('UserActionHandler');
