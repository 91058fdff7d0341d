import { PENDING_APPROVAL } from '../contract';
import { defineAggregateStep, defineConditionalStep } from '../flow';

/** What the customer does when the bank holds the payment back. */
export const approvalStep = defineAggregateStep({
  contract: { id: 'approval', requiredStates: [PENDING_APPROVAL], emittedStates: [], exits: [] },
  condition: ([pendingApproval]) => pendingApproval !== null,
  steps: [defineConditionalStep({ id: 'approved', initiate: (context) => context.exit('FORWARD') })],
});
