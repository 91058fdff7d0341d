/*
 * Shows the segment control in its sizes and looks, fed with fixed lists. No output is bound, so
 * each row keeps its own selection and a click moves no other row.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { KitSegments } from './segments';

export const title = 'Segments';

@Component({
  selector: 'kit-segments-gallery',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitSegments],
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 20px;
    }
  `,
  template: `
    <kit-segments aria-label="Periode" [items]="periods" />
    <kit-segments aria-label="Periode, lille" size="sm" [items]="periods" [selectedIndex]="1" />
    <kit-segments aria-label="Periode, stor" size="lg" [items]="periods" [selectedIndex]="2" />
    <kit-segments aria-label="Område" look="tabs" [items]="areas" />
    <kit-segments aria-label="Mange" look="tabs" [items]="months" [selectedIndex]="8" />
    <kit-segments aria-label="Vis" look="chips" [items]="filters" />
    <kit-segments aria-label="Afkast" look="chips" [items]="periods">
      <ng-template let-period>{{ period.text.length }},0 %</ng-template>
    </kit-segments>
    <kit-segments aria-label="Intet valgt" look="chips" [items]="filters" [selectedIndex]="-1" />
  `,
})
export default class SegmentsGallery {
  protected readonly periods = ['Måned', 'Kvartal', 'År'].map((text) => ({ id: text, text }));
  /**
   * Covers the three badge cases: none, an empty text shown as a dot, and a text. These ids must
   * differ from the month names, because both tab rows restore from the same `kitTab` in the
   * history entry.
   */
  protected readonly areas = [
    { id: 'accounts', text: 'Konti' },
    { id: 'cards', text: 'Kort', badge: '' },
    { id: 'loans', text: 'Lån', badge: '1' },
  ];
  /**
   * Day 1 exists in every month, so no date rolls over into the next. Index 8, selected in the
   * template, is September.
   */
  protected readonly months = Array.from({ length: 12 }, (_, month) => {
    const text = new Date(2026, month, 1).toLocaleDateString('da', { month: 'long' });
    return { id: text, text };
  });
  protected readonly filters = ['Alle', 'Ind', 'Ud', 'Reserveret'].map((text) => ({ id: text, text }));
}
