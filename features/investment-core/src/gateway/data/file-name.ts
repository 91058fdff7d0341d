import type { HttpResponse } from '@angular/common/http';

/** The name of a downloaded file, from the response header. Empty if the gateway sends none. */
export function fileNameOf({ headers }: Pick<HttpResponse<unknown>, 'headers'>): string {
  return (headers.get('content-disposition') ?? '').replace(/^attachment; filename=/, '').trim();
}

/** Removes folders from a file name, so that the file can't be written outside the intended folder. */
export function toSafeFileName(name: string, fallback: string): string {
  const lastSegment = name.split(/[/\\]/).at(-1)!;
  const safeName = lastSegment.replace(/["'\u0000-\u001f\u007f]/g, '').trim();
  return /^\.*$/.test(safeName) ? fallback : safeName;
}
