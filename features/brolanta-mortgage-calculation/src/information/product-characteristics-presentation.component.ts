/*
 * Draws a product name and one paragraph for each text it is given, without loading anything
 * itself.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { KitTitle } from '@tx-q7700/kit';
import type { LoanProductCharacteristics } from './loan-product-characteristics.service';

@Component({
  selector: 'app-product-characteristics-presentation',
  imports: [KitTitle],
  template: `
    <kit-title>{{ displayName() }}</kit-title>
    @for (section of productCharacteristicsSections(); track $index) {
      <p>{{ section.displayText }}</p>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--kit-space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductCharacteristicsPresentationComponent {
  /**
   * Defaults to an empty list, which draws no paragraphs. The type is taken from the service's
   * result, so a change there reaches this input too.
   */
  readonly productCharacteristicsSections = input<LoanProductCharacteristics['productCharacteristicsSections']>([]);
  readonly displayName = input('');
}
