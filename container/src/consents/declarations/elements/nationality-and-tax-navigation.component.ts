import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  output,
  type OutputEmitterRef,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitFooter, KitIcon, KitNext } from '@tx-q7700/kit';
import { NationalityAndTaxNavigationService } from '../nationality-and-tax-navigation.service';

/** The footer with the buttons to go back and to continue. A page can add its own button between them. */
@Component({
  selector: 'tmq-nationality-and-tax-navigation',
  imports: [KitButton, KitFooter, KitIcon, KitNext, TranslatePipe],
  template: `
    <kit-footer>
      @if (hasPrevious()) {
        <!-- The phone's back key presses the button with this class. -->
        <button
          kitButton
          class="kit-back"
          iconOnly
          attentionLevel="4"
          [attr.aria-label]="'enrollment.nationality-and-tax.back-button-text' | translate"
          (click)="press(goPrevious)"
        >
          <kit-icon name="arrow-back" />
        </button>
      }
      <ng-content />
      @if (hasNext()) {
        <button kitButton size="lg" [kitNext]="missing()" (next)="press(goNext)">
          {{ 'enrollment.nationality-and-tax.continue-button-text' | translate }}
          <kit-icon name="arrow-more" />
        </button>
      }
    </kit-footer>
  `,
  styles: `
    .kit-back {
      flex: none;
      margin-inline: -12px auto;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NationalityAndTaxNavigationComponent {
  private readonly navigation = inject(NationalityAndTaxNavigationService);
  private readonly page = this.navigation.getCurrentUrl();

  /** The id of the element that the customer still has to fill in. */
  readonly missing = input<string | null>(null);
  readonly hasNext = input(false, { transform: booleanAttribute });
  readonly hasPrevious = input(false, { transform: booleanAttribute });
  readonly goNext = output();
  readonly goPrevious = output();

  /** Ignores the second press of a double click, which would skip the next page. */
  protected press(step: OutputEmitterRef<void>): void {
    if (this.navigation.getCurrentUrl() === this.page) step.emit();
  }
}
