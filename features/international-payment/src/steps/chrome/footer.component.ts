import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { AbstractControl } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitFooter, KitIcon, KitNext } from '@tx-q7700/kit';

/** The "next" button at the bottom of the modal. */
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
  /**
   * False enables the button. Otherwise a press shows what is missing: the invalid field on the page, the element with
   * this id, or the field of this control, whose check may still be running.
   */
  readonly nextDisabled = input<boolean | string | AbstractControl>(true);
  readonly nextClicked = output();
}
