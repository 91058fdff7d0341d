/*
 * Lets the customer answer yes or no to an offer of a talk, and sends that answer through the
 * store. On opening, the page clears the outcome of an earlier answer and then loads the
 * screening. The pending choice lives in the page, while the sent answer lives in a root service
 * and so survives leaving the page.
 */
import { Location } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, Injectable, signal } from '@angular/core';
import { IonRadioGroup } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import {
  KitButton,
  KitCard,
  KitEmptyState,
  KitFailed,
  KitFooter,
  KitOption,
  KitOutcome,
  KitPage,
  KitPlaceholder,
  loadInView,
} from '@tx-q7700/kit';
import { Go } from '../../core/contract';
import { ContactScreeningActions, ContactScreeningSelectors } from '../contract';

/** The last answer that was sent. The bank may confirm it after the customer has left the page and come back. */
@Injectable({ providedIn: 'root' })
class SentAnswer {
  /**
   * Undefined means that nothing has been sent since the app started; false is a real answer,
   * namely no.
   */
  readonly wantsContact = signal<boolean | undefined>(undefined);
}

/** Asks the customer whether he wants to talk about his investments. */
@Component({
  selector: 'qzi-contact-screening-page',
  imports: [
    IonRadioGroup,
    KitButton,
    KitCard,
    KitEmptyState,
    KitFailed,
    KitFooter,
    KitOption,
    KitOutcome,
    KitPage,
    KitPlaceholder,
    TranslatePipe,
  ],
  templateUrl: './contact-screening-page.component.html',
  styles: `
    .question {
      display: grid;
      gap: var(--kit-space-xs);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContactScreeningPageComponent {
  private readonly store = inject(Store);
  private readonly location = inject(Location);

  /**
   * The host is only there because URL needs an absolute base. The relative part drops the last
   * two segments, so "/a/b/c" becomes "/a/core", and pathname leaves out any query.
   */
  protected readonly investments = new URL('../core', `https://app${this.location.path()}`).pathname;
  protected readonly state = this.store.selectSignal(ContactScreeningSelectors.getContactScreeningState);
  protected readonly isSaving = computed(() => this.state().answer === 'saving');
  protected readonly wantsContact = inject(SentAnswer).wantsContact;
  /**
   * Kept apart from the sent answer, so picking another option doesn't alter what an outcome
   * refers to.
   */
  private readonly choice = signal<boolean | undefined>(undefined);
  /** True if the customer tried to send the form without a choice. */
  protected readonly isMissing = signal(false);

  /**
   * The reset removes a "saved" or "failed" left in the store by an earlier visit, which would
   * otherwise show at once.
   */
  constructor() {
    this.store.dispatch(ContactScreeningActions.resetContactScreeningAnswer());
    loadInView(() => this.load());
  }

  protected load(): void {
    this.store.dispatch(ContactScreeningActions.getContactScreeningRequest());
  }

  protected choose(answer: 'yes' | 'no'): void {
    this.choice.set(answer === 'yes');
    this.isMissing.set(false);
  }

  /**
   * Compares with undefined because false is a valid choice. The answer is remembered before the
   * action goes out, so it is in place when the state changes, and a second tap while saving does
   * nothing.
   */
  protected send(): void {
    const wantsContact = this.choice();
    if (wantsContact === undefined) this.isMissing.set(true);
    else if (!this.isSaving()) {
      this.wantsContact.set(wantsContact);
      this.store.dispatch(ContactScreeningActions.saveContactScreeningAnswerRequest({ wantsContact }));
    }
  }

  protected leave(): void {
    this.store.dispatch(Go.withUrl(this.investments));
  }
}
