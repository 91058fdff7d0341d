import { ChangeDetectionStrategy, Component, DestroyRef, effect, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitFooter, KitNext, KitTitle, ModalRef } from '@tx-q7700/kit';
import { DraftViewActions, selectWealthState } from '../contract';
import { WealthBffService } from '../store';
import { CprNumberInputFormComponent } from './cpr-number-input-form.component';

/** Creates a draft for two customers: the adviser enters the identity number of the second one. */
@Component({
  selector: 'my-finances-advisor-create-shared-view',
  imports: [CprNumberInputFormComponent, KitButton, KitFooter, KitNext, KitTitle, TranslatePipe],
  template: `
    <kit-title>{{ 'wealth.my-finances.advisor-create-shared-view.header' | translate }}</kit-title>
    <div class="kit-stack">
      <p>{{ 'wealth.my-finances.advisor-create-shared-view.description' | translate }}</p>
      <my-finances-cpr-number-input-form
        id="other-customer"
        [title]="'wealth.my-finances.advisor-create-shared-view.cpr-number' | translate"
        [message]="problem() && (problem() | translate)"
        [cprNoValid]="!problem()"
        (cprNo)="change($event)"
        (cprNoNotCompletelyFilled)="change('')"
      />
    </div>
    <kit-footer>
      <button
        kitButton
        id="create-shared-view-button"
        [class.is-busy]="isBusy()"
        [kitNext]="cprNumber() && problem() !== unknownCustomer ? null : 'other-customer'"
        (next)="create()"
      >
        {{ 'wealth.my-finances.advisor-create-shared-view.create-button' | translate }}
      </button>
    </kit-footer>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AdvisorCreateSharedViewComponent {
  private readonly store = inject(Store);
  private readonly gateway = inject(WealthBffService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly state = this.store.selectSignal(selectWealthState);

  protected readonly unknownCustomer = 'wealth.my-finances.advisor-create-shared-view.unknown-customer';
  /** Empty until the number is complete. */
  protected readonly cprNumber = signal('');
  /** Translation key of the error message. */
  protected readonly problem = signal('');
  protected readonly isBusy = signal(false);

  constructor() {
    const modal = inject(ModalRef);
    effect(() => {
      const { flags, status } = this.state();
      if (flags.closeDraftModal) void modal.close();
      // The draft is not being created (any more), so the button can be pressed again. A toast has reported any
      // failure.
      else if (typeof status.loadingStatus !== 'number') this.isBusy.set(false);
    });
  }

  protected change(cprNumber: string): void {
    this.cprNumber.set(cprNumber);
    this.problem.set('');
  }

  protected create(): void {
    if (this.isBusy()) return;
    const cprNumber = this.cprNumber();
    this.isBusy.set(true);
    this.problem.set('');
    this.gateway
      .canShareWith(cprNumber)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (canShare) => {
          // The adviser has changed the number while it was being checked.
          if (this.cprNumber() !== cprNumber) this.isBusy.set(false);
          else if (canShare) this.store.dispatch(DraftViewActions.createDraft({ cprNumber }));
          else this.refuse(this.unknownCustomer);
        },
        error: () => this.refuse('wealth.my-finances.advisor-create-shared-view.check-failed'),
      });
  }

  private refuse(problem: string): void {
    this.problem.set(problem);
    this.isBusy.set(false);
  }
}
