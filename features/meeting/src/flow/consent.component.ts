/*
 * Shows a consent record with a checkbox and reports a change of the tick to the parent. The
 * record passes through a linked signal and its texts are sorted into display order. Clicks on
 * links in the text are handed to the linking service.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal, output } from '@angular/core';
import { LinkingService, MarkupPipe } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitOption } from '@tx-q7700/kit';
import { BooTextPipe } from '../gateway/boo-text.pipe';
import type { ConsentRecord } from '../gateway/contract';

/**
 * The position is the sorting rank, and a type that is not listed gets -1 and comes first. The
 * template shows only HEADER and BODY_TEXT.
 */
const ORDER = ['HEADER', 'NOTE', 'TITLE', 'BODY_TEXT', 'FOOT_NOTE'];

@Component({
  selector: 'boo-consent',
  imports: [BooTextPipe, KitCard, KitOption, MarkupPipe],
  host: { class: 'kit-stack', '(click)': 'openLink($event)' },
  template: `
    @if (record()) {
      <h2>{{ 'meeting.consent.title' | booText }}</h2>
      <p>{{ 'meeting.consent.intro' | booText }}</p>
      <hr class="kit-divider" />
      @for (part of texts(); track $index) {
        @if (part.type === 'HEADER') {
          <h3>{{ part.text }}</h3>
        } @else if (part.type === 'BODY_TEXT') {
          <div [innerHTML]="part.text | markup"></div>
        }
      }
      <kit-card id="boo-consent-answer">
        <kit-option [checked]="consentGiven()" (checkedChange)="updateConsentStatusEmitter.emit($event)">
          {{ 'meeting.consent.checkbox' | booText }}
        </kit-option>
      </kit-card>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConsentComponent {
  private readonly linking = inject(LinkingService);

  readonly consent = input<ConsentRecord | null>();
  readonly consentGiven = input(false);
  readonly updateConsentStatusEmitter = output<boolean>();

  /** Keeps showing the old consent while the next one is loaded. */
  protected readonly record = linkedSignal<ConsentRecord | null | undefined, ConsentRecord | undefined>({
    source: this.consent,
    computation: (consent, previous) => consent ?? previous?.value,
  });
  /**
   * filter also makes a copy, so sort does not reorder the array inside the record. BODY_TEXT,
   * FOOT_NOTE and HEADER have the ranks 3, 4 and 0, and come out as HEADER, BODY_TEXT, FOOT_NOTE.
   */
  protected readonly texts = computed(() =>
    this.record()!
      .texts.filter((part) => part)
      .sort((one, other) => ORDER.indexOf(one.type) - ORDER.indexOf(other.type)),
  );

  /** Links in the partner's text open outside the app. */
  protected openLink(event: Event): void {
    // The click may hit an element inside the link, such as bold text, so the nearest enclosing
    // link is looked up.
    const link = (event.target as Element).closest('a');
    if (!link) return;
    event.preventDefault();
    // Only links for the web, mail and phone can be opened. Ignore the error for any other link.
    if (link.href) this.linking.open(link.href).catch(() => undefined);
  }
}
