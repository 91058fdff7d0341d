import { Pipe, type PipeTransform } from '@angular/core';
import type { WealthItem } from '../contract/wealth-items';

/** Items of exactly the given customers; owners outside the view don't matter. */
@Pipe({ name: 'nameFilter' })
export class NameFilterPipe implements PipeTransform {
  transform(items: readonly WealthItem[] | null | undefined, customerIds: readonly string[]): WealthItem[] {
    const wanted = new Set(customerIds);
    return (items ?? []).filter(({ ownership }) => {
      const owners = new Set(ownership.shares.flatMap(({ customerId }) => customerId ?? []));
      return owners.size === wanted.size && [...wanted].every((id) => owners.has(id));
    });
  }
}
