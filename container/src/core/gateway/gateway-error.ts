import { HttpErrorResponse } from '@angular/common/http';

/** What `tmq-error-display` shows, and what failure actions carry. */
export interface GatewayError {
  /** Translation key of the message for the customer; empty when there is nothing to say beyond the general title. */
  readonly messageId: string;
  readonly status: number;
  /** Tells developers what has happened; customers never see it. */
  readonly detail: string;
}

const NO_CONNECTION = 'disconnected.modal.subtitle';

/** Makes that record from whatever a request failed with; a record that was made before comes back as it is. */
export function toGatewayError(failure: unknown): GatewayError {
  const isAnswer = failure instanceof HttpErrorResponse;
  const { messageId, status, detail, message } = asRecord(isAnswer ? parse(failure.error) : failure);
  return {
    messageId: asText(messageId) ?? (isAnswer && failure.status === 0 ? NO_CONNECTION : ''),
    status: isAnswer ? failure.status : typeof status === 'number' ? status : 0,
    detail: asText(detail) ?? (isAnswer ? failure.message : (asText(message) ?? String(failure))),
  };
}

const asRecord = (value: unknown): Record<string, unknown> =>
  typeof value === 'object' && value !== null ? (value as Record<string, unknown>) : {};

const asText = (value: unknown) => (typeof value === 'string' ? value : undefined);

/** The body stays text when the caller asked for text, and when the phone's transport reports it. */
function parse(body: unknown): unknown {
  if (typeof body !== 'string') return body;
  try {
    return JSON.parse(body);
  } catch {
    return undefined;
  }
}
