import { Pipe, type PipeTransform } from '@angular/core';

const ACRONYM_LENGTH = 2;

/** Shortens a name to two initials at most. */
@Pipe({ name: 'acronym' })
export class AcronymPipe implements PipeTransform {
  transform(text = ''): string {
    const initials = text.split(' ').map(([first = '']) => first.toUpperCase());
    return initials.join('').slice(0, ACRONYM_LENGTH);
  }
}
