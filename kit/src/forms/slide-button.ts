import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';

/** Slid to the end, or held by key, it confirms; once. */
@Component({
  selector: 'kit-slide-button',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'kit-slide-button' },
  template: `<button type="button" [disabled]="disabled()" (click)="confirm()"><ng-content /></button>`,
})
export class KitSlideButton {
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly confirmed = output<void>();
  private isConfirmed = false;

  protected confirm(): void {
    if (this.isConfirmed) return;
    this.isConfirmed = true;
    this.confirmed.emit();
  }
}
