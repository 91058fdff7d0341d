import { Injectable } from '@angular/core';

const LONGEST_NAME = 75;

/** Gives each attached file a different name. */
@Injectable({ providedIn: 'root' })
export class UniqueFileNameService {
  /** Returns the file's own name if it is free, otherwise a numbered one such as "report-1.pdf". */
  getUniqueFileName(name: string, takenNames: readonly string[]): string {
    const base = shorten(name, /\.[^.]*$/.exec(name)?.[0]);
    const extension = /\.[\w-]+$/.exec(base)?.[0] ?? '';
    const stem = base.slice(0, base.length - extension.length);
    let uniqueName = base;
    for (let counter = 1; takenNames.includes(uniqueName); counter++) {
      const ending = `-${counter}${extension}`;
      uniqueName = shorten(stem + ending, ending);
    }
    return uniqueName;
  }
}

/** Shortens a name but keeps its ending, unless the ending alone is too long. */
function shorten(name: string, ending = ''): string {
  if (name.length <= LONGEST_NAME) return name;
  const kept = ending.length < LONGEST_NAME ? ending : '';
  return name.slice(0, LONGEST_NAME - kept.length) + kept;
}
