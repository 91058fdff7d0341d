/*
 * Shows the help items as an accordion and passes their content through the `markup` pipe before
 * it is set as HTML. Without `help`, a notice takes the place of the accordion. Two flags decide
 * about the parts around it: the title with the introduction, and the footer.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MarkupPipe } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitEmptyState, KitTitle } from '@tx-q7700/kit';
import type { TradingAccessHelp } from '../contract';
import {
  TradingAccessAccordionComponent,
  TradingAccessAccordionItemComponent,
} from './trading-access-accordion.components';

/** Help about the class that the customer can read before the quiz. */
@Component({
  selector: 'cx3-trading-access-quiz-help',
  imports: [
    KitCard,
    KitEmptyState,
    KitTitle,
    MarkupPipe,
    TradingAccessAccordionComponent,
    TradingAccessAccordionItemComponent,
    TranslatePipe,
  ],
  host: { class: 'kit-stack' },
  template: `
    @if (!inline()) {
      <kit-title>{{ 'trading-access.help.title' | translate }}</kit-title>
      <p>{{ 'trading-access.help.introduction' | translate }}</p>
    }
    @if (help(); as help) {
      <kit-card>
        <cx3-trading-access-accordion>
          @for (item of help.helpItems; track $index) {
            <cx3-trading-access-accordion-item
              [title]="item.headline"
              [subTitle]="item.subheader"
              [tabIndex]="$index + 1"
            >
              <div [innerHTML]="item.content | markup"></div>
            </cx3-trading-access-accordion-item>
          }
        </cx3-trading-access-accordion>
      </kit-card>
      @if (includeFooter() && help.footer; as footer) {
        <hr class="kit-divider" />
        <div>
          <h2>{{ footer.headline }}</h2>
          <p [innerHTML]="footer.content | markup"></p>
        </div>
      }
    } @else {
      <kit-empty-state iconName="information" [title]="'trading-access.help.missing' | translate" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradingAccessQuizHelpComponent {
  /**
   * Undefined leads to the notice that help is missing. An object with an empty `helpItems`
   * doesn't: it gives an empty accordion.
   */
  readonly help = input<TradingAccessHelp>();
  /**
   * If true, the title and the introduction are left out. Through `booleanAttribute` the bare
   * attribute `inline` counts as true, and the text `false` as false.
   */
  readonly inline = input(false, { transform: booleanAttribute });
  /**
   * The footer needs both this flag and a `footer` in the help, so setting the flag for help
   * without a footer changes nothing.
   */
  readonly includeFooter = input(false, { transform: booleanAttribute });
}
