/*
 * Leads the customer through the consent, with `view` deciding what is shown. The constructor
 * listens for the store's answers and then requests a challenge. A response brings up the tax
 * authority's page, while a failure offers a retry that sends the same request again. The answer
 * from that page goes to `finish`, which tells the caller about a consent and then either shows
 * the success message or closes the modal.
 */
import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitFailed, KitOutcome, KitPlaceholder, KitTitle, ModalRef } from '@tx-q7700/kit';
import {
  GetTaxConsentChallengeFailed,
  GetTaxConsentChallengeRequest,
  GetTaxConsentChallengeResponse,
} from '../tax-consent.store';
import { TaxAuthorityPageComponent } from './tax-authority-page.component';

/**
 * Shows the tax authority's page, on which the customer can consent. If he closes the modal before that, he has not
 * consented.
 */
@Component({
  selector: 'app-tax-consent-modal',
  imports: [KitButton, KitFailed, KitOutcome, KitPlaceholder, KitTitle, TaxAuthorityPageComponent, TranslatePipe],
  template: `
    <kit-title>{{ 'tax-consent.title' | translate }}</kit-title>
    @switch (view()) {
      @case ('loading') {
        <kit-placeholder shape="spinner" />
      }
      @case ('unavailable') {
        <kit-failed [title]="'tax-consent.unavailable' | translate" (retry)="requestChallenge()" />
      }
      @case ('tax-authority') {
        <app-tax-authority-page [challenge]="challenge" (answered)="finish($event)" />
      }
      @case ('success') {
        <kit-outcome
          outcome="done"
          size="part"
          [title]="'tax-consent.success.title' | translate"
          [subtitle]="'tax-consent.success.subtitle' | translate"
        >
          <button kitButton size="lg" data-testid="ok" (click)="close()">OK</button>
        </kit-outcome>
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
    }
    app-tax-authority-page {
      flex: 1;
    }
    kit-outcome,
    kit-failed,
    kit-placeholder {
      margin-block: auto;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TaxConsentModalComponent {
  private readonly modal = inject(ModalRef);
  private readonly store = inject(Store);

  readonly showSuccessMessage = input.required<boolean>();
  /** Called when the customer has consented. */
  readonly complete = input.required<() => void>();

  protected readonly view = signal<'loading' | 'unavailable' | 'tax-authority' | 'success'>('loading');
  protected challenge = '';

  constructor() {
    // Has to come before the first request, because `Actions` doesn't repeat earlier actions to
    // new subscribers.
    inject(Actions)
      .pipe(ofType(GetTaxConsentChallengeResponse, GetTaxConsentChallengeFailed), takeUntilDestroyed())
      .subscribe((answer) => {
        // Stored before `view` changes, because the page needs its challenge as soon as it is
        // created. The field isn't a signal; it is the change of `view` that makes the template
        // read it.
        if ('taxChallenge' in answer) this.challenge = answer.taxChallenge;
        this.view.set('taxChallenge' in answer ? 'tax-authority' : 'unavailable');
      });
    this.requestChallenge();
  }

  protected requestChallenge(): void {
    // On a retry, this replaces the failure with the spinner until the next answer arrives.
    this.view.set('loading');
    this.store.dispatch(GetTaxConsentChallengeRequest());
  }

  protected finish(hasConsented: boolean): void {
    // The first parentheses read the input and the second call the function in it. This happens
    // before the success message, so the caller knows of the consent even if the customer closes
    // the modal there. After a refusal, the modal closes without this call.
    if (hasConsented) this.complete()();
    if (hasConsented && this.showSuccessMessage()) this.view.set('success');
    else this.close();
  }

  protected close(): void {
    void this.modal.close();
  }
}
