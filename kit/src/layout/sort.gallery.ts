/*
 * Shows a table that is sorted by its headings. A click calls `sort`, which sets direction and
 * column; `rows` is computed from both signals, and the headings read the same signals for their
 * arrows. The listeners sit on the `th`, where clicks on the inner button bubble up.
 */
import { ChangeDetectionStrategy, Component, computed, signal } from '@angular/core';
import { KitCard } from '../display';
import { KitSort } from './sort';

export const title = 'Sortable table';

@Component({
  selector: 'kit-sort-gallery',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitCard, KitSort],
  template: `
    <kit-card>
      <table class="kit-table">
        <thead>
          <tr>
            <th kitSort [active]="by() === 'date'" [sortDirection]="direction()" (click)="sort('date')">Dato</th>
            <th kitSort [active]="by() === 'name'" [sortDirection]="direction()" (click)="sort('name')">Papir</th>
            <th kitSort class="end" [sortable]="false">Antal</th>
            <th
              kitSort
              class="end"
              iconAlignment="start"
              [active]="by() === 'value'"
              [sortDirection]="direction()"
              (click)="sort('value')"
            >
              Værdi
            </th>
          </tr>
        </thead>
        <tbody>
          @for (row of rows(); track row.name) {
            <tr>
              <td>{{ row.date }}</td>
              <td class="lead">{{ row.name }}</td>
              <td class="end" data-label="Antal">{{ row.count }}</td>
              <td class="end">
                <span class="kit-amount">{{ row.value.toLocaleString('da') }},00</span>
              </td>
            </tr>
          }
        </tbody>
      </table>
    </kit-card>
  `,
})
export default class SortGallery {
  protected readonly by = signal<'date' | 'name' | 'value'>('date');
  protected readonly direction = signal<'ASCENDING' | 'DESCENDING'>('DESCENDING');
  protected readonly rows = computed(() => {
    // Created anew for each computation, because `sort` below changes the array in place.
    const rows = [
      { date: '12.10.2026', name: 'Nordlys Vind', count: 40, value: 12500 },
      { date: '02.10.2026', name: 'Havgus Rederi', count: 15, value: 16260 },
      { date: '28.09.2026', name: 'Grøn Obligation 2034', count: 100, value: 9875 },
    ];
    // Turns a date into text that sorts in order of time: '02.10.2026' becomes '20261002'. Names
    // compare as text and values as numbers.
    const key = (row: (typeof rows)[number]) =>
      this.by() === 'date' ? row.date.split('.').reverse().join('') : row[this.by()];
    const sign = this.direction() === 'ASCENDING' ? 1 : -1;
    // When descending, `sign` is -1, so the smaller key returns 1 and goes last: 12.10, 02.10,
    // 28.09 at the start.
    return rows.sort((a, b) => (key(a) < key(b) ? -sign : sign));
  });

  protected sort(by: 'date' | 'name' | 'value'): void {
    // Must come before `by` is set, as it compares with the previous column. Another column starts
    // ascending; a click on the current one reverses it.
    this.direction.set(this.by() === by && this.direction() === 'ASCENDING' ? 'DESCENDING' : 'ASCENDING');
    this.by.set(by);
  }
}
