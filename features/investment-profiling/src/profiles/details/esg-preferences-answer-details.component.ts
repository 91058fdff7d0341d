/*
 * Displays sustainability preferences in a card, from two profiles that the parent passes in. The
 * rows of the adjusted profile are always there, with its action button if it has one. The
 * customer's own profile is optional: if it is present, its rows follow in an expandable that
 * starts open, the heading changes, and the rows above lose their bottom padding. Data only flows
 * in; the action is left to the user actions component.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitExpandable, KitItem } from '@tx-q7700/kit';
import { type AnswerProfile, ProfilingIcon } from '../../contract';
import { DetailsCardComponent } from '../../display/details-card.component';
import { IconComponent } from '../../display/icon.component';
import { ItemComponent } from '../../display/item.component';
import { UserActionsComponent } from '../../display/user-actions.component';

/** The sustainability preferences that apply to a profile. If the customer chose others, his own are shown below. */
@Component({
  selector: 'tmq-oip-esg-preferences-answer-details',
  imports: [
    DetailsCardComponent,
    IconComponent,
    ItemComponent,
    KitExpandable,
    KitItem,
    TranslatePipe,
    UserActionsComponent,
  ],
  template: `
    @let adjusted = adjustedESGProfile();
    @let customer = customerESGProfile();
    <tmq-oip-details-card [marginTop]="false" [title]="'investmentProfileDetails.esg.sustainability' | translate">
      <kit-item>
        <tmq-oip-icon slot="start" [icon]="icon" />
        <h3 class="kit-bold">{{ mainCardTitle() | translate }}</h3>
        @if (adjusted.userActionButton; as action) {
          <tmq-oip-user-actions slot="end" modalContext="details" [actions]="[action]" />
        }
      </kit-item>
      <div class="details" [class.is-last]="!customer">
        @for (item of adjusted.details; track $index) {
          <tmq-oip-item [title]="item.label.title" [value]="item.value.title" />
        }
      </div>
      @if (customer) {
        <kit-expandable expanded [title]="'investmentProfileDetails.esg.yourEsgAnswers' | translate">
          <div class="details in-expandable">
            @for (item of customer.details; track $index) {
              <tmq-oip-item [title]="item.label.title" [value]="item.value.title" />
            }
          </div>
        </kit-expandable>
      }
    </tmq-oip-details-card>
  `,
  styles: `
    :host {
      display: block;
    }
    .details {
      padding-top: var(--kit-space-xs);
    }
    .is-last {
      padding-bottom: var(--kit-space-xs);
    }
    /* Removes the space that "kit-expandable" adds on both sides. These rows have their own. */
    .in-expandable {
      margin-inline: calc(-1 * var(--kit-inset));
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EsgPreferencesAnswerDetailsComponent {
  /** The preferences after the bank has adjusted them. */
  readonly adjustedESGProfile = input.required<AnswerProfile>();
  /**
   * If this is left out or null, the card has just one block, and the adjusted rows count as the
   * customer's answers.
   */
  readonly customerESGProfile = input<AnswerProfile | null>();

  /**
   * Templates can only read members of the class, so the enum value needs a field.
   */
  protected readonly icon = ProfilingIcon.Sustainability;
  /**
   * Gives a translation key, which the template translates. The key `yourEsgAnswers` must always
   * head the customer's own answers. Without a customer profile those are the main rows; with one,
   * the expandable takes that key and the main rows are headed as the chosen strategy.
   */
  protected readonly mainCardTitle = computed(() =>
    this.customerESGProfile()
      ? 'investmentProfileDetails.esg.chosenInvestmentStrategy'
      : 'investmentProfileDetails.esg.yourEsgAnswers',
  );
}
