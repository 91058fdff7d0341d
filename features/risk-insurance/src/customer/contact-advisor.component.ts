/*
 * Builds a prefilled message to the customer's adviser and opens it in the host's correspondence
 * window. The adviser and the income come from the store as signals, while load() only dispatches
 * the request whose result later shows up in those signals. Sending first gets the host API, then
 * opens the window with translated texts, then records the action. Most failures end in a warning
 * toast.
 */
import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import {
  type Amount,
  AmountService,
  ApiAcquisitionService,
  isNotLoaded,
  PhoneNumberPipe,
  PressService,
} from '@tx-q7700/corvelle-sdk';
import { CORRESPONDENCE_MODAL_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { KitAvatar, KitButton, KitCard, KitFailed, KitIcon, KitItem, KitSectionHeader, Overlays } from '@tx-q7700/kit';
import { RiskInsuranceActions, selectAdvisor, selectAdvisorError, selectIncome } from '../contract';
import { RiskInsuranceTelemetryService } from '../data';

/** Lets the customer call or write to his adviser about his insurances. */
@Component({
  selector: 'contact-advisor',
  imports: [
    KitAvatar,
    KitButton,
    KitCard,
    KitFailed,
    KitIcon,
    KitItem,
    KitSectionHeader,
    PhoneNumberPipe,
    TranslatePipe,
  ],
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--kit-space-xs);
    }
  `,
  templateUrl: './contact-advisor.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContactAdvisorComponent {
  private readonly amounts = inject(AmountService);
  private readonly apis = inject(ApiAcquisitionService);
  private readonly overlays = inject(Overlays);
  private readonly presses = inject(PressService);
  private readonly store = inject(Store);
  private readonly telemetry = inject(RiskInsuranceTelemetryService);
  private readonly translate = inject(TranslateService);
  private readonly income = this.store.selectSignal(selectIncome);

  protected readonly advisor = this.store.selectSignal(selectAdvisor);
  protected readonly hasFailed = this.store.selectSignal(selectAdvisorError);
  protected readonly phoneNumber = computed(() => this.advisor()?.phoneNumber);
  /** Keeps the last known income if the store no longer has one. */
  private readonly monthlyIncome = linkedSignal<number | undefined, Amount | undefined>({
    source: () => this.income()?.monthlyIncome,
    // A zero counts as unknown too. After 30000 the value is { amount: 30000, currencyCode: 'DKK'
    // }, and a later 0 or undefined returns that same object. `before` is the result of the
    // previous computation, so it is undefined the first time and the signal then stays undefined
    // without an income.
    computation: (amount, before) => (amount ? { amount, currencyCode: 'DKK' } : before?.value),
  });

  protected load(): void {
    this.store.dispatch(RiskInsuranceActions.advisorRequest());
  }

  protected async sendMessageToAdvisor(): Promise<void> {
    // Read before the first await, so the message carries the income from the moment of the click.
    // The adviser's name is read afterwards, when the texts are built.
    const income = this.monthlyIncome();
    const text = (name: string, parameters?: object) => this.translate.instant(name, parameters) as string;
    try {
      const api = await this.presses.unlessCustomerLeft(this.apis.getApi(CORRESPONDENCE_MODAL_API));
      // Without an API the method ends silently, with neither a toast nor telemetry.
      if (!api) return;
      // The promise is kept and awaited only after the tracking call, so the action is recorded
      // even if the promise rejects later. An unknown income appears as "?" in the message, and a
      // missing adviser as an empty name.
      const opened = api.openCorrespondenceModal({
        title: text('risk-insurance.contact-advisor.send-message.title'),
        subject: text('risk-insurance.contact-advisor.send-message.subject'),
        message: text('risk-insurance.contact-advisor.send-message.message', {
          advisorName: this.advisor()?.name ?? '',
          monthlyIncome: income ? this.amounts.formatAmount(income, { digitsInfo: '1.0-0' }) : '?',
        }),
      });
      this.telemetry.trackUserAction({ type: 'prg_risk_insurance_open_correspondence_modal' });
      await opened;
    } catch (error) {
      // Errors that isNotLoaded recognises go on to the caller instead of becoming a toast. All
      // others stop here.
      if (isNotLoaded(error)) throw error;
      this.overlays.showToast({
        message: text('risk-insurance.contact-advisor.send-message.failed'),
        messageType: 'warning',
      });
    }
  }
}
