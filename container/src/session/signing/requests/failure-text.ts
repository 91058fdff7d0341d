import type { HttpErrorResponse } from '@angular/common/http';

/** What support reads of a failed request. */
export function failureText(what: string, { status, error }: HttpErrorResponse): string {
  return `${what}:${status}:${typeof error === 'string' ? error : JSON.stringify(error)}`;
}
