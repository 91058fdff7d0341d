import { NgTemplateOutlet } from '@angular/common';
import {
  type AfterContentChecked,
  afterNextRender,
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { IonItem, IonItemSliding } from '@ionic/angular';
import { KitIcon } from '../icons';
import { KitPressable } from './pressable';
import type { Size } from './size';

const CONTROLS = 'ion-checkbox, ion-radio, ion-toggle';
/** In characters: of a row with a longer text only the heading names its control. */
const LONGEST_NAME = 120;
let count = 0;

/** A row: a name with its details, and what stands at its start and end. */
@Component({
  selector: 'kit-item',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonItem, KitIcon, NgTemplateOutlet],
  hostDirectives: [{ directive: KitPressable, inputs: ['pressable: selectable', 'disabled'] }],
  host: {
    class: 'kit-item',
    '[class]': 'size()',
    '[class.is-selected]': 'selected()',
    '[class.has-control]': 'hasControl()',
    '[attr.aria-current]': 'selected() && !pressable.partRole() ? true : null',
  },
  template: `
    <ng-template #row>
      <div class="kit-item-row">
        <ng-content select="[slot=outside]" />
        <ng-content select="[slot=start]" />
        <div class="kit-item-main" [class.leads-on]="disclosure()">
          <div
            #text
            class="kit-item-text"
            [id]="textId"
            [attr.role]="pressable.partRole()"
            [attr.tabindex]="pressable.partRole() && 0"
            [attr.aria-current]="selected() && pressable.partRole() ? true : null"
          >
            <ng-content />
          </div>
          <div class="kit-item-end"><ng-content select="[slot=end]" /></div>
        </div>
        @if (disclosure(); as icon) {
          <kit-icon class="disclosure" [name]="icon" />
        }
      </div>
    </ng-template>
    @if (hasSwipeActions) {
      <ion-item><ng-container [ngTemplateOutlet]="row" /></ion-item>
    } @else {
      <ng-container [ngTemplateOutlet]="row" />
    }
  `,
})
export class KitItem implements AfterContentChecked {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly pressable = inject(KitPressable, { self: true });
  private readonly text = viewChild.required<ElementRef<HTMLElement>>('text');

  readonly selected = input(false, { transform: booleanAttribute });
  readonly disclosure = input<string>();
  readonly size = input<Size>('md');

  protected readonly textId = `kit-item-${++count}`;
  /** Only an `ion-item` can be swiped; other rows do without that element. */
  protected readonly hasSwipeActions = inject(IonItemSliding, { optional: true }) !== null;
  protected readonly hasControl = signal(false);
  private isDrawn = false;
  private knownControl?: HTMLElement;
  private stopNaming?: () => void;

  constructor() {
    // Listens before the page does, so that the page hears one click, that of the control.
    const workControl = (event: Event) => {
      const control = this.control();
      const pressed = event.target as Element;
      if (!control || control.contains(pressed) || pressed.closest('a, button, input, [role=button]')) return;
      event.stopImmediatePropagation();
      control.click();
    };
    // The space bar turns Ionic's checkbox over without a click, and the page would not hear of it.
    const pressControl = (event: KeyboardEvent) => {
      const pressed = event.target as HTMLElement;
      if (event.key !== ' ' || !pressed.matches('ion-checkbox:not([aria-disabled=true])')) return;
      event.preventDefault();
      event.stopImmediatePropagation();
      if (!event.repeat) pressed.click();
    };
    this.host.addEventListener('click', workControl);
    this.host.addEventListener('keydown', pressControl, { capture: true });
    inject(DestroyRef).onDestroy(() => {
      this.host.removeEventListener('click', workControl);
      this.host.removeEventListener('keydown', pressControl, { capture: true });
      this.stopNaming?.();
    });
    afterNextRender(() => {
      this.isDrawn = true;
      this.pressable.part.set(this.text().nativeElement);
      this.takeControl();
    });
  }

  /** A control may come and go, as when the customer begins to choose rows. */
  ngAfterContentChecked(): void {
    if (this.isDrawn) this.takeControl();
  }

  private takeControl(): void {
    const control = this.control();
    if (control === this.knownControl) return;
    this.knownControl = control;
    this.hasControl.set(control !== undefined);
    this.stopNaming?.();
    this.stopNaming =
      control && !control.textContent.trim() && !control.ariaLabel ? nameWhenReady(control, this.nameId()) : undefined;
  }

  /** All that the row says, or its heading where that is a text to read. */
  private nameId(): string {
    const text = this.host.querySelector(`#${this.textId}`);
    const heading = text?.querySelector('h2, h3, h4');
    if (!heading || text!.textContent.length <= LONGEST_NAME) return this.textId;
    return (heading.id ||= `${this.textId}-name`);
  }

  /** The one checkbox, radio or switch of the row. */
  private control(): HTMLElement | undefined {
    const controls = this.host.querySelectorAll<HTMLElement>(CONTROLS);
    return controls.length === 1 ? controls[0] : undefined;
  }
}

/** The text of the row names its control. Ionic takes such attributes away from a control while it starts. */
function nameWhenReady(control: HTMLElement, textId: string): () => void {
  const name = () => {
    if (!control.classList.contains('hydrated')) return;
    control.setAttribute('aria-labelledby', textId);
    start.disconnect();
  };
  const start = new MutationObserver(name);
  start.observe(control, { attributeFilter: ['class'] });
  name();
  return () => start.disconnect();
}
