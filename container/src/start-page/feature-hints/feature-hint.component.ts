/*
 * Shows a hint's translated title, an optional icon and the projected text. It closes its modal on
 * the customer's next move and dispatches featureHintClosed on destruction, so the action doesn't
 * depend on what closed the hint.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, input } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { onNextMove } from '@tx-q7700/corvelle-sdk';
import { KitTitle, ModalRef } from '@tx-q7700/kit';
import { FeatureHintActions } from '../contract';

/** The content of a hint's modal, which closes as soon as the customer does something else. */
@Component({
  selector: 'tmq-feature-hint',
  imports: [KitTitle, TranslatePipe],
  template: `
    <kit-title>{{ title() | translate }}</kit-title>
    @if (iconUrl()) {
      <img class="icon" [src]="iconUrl()" alt="" />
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
  /**
   * Null if the component is rendered outside a modal; the automatic close then does nothing.
   */
  private readonly modal = inject(ModalRef, { optional: true });

  /** A translation key. */
  readonly title = input.required<string>();
  readonly iconUrl = input<string>();

  constructor() {
    // Injected here and not in the callback below, because inject needs an injection context,
    // which is gone by the time the component is destroyed.
    const store = inject(Store);
    onNextMove(() => void this.modal?.close());
    inject(DestroyRef).onDestroy(() => store.dispatch(FeatureHintActions.featureHintClosed()));
  }
}
