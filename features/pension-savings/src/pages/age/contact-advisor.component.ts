/*
 * Loads the customer's adviser through the store and shows his name, his phone number and a button
 * for writing to him. The template looks for an adviser first, so an error is shown only if there
 * is none to display, and nothing is shown while the first request is under way. Writing opens the
 * host's correspondence modal with a subject and message already filled in. Its API is fetched on
 * the press, not in advance.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { ApiAcquisitionService, isNotLoaded, PhoneNumberPipe, PressService } from '@tx-q7700/corvelle-sdk';
import { CORRESPONDENCE_MODAL_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { KitAvatar, KitButton, KitCard, KitFailed, KitIcon, KitItem, loadInView, Overlays } from '@tx-q7700/kit';
import { PensionSavingsActions, selectPensionAdvisor, selectPensionAdvisorError } from '../../data';
import { PensionTrackingService } from '../../shared/pension-tracking.service';

/** Lets the customer call or write to his adviser. */
@Component({
  selector: 'contact-advisor',
  imports: [KitAvatar, KitButton, KitCard, KitFailed, KitIcon, KitItem, PhoneNumberPipe, TranslatePipe],
  styleUrl: './texts.css',
  styles: `
    kit-card {
      margin-top: var(--kit-space-s);
    }
    kit-item p {
      margin: 0;
    }
  `,
  template: `
    @if (advisor(); as advisor) {
      <h2>{{ 'contact-advisor.talk-to-advisor-header' | translate }}</h2>
      <p>{{ 'contact-advisor.talk-to-advisor-supplementary-text' | translate }}</p>
      <kit-card>
        <kit-item>
          @if (advisor.imageUrl) {
            <kit-avatar slot="start" size="sm" [imageSrc]="advisor.imageUrl" />
          }
          <h3 class="kit-bold">{{ advisor.name }}</h3>
          @if (advisor.phoneNumber; as number) {
            <p>
              <a class="kit-link" [href]="'tel:' + number">{{ (number | phoneNumber) ?? number }}</a>
            </p>
          }
          <button
            slot="end"
            kitButton
            iconOnly
            type="button"
            attentionLevel="3"
            [attr.aria-label]="'contact-advisor.write' | translate: { advisorName: advisor.name }"
            (click)="sendMessageToAdvisor()"
          >
            <kit-icon name="write-message" />
          </button>
        </kit-item>
      </kit-card>
    } @else if (hasFailed()) {
      <kit-failed [what]="'contact-advisor.what' | translate" (retry)="load()" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContactAdvisorComponent {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly overlays = inject(Overlays);
  private readonly presses = inject(PressService);
  private readonly store = inject(Store);
  private readonly tracking = inject(PensionTrackingService);
  private readonly translate = inject(TranslateService);
  protected readonly advisor = this.store.selectSignal(selectPensionAdvisor);
  protected readonly hasFailed = this.store.selectSignal(selectPensionAdvisorError);

  constructor() {
    loadInView(() => this.load());
  }

  /**
   * Runs when the component comes into view and again from the retry button.
   */
  protected load(): void {
    this.store.dispatch(PensionSavingsActions.advisorRequest());
  }

  /**
   * Handles its own failures with a toast, apart from the error that isNotLoaded recognises, which
   * rejects the returned promise.
   */
  protected async sendMessageToAdvisor(): Promise<void> {
    // Looks up the texts at the moment of the press, so they are in the language that is set then.
    const text = (key: string, parameters?: object) => this.translate.instant(key, parameters) as string;
    try {
      const api = await this.presses.unlessCustomerLeft(this.apis.getApi(CORRESPONDENCE_MODAL_API));
      // Without an API there is nothing to open, so the press ends quietly, with neither an event
      // nor a toast.
      if (!api) return;
      // The promise is kept instead of awaited at once. That way the event below is sent as soon
      // as the modal has been asked to open, not when the promise settles.
      const opened = api.openCorrespondenceModal({
        title: text('contact-advisor.send-message.title'),
        subject: text('contact-advisor.send-message.subject'),
        message: text('contact-advisor.send-message.message', { advisorName: this.advisor()?.name ?? '' }),
      });
      this.tracking.trackUserAction({ type: 'prg_pension_savings_open_correspondence_modal' });
      // Awaited inside the try block, so that a later rejection also leads to the toast. The event
      // has already been sent by then.
      await opened;
    } catch (error) {
      // This check has to come before the toast, or the customer would get the message about a
      // failed modal for this kind of error too.
      if (isNotLoaded(error)) throw error;
      this.overlays.showToast({ message: text('contact-advisor.send-message.failed'), messageType: 'warning' });
    }
  }
}
