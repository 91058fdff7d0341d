/*
 * Shows an HTML string in a card and sends presses on its links to the in-app browser. The string
 * goes through the markup pipe into `innerHTML`. Elements inserted that way don't get Angular's
 * scoping attribute, so encapsulation is off, and each style rule starts with `.sign-text` to keep
 * it from reaching the rest of the page. A press inside the text arrives as `childClicked` and
 * ends in `open`.
 */
import { ChangeDetectionStrategy, Component, inject, input, ViewEncapsulation } from '@angular/core';
import { MarkupPipe } from '@tx-q7700/corvelle-sdk';
import { KitCard } from '@tx-q7700/kit';
import { type ClickedChild, ClickOnChildDirective, InAppBrowserService } from '../../../core';

/** The text to sign, as the bank wrote it. It is always in Danish. Its links open in a browser above the page. */
@Component({
  selector: 'tmq-sign-text',
  imports: [ClickOnChildDirective, KitCard, MarkupPipe],
  template: `<kit-card hasPadding>
    <div class="sign-text" lang="da" tmqClickOnChild [innerHTML]="html() | markup" (childClicked)="open($event)"></div>
  </kit-card>`,
  styles: `
    .sign-text {
      display: grid;
      gap: var(--kit-space-xs);
      overflow-wrap: anywhere;
    }
    .sign-text :is(ul, ol) {
      padding-inline-start: 1.25em;
      list-style: revert;
    }
    .sign-text table {
      width: 100%;
      border-collapse: collapse;
    }
    .sign-text :is(th, td) {
      padding: 12px 0;
      border-top: 1px solid var(--kit-line);
      font-weight: inherit;
      text-align: start;
      vertical-align: top;
    }
    .sign-text :is(th, td:first-child:not(:only-child)) {
      min-width: min(6rem, 30vw);
      padding-inline-end: var(--kit-space-s);
      color: var(--kit-text-color-semi-dark);
    }
    .sign-text td:last-child:not(:only-child) {
      text-align: end;
    }
    .sign-text > table:last-child tr:last-child > * {
      padding-bottom: 0;
    }
  `,
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SignTextComponent {
  private readonly browser = inject(InAppBrowserService);
  readonly html = input.required<string>();

  protected open({ attributes: { href } }: ClickedChild): void {
    // Only absolute web addresses are opened, in any letter case, so `HTTPS:` passes. Relative
    // links and schemes such as `mailto:` do nothing. An undefined `href` is tested as the text
    // "undefined", which doesn't match either.
    if (/^https?:/i.test(href)) this.browser.open(href, 'sign-text');
  }
}
