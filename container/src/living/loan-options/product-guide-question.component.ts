/*
 * Shows one step of the guide: a question with two radio buttons, an advice with a button to
 * accept it, or both if the entry has both texts. It stores nothing itself. A choice is emitted as
 * a copy of the question with the answer filled in, and the marked option changes when the parent
 * passes the updated question back.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { IonRadioGroup } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { MarkupPipe } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitCard, KitOption } from '@tx-q7700/kit';
import type { GuideQuestion } from './contract';

/** A yes-or-no question of the guide, or the advice at its end. */
@Component({
  selector: 'qzl-product-guide-question',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonRadioGroup, KitButton, KitCard, KitOption, MarkupPipe, TranslatePipe],
  template: `
    @if (question().question; as text) {
      <h3 data-testid="question" class="kit-bold" [id]="labelId()">{{ text }}</h3>
      <ion-radio-group
        data-testid="radio_group"
        [attr.aria-labelledby]="labelId()"
        [value]="chosen()"
        (ionChange)="choose($event.detail.value)"
      >
        <kit-card>
          <kit-option value="true" data-testid="radio_true">{{ 'living_yes' | translate }}</kit-option>
          <kit-option value="false" data-testid="radio_false">{{ 'living_no' | translate }}</kit-option>
        </kit-card>
      </ion-radio-group>
    }
    @if (question().adviceText; as advice) {
      <h3 data-testid="advice" class="kit-bold">{{ 'filter_product_guide_result' | translate }}</h3>
      <kit-card hasPadding><div [innerHTML]="advice | markup"></div></kit-card>
      <button kitButton size="lg" expand (click)="finalAdvice.emit(question())">
        {{ 'filter_product_guide_button_text' | translate }}
      </button>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--kit-space-xs);
    }
    button {
      margin-top: var(--kit-space-xs);
    }
  `,
})
export class ProductGuideQuestionComponent {
  /**
   * The `id` has to survive the round trip, as the store uses it to find which question was
   * answered.
   */
  readonly question = input.required<GuideQuestion>();
  /** Emits the question with the customer's answer. */
  readonly answer = output<GuideQuestion>();
  /** The customer accepts the advice. */
  readonly finalAdvice = output<GuideQuestion>();

  /**
   * Links the heading to the radio group for screen readers. Ids differ between questions, so
   * several can be on the page at once; 'guide' stands in when there is none.
   */
  protected readonly labelId = computed(() => `${this.question().id ?? 'guide'}-label`);
  /**
   * The radio options have text values, so true becomes 'true'. An unanswered question gives
   * undefined, which marks neither option.
   */
  protected readonly chosen = computed(() => this.question().answer?.toString());

  protected choose(value: unknown): void {
    // Only the text 'true' counts as yes; any other value is taken as no. The input object is
    // copied, not changed.
    this.answer.emit({ ...this.question(), answer: value === 'true' });
  }
}
