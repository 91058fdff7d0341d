import { Pipe, type PipeTransform } from '@angular/core';

const ACRONYM_LENGTH = 2;

/** Returns the first two initials of a name. */
@Pipe({ name: 'acronym' })
export class AcronymPipe implements PipeTransform {
  transform(text = ''): string {
    const initials = text.split(' ').map(([first = '']) => first.toUpperCase());
    return initials.join('').slice(0, ACRONYM_LENGTH);
  }
}
