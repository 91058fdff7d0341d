import { booleanAttribute, ChangeDetectionStrategy, Component, input, output, signal } from '@angular/core';
import { IonPopover } from '@ionic/angular';

/** A button that opens a list of actions. */
@Component({
  selector: 'kit-menu',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonPopover],
  template: `
    <span (click)="open($event)"><ng-content select="[slot=trigger]" /></span>
    <ion-popover [isOpen]="isOpen()" [event]="press()" [dismissOnSelect]="true" (didDismiss)="isOpen.set(false)">
      <ng-template><ng-content /></ng-template>
    </ion-popover>
  `,
})
export class KitMenu {
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly opened = output<void>();
  protected readonly isOpen = signal(false);
  protected readonly press = signal<Event | undefined>(undefined);

  protected open(press: Event): void {
    if (this.disabled()) return;
    this.press.set(press);
    this.isOpen.set(true);
    this.opened.emit();
  }
}
