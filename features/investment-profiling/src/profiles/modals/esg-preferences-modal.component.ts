/*
 * Runs the form in which the customer answers the sustainability questions of a profile. The
 * answers start from those marked as selected in `preferences`, and `choose` changes them. The
 * first question decides whether the others are asked, and `missing` points at the first visible
 * one without an answer. `submit` sends the visible answers through the gateway and leaves the
 * saving to `ProfileChangeService`.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal } from '@angular/core';
import { IonRadioGroup, IonSelect, IonSelectOption } from '@ionic/angular';
import { KitButton, KitCard, KitFooter, KitFormField, KitNext, KitOption, KitTitle } from '@tx-q7700/kit';
import { InvestmentProfilingService } from '../../api/investment-profiling.service';
import type { EsgAnswers, EsgPreferences } from '../../contract';
import { ProfileChangeService } from '../profile-change.service';

/**
 * The id of the answer that brings up the other questions. It must equal the id in the data, not
 * the text shown.
 */
const YES = 'yes';

/** Lets the customer change the sustainability preferences of a profile. */
@Component({
  selector: 'tmq-oip-esg-preferences-modal',
  imports: [
    IonRadioGroup,
    IonSelect,
    IonSelectOption,
    KitButton,
    KitCard,
    KitFooter,
    KitFormField,
    KitNext,
    KitOption,
    KitTitle,
  ],
  templateUrl: './esg-preferences-modal.component.html',
  styles: `
    kit-form-field ion-radio-group {
      justify-items: stretch;
    }
    /* Shows the fields side by side if there is enough room. */
    .two {
      --narrowest: 10rem;
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(100%, var(--narrowest)), 1fr));
      gap: var(--kit-space-xs) var(--kit-space-s);
    }
    .indicators {
      --narrowest: 14rem;
      align-items: end;
    }
    /* Same style as the labels of the other fields. */
    .indicators p {
      margin-bottom: 6px;
      font-weight: var(--kit-font-weight-medium);
    }
    h2 {
      margin-bottom: var(--kit-space-xs);
    }
  `,
  providers: [ProfileChangeService],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EsgPreferencesModalComponent {
  private readonly gateway = inject(InvestmentProfilingService);
  /**
   * Provided by this component, so each open modal has an instance of its own.
   */
  protected readonly change = inject(ProfileChangeService);

  readonly investmentProfileId = input.required<string>();
  readonly preferences = input.required<EsgPreferences>();

  /**
   * Maps question ids to answer ids. The customer's choices overwrite entries, but new
   * `preferences` start the map afresh.
   */
  protected readonly answers = linkedSignal<EsgAnswers>(() => {
    const { esgInInvestment, si, taxonomy, paiIndicators } = this.preferences();
    return Object.fromEntries(
      [esgInInvestment, si, taxonomy, ...paiIndicators].flatMap(({ id, answers }) => {
        // A question without a selected answer gets no entry, which is how `missing` finds it. If
        // only 'yes' and one stance are selected, the map has two entries.
        const selected = answers.find((answer) => answer.selected);
        return selected ? [[id, selected.id]] : [];
      }),
    );
  });
  protected readonly isSustainable = computed(() => this.answers()[this.preferences().esgInInvestment.id] === YES);
  /** The visible questions, with the ids of their fields. */
  private readonly asked = computed(() => {
    // With 'no' only the first question is asked. With 'yes' and four indicators there are 1 + 2 +
    // 4 = 7, in the order in which `missing` searches them.
    const { esgInInvestment, si, taxonomy, paiIndicators } = this.preferences();
    return [
      { question: esgInInvestment, field: 'esg-in-investment' },
      ...(this.isSustainable()
        ? [
            { question: si, field: 'si-answer' },
            { question: taxonomy, field: 'taxonomy-answer' },
            ...paiIndicators.map((question, index) => ({ question, field: `pai-${index}-answer` })),
          ]
        : []),
    ];
  });
  /** The id of the first field without an answer. */
  protected readonly missing = computed(() => this.asked().find(({ question }) => !this.answers()[question.id])?.field);

  /**
   * Answers to hidden questions stay in the map, so they are back if the customer returns to
   * 'yes'.
   */
  protected choose(question: string, answer: string): void {
    this.answers.update((answers) => ({ ...answers, [question]: answer }));
  }

  protected submit(): void {
    const id = this.investmentProfileId();
    // Leaves out answers to hidden questions. The `!` relies on `missing` being undefined: this
    // method doesn't check it.
    const answers = Object.fromEntries(this.asked().map(({ question }) => [question.id, this.answers()[question.id]!]));
    void this.change.save(
      `sustainability of profile ${id}`,
      answers,
      this.gateway.changeEsgPreferences(id, answers),
      'investmentProfileDetails.esg.preferencesSaved',
    );
  }
}
