/*
 * Shows the loading, empty, failed and outcome states side by side with fixed texts, so that they
 * can be compared without a server. Two signals drive what changes: one switches the first card
 * between placeholder and rows, the other marks both failure messages as busy. The receipt is a
 * component of its own, because it is opened in a modal through `Overlays` and closes itself
 * through its `ModalRef`.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { KitButton, KitCard, KitEmptyState, KitItem, KitSectionHeader } from '../display';
import { ModalRef } from '../overlays/modal-ref';
import { Overlays } from '../overlays/overlays';
import { KitFailed } from './failed';
import { KitLacking } from './lacking';
import { KitLoading } from './loading';
import { KitOutcome } from './outcome';
import { KitPlaceholder } from './placeholder';

export const title = 'Loading, empty, failed';

/**
 * The content of the receipt modal. Listening to `finish` is what makes `kit-outcome` render its
 * main button in a footer; without the listener the customer would see only the button for the
 * receipt. It needs a `ModalRef` from its injector, so it can't be placed directly in the
 * gallery's template.
 */
@Component({
  selector: 'kit-receipt-gallery',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton, KitOutcome],
  template: `
    <kit-outcome
      outcome="done"
      title="Godkendt"
      happened="125,50 kr. til Opsparingskonto, i dag"
      (finish)="modal.close()"
    >
      <button kitButton attentionLevel="3">Se kvittering</button>
    </kit-outcome>
  `,
})
class Receipt {
  protected readonly modal = inject(ModalRef);
}

/**
 * The placeholders created together share one announcement: the first whose 300 ms timer fires is
 * read aloud, and the others stay silent because less than 3000 ms have passed since. The outcomes
 * in the loop have no `finish` listener and so get no footer.
 */
@Component({
  selector: 'kit-states-gallery',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    KitButton,
    KitCard,
    KitEmptyState,
    KitFailed,
    KitItem,
    KitLacking,
    KitLoading,
    KitOutcome,
    KitPlaceholder,
    KitSectionHeader,
  ],
  styles: `
    .phone {
      position: relative;
      height: 34rem;
      border-radius: 24px;
      overflow: clip;
    }
    section {
      display: grid;
      align-content: start;
      gap: 12px;
    }
  `,
  template: `
    <div class="kit-columns">
      <section>
        <kit-section-header title="Rækker"
          ><button slot="end" kitButton attentionLevel="4" (click)="load()">Hent</button></kit-section-header
        >
        <kit-card>
          <kit-loading shape="rows" avatar what="dine betalinger" [loading]="isLoading()">
            @for (name of ['Strømlid Energi', 'Børnehuset', 'Havgården']; track name) {
              <kit-item>
                <h3>{{ name }}</h3>
                <p>I dag</p>
                <span slot="end" class="kit-amount">−1.248,50</span>
              </kit-item>
            }
          </kit-loading>
        </kit-card>
      </section>
      <section>
        <kit-section-header title="Kort" />
        <kit-placeholder shape="cards" what="dine kort" />
      </section>
      <section>
        <kit-section-header title="Beløb, graf, tekst" />
        <kit-placeholder shape="amount" />
        <kit-card><kit-placeholder shape="chart" /></kit-card>
        <kit-card><kit-placeholder shape="text" /></kit-card>
      </section>
      @for (each of outcomes; track each.outcome) {
        <section>
          <kit-outcome size="part" [outcome]="each.outcome" [title]="each.title" [subtitle]="each.subtitle">
            <button kitButton attentionLevel="3">Se kvittering</button>
          </kit-outcome>
        </section>
      }
      <section>
        <kit-section-header title="Kvittering" />
        <button kitButton attentionLevel="2" (click)="openReceipt()">Betal</button>
      </section>
      <section>
        <kit-section-header title="Tomt" />
        <kit-card>
          <kit-empty-state
            iconName="calendar"
            title="Ingen regninger på vej"
            subtitle="Når der kommer en, ser du den her to uger før."
          />
        </kit-card>
      </section>
      <section>
        <kit-section-header title="Kunne ikke hentes" />
        <kit-card>
          <kit-failed
            what="dine betalinger"
            subtitle="De bliver stadig betalt til tiden."
            [busy]="isTrying()"
            (retry)="retry()"
          />
        </kit-card>
      </section>
      <section>
        <kit-section-header title="Det kendte bliver" />
        <kit-failed kept what="nye posteringer" [busy]="isTrying()" (retry)="retry()" />
        <kit-card>
          <kit-item>
            <h3>Lønkonto</h3>
            <span slot="end" class="kit-amount">18.642,75</span>
          </kit-item>
        </kit-card>
      </section>
      <section>
        <kit-section-header title="En sum, der mangler noget" />
        <kit-card padding>
          <p class="kit-balance">3.412.800<small>,00</small></p>
          <kit-lacking [names]="['Bolig', 'Bil']" />
        </kit-card>
      </section>
      <div class="phone">
        <kit-empty-state
          size="blocking"
          iconName="warning"
          title="Ingen forbindelse"
          subtitle="Tjek dit netværk, og prøv igen."
          (retry)="retry()"
        />
      </div>
      <kit-empty-state
        size="page"
        iconName="inbox-outline"
        title="Ingen beskeder"
        subtitle="Skriv til din rådgiver, så svarer hun her."
      >
        <button kitButton>Skriv en besked</button>
      </kit-empty-state>
    </div>
  `,
})
export default class StatesGallery {
  private readonly overlays = inject(Overlays);
  /**
   * Starts as true, so the gallery opens with the placeholder. Without a `count` it draws 3 rows,
   * as many as the names that replace them.
   */
  protected readonly isLoading = signal(true);
  /**
   * Shared by both failure messages: a retry in one makes the button of the other busy too.
   */
  protected readonly isTrying = signal(false);
  /**
   * `as const` keeps each `outcome` a literal type, which the `Outcome` input requires; otherwise
   * it would widen to `string`. The loop tracks by `outcome`, so each value may occur only once.
   * An empty subtitle is left out of the text for screen readers.
   */
  protected readonly outcomes = [
    { outcome: 'done', title: 'Pengene er overført', subtitle: '' },
    { outcome: 'refused', title: 'Pengene er ikke overført', subtitle: 'Der er ikke penge nok på kontoen.' },
    {
      outcome: 'unknown',
      title: 'Vi ved endnu ikke, om pengene er overført',
      subtitle: 'Se din konto, før du prøver igen.',
    },
  ] as const;

  protected load(): void {
    // Toggles instead of loading once, so a second press brings the placeholder back. It is then a
    // new instance, which waits its 300 ms again before it shows.
    this.isLoading.update((isLoading) => !isLoading);
  }

  protected openReceipt(): void {
    // The result of the call is not used: nothing in the gallery depends on how or when the modal
    // closes.
    this.overlays.showModal({ title: 'Overfør penge', component: Receipt });
  }

  /** Each attempt fails again, so that the state stays visible. */
  protected retry(): void {
    this.isTrying.set(true);
    // Ends the attempt after 1 s, as long as `kit-failed` shows a press by itself, so the button
    // is busy for about one second in total, not two.
    setTimeout(() => this.isTrying.set(false), 1000);
  }
}
