import { ChangeDetectionStrategy, Component, computed, effect, inject, input } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { Platform } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { KEYBOARD_PLUGIN } from '@tx-q7700/corvelle-sdk';
import { KitFormField, KitInput, KitNumber } from '@tx-q7700/kit';
import { NotificationSettingsActions, NotificationSettingsSelectors } from '../settings/notification-settings.store';
import type { DetailsSectionType, InputNumberItem } from '../settings/records';

const HIGHEST = 10_000_000;

/** The field for the amount that triggers a notification, in whole kroner. */
@Component({
  selector: 'nfs-number-input',
  imports: [KitFormField, KitInput, KitNumber, ReactiveFormsModule, TranslatePipe],
  template: `
    @if (inputItem()) {
      <kit-form-field [hasError]="!!error()" [message]="error() ? (error()! | translate) : ''">
        <input
          kitInput
          kitNumber
          data-testid="threshold"
          [attr.aria-label]="label()"
          [formControl]="amount"
          [min]="lowest()"
          [max]="highest"
          (keydown.enter)="hideKeyboard()"
        />
      </kit-form-field>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NumberInputComponent {
  readonly inputItem = input<InputNumberItem>();
  readonly detailsSectionType = input.required<DetailsSectionType>();
  /** For screen readers only, because the heading above shows the same text. */
  readonly label = input<string>();

  private readonly store = inject(Store);
  private readonly keyboard = inject(Platform).is('hybrid') ? inject(KEYBOARD_PLUGIN) : undefined;
  protected readonly error = this.store.selectSignal(
    NotificationSettingsSelectors.getSectionError('ACCOUNT_THRESHOLD'),
  );
  protected readonly highest = HIGHEST;
  protected readonly lowest = computed(() => (this.inputItem()?.validator === 'NUMBER' ? -HIGHEST : 1));
  protected readonly amount = new FormControl<number | null>(null);
  private shown: number | null = null;

  constructor() {
    effect(() => {
      const { value } = this.inputItem() ?? {};
      const amount = value === '' || value == null ? null : Number(value);
      // Don't change the text while the customer is typing.
      if (amount !== this.shown) this.show(amount);
    });
    // Saves each change to the store at once, because the save button doesn't always take the focus from the field.
    this.amount.valueChanges.pipe(takeUntilDestroyed()).subscribe((amount) => this.take(amount));
  }

  protected hideKeyboard(): void {
    void this.keyboard?.hide();
  }

  private take(amount: number | null): void {
    // The field itself only prevents amounts that are too high.
    if (amount !== null && amount < -HIGHEST) return this.show(this.shown);
    const isEmpty = amount === null || (amount === 0 && this.lowest() > 0);
    this.shown = isEmpty ? null : amount;
    this.store.dispatch(
      NotificationSettingsActions.updateInputItem({
        sectionType: this.detailsSectionType(),
        newState: { ...this.inputItem(), value: isEmpty ? '' : String(amount) },
      }),
    );
  }

  private show(amount: number | null): void {
    this.shown = amount;
    this.amount.setValue(amount, { emitEvent: false });
  }
}
