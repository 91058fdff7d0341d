/*
 * Shows testers the raw state of the hints, and resets one at the press of its button. The list
 * comes straight from the service's status request and lives in a local signal, apart from the
 * hints in the store. A reset therefore has to refresh both: the modal loads its own list again,
 * and an action makes the store's effects load theirs.
 */
import { JsonPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { KitButton, KitCard, KitItem, KitTitle, Overlays } from '@tx-q7700/kit';
import { FeatureHintActions, type FeatureHintRecord } from '../contract';
import { FeatureHintService } from './feature-hint.service';

/** For testers: lists the state of each hint, and lets them see it again. */
@Component({
  selector: 'tmq-feature-hints-test-modal',
  imports: [JsonPipe, KitButton, KitCard, KitItem, KitTitle],
  template: `
    <kit-title>Feature Hints</kit-title>
    @if (hints(); as hints) {
      <kit-card>
        @for (hint of hints; track hint.featureHint) {
          <kit-item>
            <h3>{{ hint.featureHint }}</h3>
            <pre>{{ hint | json }}</pre>
            <button kitButton slot="end" size="sm" attentionLevel="3" (click)="resetFeatureHint(hint.featureHint)">
              Reset
            </button>
          </kit-item>
        }
      </kit-card>
    }
  `,
  styles: `
    pre {
      margin: 0;
      white-space: pre-wrap;
      overflow-wrap: anywhere;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FeatureHintsTestModalComponent {
  private readonly overlays = inject(Overlays);
  private readonly service = inject(FeatureHintService);
  private readonly store = inject(Store);
  /**
   * Undefined until the first answer, which hides the card. An empty list is truthy, so it shows a
   * card without items.
   */
  protected readonly hints = signal<readonly FeatureHintRecord[] | undefined>(undefined);

  constructor() {
    this.load();
  }

  protected resetFeatureHint(id: string): void {
    // Runs only after the gateway has answered, so that neither reload is requested before the
    // deletion is done.
    this.service.clear(id).subscribe(() => {
      this.overlays.showToast({ message: `${id} got reset`, messageType: 'success' });
      this.load();
      this.store.dispatch(FeatureHintActions.clearFeatureHintResponse({ featureHintId: id }));
    });
  }

  private load(): void {
    // A null answer becomes an empty list.
    this.service.status().subscribe((hints) => this.hints.set(hints ?? []));
  }
}
