/*
 * Lets the customer choose who pays the transfer costs, showing the fee of each option where one
 * is known. The fixed options are joined once with the fees from the payment state, and the radio
 * group writes the choice to the `selected` signal. Since a value is selected from the start, the
 * footer is never disabled. Submitting stores the choice and leaves the step with a history, from
 * which `selected` is restored when the step is created again.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { IonRadioGroup } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitOption } from '@tx-q7700/kit';
import { COST_DISTRIBUTION, type CostDistribution, TRANSFER_FEES } from '../../contract';
import { CurrencyPipe, FooterComponent, HeaderComponent, stepController } from '../chrome';

interface CostHistory {
  costDistribution: CostDistribution;
}

/**
 * The order here is the order on the screen. Each `value` has to equal the `costDistribution` of a
 * transfer fee for that fee to be found, and it is also what gets stored on submit. The texts are
 * translation keys, translated in the template.
 */
const OPTIONS: readonly { value: CostDistribution; title: string; description: string }[] = [
  {
    value: 'SHARED',
    title: 'create-payment.views.cost-distribution.shared.title',
    description: 'create-payment.views.cost-distribution.shared.description',
  },
  {
    value: 'DEBTOR',
    title: 'create-payment.views.cost-distribution.debtor.title',
    description: 'create-payment.views.cost-distribution.debtor.description',
  },
  {
    value: 'CREDITOR',
    title: 'create-payment.views.cost-distribution.creditor.title',
    description: 'create-payment.views.cost-distribution.creditor.description',
  },
];

/** Asks who pays the costs. By default they are shared. */
@Component({
  selector: 'app-cost-distribution',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CurrencyPipe, FooterComponent, HeaderComponent, IonRadioGroup, KitCard, KitOption, TranslatePipe],
  host: { class: 'kit-stack' },
  template: `
    <app-header headerText="create-payment.views.cost-distribution.header" />
    <ion-radio-group
      data-testid="cost-distribution"
      [attr.aria-label]="'create-payment.views.cost-distribution.header' | translate"
      [value]="selected()"
      (ionChange)="selected.set($event.detail.value)"
    >
      <kit-card>
        @for (option of options; track option.value) {
          <kit-option [value]="option.value">
            <h3>{{ option.title | translate }}</h3>
            <p>{{ option.description | translate }}</p>
            @if (option.fee; as fee) {
              <p>
                {{
                  'create-payment.views.cost-distribution.fee'
                    | translate: { amount: +fee.value | currency: fee.currencyCode : 'alwaysShowCurrency' }
                }}
              </p>
            }
          </kit-option>
        }
      </kit-card>
    </ion-radio-group>
    <p class="kit-text-sml">{{ 'create-payment.views.cost-distribution.extended-description' | translate }}</p>
    <app-footer [nextDisabled]="false" (nextClicked)="submitCostDistribution()" />
  `,
})
export class CostDistributionComponent {
  /**
   * The history is read through a callback because `selected` is initialized only after the
   * controller. That order is needed, since `selected` takes its first value from the controller.
   */
  private readonly controller = stepController<CostHistory>(() => this.getHistory());

  private readonly fees = this.controller.getState(TRANSFER_FEES);
  /**
   * An earlier choice wins over the default when the customer returns to this step.
   */
  protected readonly selected = signal(this.controller.history?.costDistribution ?? 'SHARED');
  /**
   * Adds the fee to a copy of each option. If the state has fees for `SHARED` and `DEBTOR` only,
   * `CREDITOR` gets an undefined fee and its row is shown without a fee line, but it can still be
   * chosen.
   */
  protected readonly options = OPTIONS.map((option) => ({
    ...option,
    fee: this.fees.find(({ costDistribution }) => costDistribution === option.value)?.fee,
  }));

  protected submitCostDistribution(): void {
    // Stored before the exit, so that whatever the exit starts can already read it.
    this.controller.produceState(COST_DISTRIBUTION, this.selected());
    this.controller.exit('FORWARD', this.getHistory());
  }

  private getHistory(): CostHistory {
    return { costDistribution: this.selected() };
  }
}
