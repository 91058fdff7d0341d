import { Pipe, type PipeTransform } from '@angular/core';

const modes = ['keys', 'values'] as const;
type Mode = (typeof modes)[number];

/** The values or the keys of an enum, in the order of its declaration. */
@Pipe({ name: 'enumToArray' })
export class EnumToArrayPipe implements PipeTransform {
  transform<T extends object>(enumObject: T, mode: 'keys'): (keyof T & string)[];
  transform<T extends object>(enumObject: T, mode?: 'values'): T[keyof T][];
  transform<T extends object>(enumObject: T, mode: Mode = 'values'): unknown[] {
    if (!modes.includes(mode))
      throw new Error(`Argument to pipe must be one of ${modes.map((each) => `"${each}"`).join(', ')}`);
    return Object[mode](enumObject);
  }
}
