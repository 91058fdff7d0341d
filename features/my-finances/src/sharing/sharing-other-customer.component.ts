/*
 * Takes another customer's number in a modal form and invites that customer to share. Typing ends
 * in `change`, which fills the `cprNumber` signal and clears `problem`; the button then either
 * leads back to the field or calls `invite`. There the check and the invitation run as one order,
 * and the order's outcome decides between an error text, a reload of the overview, and a toast
 * with a closed modal.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { Orders } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitFooter, KitNext, KitTitle, ModalRef, Overlays } from '@tx-q7700/kit';
import { CprNumberInputFormComponent } from '../add';
import { WealthActions } from '../contract';
import { WealthBffService } from '../store';

/** Invites another customer to share the overview. */
@Component({
  selector: 'my-finances-sharing-other-customer',
  imports: [CprNumberInputFormComponent, KitButton, KitFooter, KitNext, KitTitle, TranslatePipe],
  template: `
    <kit-title>{{ 'wealth.my-finances.sharing-other-customer.header' | translate }}</kit-title>
    <div class="kit-stack">
      <p>{{ 'wealth.my-finances.sharing-other-customer.description' | translate }}</p>
      <my-finances-cpr-number-input-form
        id="other-customer"
        [title]="'wealth.my-finances.sharing-other-customer.cpr-number' | translate"
        [message]="problem() && (problem() | translate)"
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
        [kitNext]="cprNumber() && problem() !== unknownCustomer ? null : 'other-customer'"
        (next)="invite()"
      >
        {{ 'wealth.my-finances.sharing-other-customer.invite-button' | translate }}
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
  private readonly orders = inject(Orders);

  /**
   * A field because the template compares `problem` with it. After this answer the button leads
   * back to the input until the number changes, while after the other errors the same number can
   * be sent again.
   */
  protected readonly unknownCustomer = 'wealth.my-finances.sharing-other-customer.unknown-customer';
  /** Empty until the number is complete. */
  protected readonly cprNumber = signal('');
  /** Translation key of the error message. */
  protected readonly problem = signal('');
  protected readonly isBusy = signal(false);

  protected change(cprNumber: string): void {
    // An incomplete number arrives as '', which also keeps the button from calling `invite`. An
    // error belongs to the number it was shown for, so an edit removes it.
    this.cprNumber.set(cprNumber);
    this.problem.set('');
  }

  protected async invite(): Promise<void> {
    // Read once, so that the check and the invitation use the same number even if the field
    // changes meanwhile.
    const cprNumber = this.cprNumber();
    this.isBusy.set(true);
    this.problem.set('');
    const {
      outcome,
      answer: isInvited,
      wasBinding,
      wasShownElsewhere,
    } = await this.orders.place(
      {
        name: this.translate.instant('wealth.my-finances.sharing-other-customer.order') as string,
        about: 'my finances',
        change: cprNumber,
      },
      async ({ prepare, need, send }) => {
        // A negative check is a normal end with the answer `false`. The outcome is still 'done',
        // which is how the unknown customer is told apart from a failure below.
        if (!(await prepare(this.gateway.canShareWith(cprNumber)))) return false;
        // Cancels if the customer has changed the number during the check.
        await need(this.cprNumber() === cprNumber);
        await send(this.gateway.createSharing(cprNumber));
        return true;
      },
    );
    this.isBusy.set(false);
    // Nothing was sent and the number is already another one, so no message is shown.
    if (outcome === 'cancelled') return;
    if (outcome === 'refused') this.problem.set('wealth.my-finances.sharing-other-customer.failed');
    else if (outcome !== 'done') this.problem.set('wealth.my-finances.sharing-other-customer.unknown-outcome');
    else if (!isInvited) this.problem.set(this.unknownCustomer);
    // Unless the gateway refused, the invitation may have been sent. The reloaded overview shows it.
    if (wasBinding && outcome !== 'refused') this.store.dispatch(WealthActions.bffRequest({}));
    if (!isInvited || wasShownElsewhere) return;
    const message = this.translate.instant('wealth.my-finances.sharing-other-customer.invited') as string;
    this.overlays.showToast({ message, messageType: 'success' });
    await this.modal.close();
  }
}
