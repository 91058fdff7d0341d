import { HttpErrorResponse } from '@angular/common/http';

/** The data of a failed request, for `tmq-error-display` and for failure actions. */
export interface GatewayError {
  /** Translation key of the message for the customer. Empty if the general title is enough. */
  readonly messageId: string;
  readonly status: number;
  /** Details for developers. Customers never see them. */
  readonly detail: string;
}

const NO_CONNECTION = 'disconnected.modal.subtitle';

/** Makes a `GatewayError` from any failure of a request. Returns an existing one unchanged. */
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

/** The body may be a text: if the caller requested text, and on a phone. */
function parse(body: unknown): unknown {
  if (typeof body !== 'string') return body;
  try {
    return JSON.parse(body);
  } catch {
    return undefined;
  }
}
