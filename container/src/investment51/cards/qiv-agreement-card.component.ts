/*
 * Derives what the template needs from the inputs `agreement`, `loading` and `hasError`, and holds
 * no data of its own. `open` and `retry` only dispatch actions to the store, so navigation and
 * loading happen elsewhere, and a new state reaches the card through its inputs.
 */
import { ChangeDetectionStrategy, Component, computed, CUSTOM_ELEMENTS_SCHEMA, inject, input } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe, MicroFrontendDirective } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitFailed, KitItem, KitPlaceholder } from '@tx-q7700/kit';
import { AgreementsActions, type QivAgreement } from '../contract';

/** Shows an investment that the bank manages, with its gain or loss. */
@Component({
  selector: 'qzi-qiv-agreement-card',
  imports: [AmountPipe, KitCard, KitFailed, KitItem, KitPlaceholder, MicroFrontendDirective, TranslatePipe],
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  templateUrl: './qiv-agreement-card.component.html',
  styles: `
    :host {
      display: block;
      container-type: inline-size;
    }
    .compact {
      display: none;
    }
    @container (max-width: 20rem) {
      .full {
        display: none;
      }
      .compact {
        display: inline;
      }
    }
    .returns {
      display: flex;
      flex-wrap: wrap;
      gap: var(--kit-space-xs) var(--kit-space-m);
      justify-content: space-between;
      margin: 0;
      padding: var(--kit-space-s) var(--kit-inset);
    }
    dt,
    dd {
      margin: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QivAgreementCardComponent {
  private readonly store = inject(Store);

  /** Undefined until the agreements are loaded. */
  readonly agreement = input<Partial<QivAgreement>>();
  readonly loading = input(false);
  readonly hasError = input(false);

  /**
   * The cast rests on `value` alone: other fields may still be missing at run time, although the
   * type says they are there. An amount of zero counts as known, since `value` is then still an
   * object.
   */
  protected readonly known = computed(() => {
    const agreement = this.agreement();
    return agreement?.value ? (agreement as QivAgreement) : undefined;
  });
  /**
   * `??` replaces only null and undefined, so a return of 0 stays 0 and a missing one becomes
   * null.
   */
  protected readonly returnYtd = computed(() => this.agreement()?.returnYtd?.amount ?? null);
  protected readonly returnTotal = computed(() => this.agreement()?.returnTotal?.amount ?? null);

  protected open(agreement: QivAgreement): void {
    this.store.dispatch(AgreementsActions.navigateToQivProductDetails({ agreement }));
  }

  protected retry(): void {
    this.store.dispatch(AgreementsActions.getAgreementsRequest());
  }
}
