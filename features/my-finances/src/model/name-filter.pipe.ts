import { Pipe, type PipeTransform } from '@angular/core';
import type { WealthItem } from '../contract/wealth-items';

/** Returns the items that belong to exactly the given customers. Owners outside the view are ignored. */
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
