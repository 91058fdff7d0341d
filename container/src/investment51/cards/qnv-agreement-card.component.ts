/*
 * Turns a goal that may be incomplete into signals for the template: the goal once it has a value,
 * and two flags that follow from its statuses. Clicks and retries leave the card as store actions,
 * and the results come back through the inputs.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { AmountPipe } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitFailed, KitItem, KitPlaceholder, KitSectionHeader } from '@tx-q7700/kit';
import { AgreementsActions, AgreementStatus, ProfilingStatus, type QnvAgreement } from '../contract';
import { StatusCircleComponent } from './status-circle.component';

/** Shows a goal that the customer saves for. */
@Component({
  selector: 'qzi-qnv-agreement-card',
  imports: [
    AmountPipe,
    KitCard,
    KitFailed,
    KitItem,
    KitPlaceholder,
    KitSectionHeader,
    StatusCircleComponent,
    TranslatePipe,
  ],
  templateUrl: './qnv-agreement-card.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QnvAgreementCardComponent {
  private readonly store = inject(Store);

  /** Undefined until the agreements are loaded. */
  readonly agreement = input<Partial<QnvAgreement>>();
  readonly loading = input(false);
  readonly hasError = input(false);

  /**
   * A template reaches only members of its class, so the enum has to be a field to be used there.
   */
  protected readonly Status = AgreementStatus;
  private readonly productName$ = inject(TranslateService).stream('qz-investment.product-card.product-name');
  /**
   * `stream` emits again when the language changes, so the name follows it; before the first
   * emission the signal is undefined.
   */
  protected readonly productName = toSignal<string>(this.productName$);
  protected readonly known = computed(() => {
    const agreement = this.agreement();
    return agreement?.value ? (agreement as QnvAgreement) : undefined;
  });
  /**
   * Both statuses must match: a goal in onboarding with `ProfilingStatus.Warn` gives false. The
   * `?? {}` keeps the destructuring from throwing while there is no agreement.
   */
  protected readonly showReprofilingWarning = computed(() => {
    const { agreementStatus, profilingStatus } = this.agreement() ?? {};
    return agreementStatus === AgreementStatus.Active && profilingStatus === ProfilingStatus.Warn;
  });
  protected readonly showPendingCancellation = computed(
    () => this.agreement()?.agreementStatus === AgreementStatus.PendingCancellation,
  );

  protected open(agreement: QnvAgreement): void {
    this.store.dispatch(AgreementsActions.navigateToQnvProductDetails({ agreement }));
  }

  protected retry(): void {
    this.store.dispatch(AgreementsActions.getAgreementsRequest());
  }
}
