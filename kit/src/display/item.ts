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
/** In characters. If the text of a row is longer, only its heading names the control. */
const LONGEST_NAME = 120;
let count = 0;

/** A row of a list: a name with details, and slots for its start and end. */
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
  /** Ionic can swipe only an `ion-item`, so only rows with swipe actions contain one. */
  protected readonly hasSwipeActions = inject(IonItemSliding, { optional: true }) !== null;
  protected readonly hasControl = signal(false);
  private isDrawn = false;
  private knownControl?: HTMLElement;
  private stopNaming?: () => void;

  constructor() {
    // A press on the row clicks its control instead. Registered before the page's listeners, so that they get only the
    // control's click.
    const clickControl = (event: Event) => {
      const control = this.control();
      const pressed = event.target as Element;
      if (!control || control.contains(pressed) || pressed.closest('a, button, input, [role=button]')) return;
      event.stopImmediatePropagation();
      control.click();
    };
    // Ionic changes a checkbox by the space bar without a click event. This makes it a click, so that the page's
    // listeners are called.
    const clickOnSpace = (event: KeyboardEvent) => {
      const pressed = event.target as HTMLElement;
      if (event.key !== ' ' || !pressed.matches('ion-checkbox:not([aria-disabled=true])')) return;
      event.preventDefault();
      event.stopImmediatePropagation();
      if (!event.repeat) pressed.click();
    };
    this.host.addEventListener('click', clickControl);
    this.host.addEventListener('keydown', clickOnSpace, { capture: true });
    inject(DestroyRef).onDestroy(() => {
      this.host.removeEventListener('click', clickControl);
      this.host.removeEventListener('keydown', clickOnSpace, { capture: true });
      this.stopNaming?.();
    });
    afterNextRender(() => {
      this.isDrawn = true;
      this.pressable.part.set(this.text().nativeElement);
      this.updateControl();
    });
  }

  /** The control can appear and disappear, for example when the customer starts to select rows. */
  ngAfterContentChecked(): void {
    if (this.isDrawn) this.updateControl();
  }

  private updateControl(): void {
    const control = this.control();
    if (control === this.knownControl) return;
    this.knownControl = control;
    this.hasControl.set(control !== undefined);
    this.stopNaming?.();
    this.stopNaming =
      control && !control.textContent.trim() && !control.ariaLabel ? nameWhenReady(control, this.nameId()) : undefined;
  }

  /** The id of the element that names the control: all text of the row, or only the heading if the text is long. */
  private nameId(): string {
    const text = this.host.querySelector(`#${this.textId}`);
    const heading = text?.querySelector('h2, h3, h4');
    if (!heading || text!.textContent.length <= LONGEST_NAME) return this.textId;
    return (heading.id ||= `${this.textId}-name`);
  }

  /** The checkbox, radio button or switch of the row; undefined if there are several. */
  private control(): HTMLElement | undefined {
    const controls = this.host.querySelectorAll<HTMLElement>(CONTROLS);
    return controls.length === 1 ? controls[0] : undefined;
  }
}

/**
 * Names the control by the row's text. Ionic removes such attributes while a control starts, so this waits until it has
 * started.
 */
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
