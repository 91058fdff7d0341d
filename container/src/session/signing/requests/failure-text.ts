import type { HttpErrorResponse } from '@angular/common/http';

/** Describes a failed request for the bank's support. */
export function failureText(what: string, { status, error }: HttpErrorResponse): string {
  return `${what}:${status}:${typeof error === 'string' ? error : JSON.stringify(error)}`;
}
