import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonCheckbox } from '@ionic/angular';
import { KitCard, KitExpandable } from '@tx-q7700/kit';

/** One kind of cookies. */
@Component({
  selector: 'tmq-cookie-option',
  imports: [IonCheckbox, KitCard, KitExpandable],
  template: `
    <kit-card [flat]="disabled()" [class.is-disabled]="disabled()">
      <div class="option">
        <ion-checkbox
          [attr.aria-label]="title()"
          [checked]="checked()"
          [disabled]="disabled()"
          (ionChange)="onChange($event.detail.checked)"
        />
        <kit-expandable [title]="title()">
          <p class="kit-pre-line">{{ text() }}</p>
        </kit-expandable>
      </div>
    </kit-card>
  `,
  styles: `
    .option {
      display: grid;
      grid-template-columns: auto 1fr;
      align-items: start;
      padding-inline-start: var(--kit-space-s);
    }
    ion-checkbox {
      min-height: 4rem; /* as high as the header beside it */
    }
    .is-disabled {
      opacity: 0.6;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CookieOptionComponent {
  readonly checked = input(false);
  readonly disabled = input(false);
  readonly title = input('');
  readonly text = input('');
  readonly checkedChange = output<boolean>();

  protected onChange(checked: boolean): void {
    if (!this.disabled()) this.checkedChange.emit(checked);
  }
}
