import { Pipe, type PipeTransform } from '@angular/core';
import type { ValidationErrors } from '@angular/forms';

/** Returns the key of a field's first error. */
@Pipe({ name: 'firstErrorKey' })
export class FirstErrorKeyPipe implements PipeTransform {
  transform(errors: ValidationErrors | null | undefined): string {
    return Object.keys(errors ?? {})[0] ?? '';
  }
}

/** Puts all prefixes in front of a text. An empty text stays empty. */
@Pipe({ name: 'prefixWith' })
export class PrefixWithPipe implements PipeTransform {
  transform(text: string | null | undefined, ...prefixes: readonly string[]): string {
    return text ? prefixes.join('') + text : '';
  }
}
