import { ChangeDetectionStrategy, Component, DestroyRef, inject, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { isRefused } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitFooter, KitNext, KitTitle, ModalRef, Overlays } from '@tx-q7700/kit';
import { firstValueFrom } from 'rxjs';
import { CprNumberInputFormComponent } from '../add';
import { WealthActions } from '../contract';
import { WealthBffService } from '../store';

/** The customer invites another one to share his overview. */
@Component({
  selector: 'my-finances-sharing-other-customer',
  imports: [CprNumberInputFormComponent, KitButton, KitFooter, KitNext, KitTitle, TranslatePipe],
  template: `
    <kit-title>{{ texts + 'header' | translate }}</kit-title>
    <div class="kit-stack">
      <p>{{ texts + 'description' | translate }}</p>
      <my-finances-cpr-number-input-form
        id="other-customer"
        [title]="texts + 'cpr-number' | translate"
        [message]="problem() && (texts + problem() | translate)"
        [cprNoValid]="!problem()"
        (cprNo)="change($event)"
        (cprNoNotCompletelyFilled)="change('')"
      />
    </div>
    <kit-footer>
      <button
        kitButton
        id="invite-button"
        [class.is-busy]="isBusy()"
        [kitNext]="cprNumber() && problem() !== 'unknown-customer' ? null : 'other-customer'"
        (next)="invite()"
      >
        {{ texts + 'invite-button' | translate }}
      </button>
    </kit-footer>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SharingOtherCustomerComponent {
  private readonly store = inject(Store);
  private readonly gateway = inject(WealthBffService);
  private readonly modal = inject(ModalRef);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  private readonly destroyRef = inject(DestroyRef);

  protected readonly texts = 'wealth.my-finances.sharing-other-customer.';
  /** Once it is complete. */
  protected readonly cprNumber = signal('');
  protected readonly problem = signal<'' | 'unknown-customer' | 'failed' | 'unknown-outcome'>('');
  protected readonly isBusy = signal(false);

  constructor() {
    this.modal.canDismiss = () => !this.isBusy();
  }

  protected change(cprNumber: string): void {
    this.cprNumber.set(cprNumber);
    this.problem.set('');
  }

  protected async invite(): Promise<void> {
    if (this.isBusy()) return;
    const cprNumber = this.cprNumber();
    this.isBusy.set(true);
    this.problem.set('');
    let isSent = false;
    try {
      const canShare = await firstValueFrom(this.gateway.canShareWith(cprNumber));
      // The customer has closed the modal meanwhile, or corrected the number.
      if (this.destroyRef.destroyed || this.cprNumber() !== cprNumber) return;
      if (!canShare) return this.problem.set('unknown-customer');
      isSent = true;
      await firstValueFrom(this.gateway.createSharing(cprNumber));
      this.store.dispatch(WealthActions.bffRequest({}));
      const message = this.translate.instant(`${this.texts}invited`) as string;
      this.overlays.showToast({ message, messageType: 'success' });
      await this.modal.close();
    } catch (error) {
      // The invitation may be out all the same; the overview then shows it.
      const isUnknown = isSent && !isRefused(error);
      this.problem.set(isUnknown ? 'unknown-outcome' : 'failed');
      if (isUnknown) this.store.dispatch(WealthActions.bffRequest({}));
    } finally {
      this.isBusy.set(false);
    }
  }
}
