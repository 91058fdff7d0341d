import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { onNextMove } from '@tx-q7700/corvelle-sdk';
import { KitTitle, ModalRef } from '@tx-q7700/kit';

/**
 * The content of a small modal about a new feature. It closes when the customer clicks anywhere or opens another page.
 */
@Component({
  selector: 'contact-feature-hint',
  imports: [KitTitle],
  template: `
    <kit-title>{{ title() }}</kit-title>
    @if (iconUrl(); as url) {
      <img height="70" [src]="url" alt="" />
    }
    <ng-content select="[slot=icon]" />
    <p class="kit-center"><ng-content /></p>
  `,
  styles: `
    :host {
      display: grid;
      justify-items: center;
      gap: var(--kit-space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FeatureHintComponent {
  readonly title = input.required<string>();
  readonly iconUrl = input<string>();

  constructor() {
    const modal = inject(ModalRef, { optional: true });
    onNextMove(() => void modal?.close());
  }
}
