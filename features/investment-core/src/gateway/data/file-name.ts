import type { HttpResponse } from '@angular/common/http';

/** What the gateway calls a file that it has made, and nothing when it doesn't. */
export function fileNameOf({ headers }: Pick<HttpResponse<unknown>, 'headers'>): string {
  return (headers.get('content-disposition') ?? '').replace(/^attachment; filename=/, '').trim();
}

/** A name that can't lead out of the folder that the file is written to. */
export function toSafeFileName(name: string, fallback: string): string {
  const lastSegment = name.split(/[/\\]/).at(-1)!;
  const safeName = lastSegment.replace(/["'\u0000-\u001f\u007f]/g, '').trim();
  return /^\.*$/.test(safeName) ? fallback : safeName;
}
