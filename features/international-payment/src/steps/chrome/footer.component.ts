import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { AbstractControl } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitFooter, KitIcon, KitNext } from '@tx-q7700/kit';

/** The way on, at the bottom edge of the modal. */
@Component({
  selector: 'app-footer',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton, KitFooter, KitIcon, KitNext, TranslatePipe],
  template: `
    <kit-footer>
      <button kitButton size="lg" data-testid="button-next" [kitNext]="nextDisabled()" (next)="nextClicked.emit()">
        {{ 'create-payment.ui.footer.next-btn' | translate }}
        <kit-icon name="arrow-more" />
      </button>
    </kit-footer>
  `,
})
export class FooterComponent {
  /** Where a press shall show what is missing: the id of that, or its field while that is being checked. */
  readonly nextDisabled = input<boolean | string | AbstractControl>(true);
  readonly nextClicked = output();
}
