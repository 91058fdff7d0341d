/*
 * Shows the same three-step form twice: embedded in a section of the gallery, and as the content
 * of a modal that `Overlays` opens. The `step` signal, counted from 1, selects the title, the
 * visible fields and the buttons. Earlier steps are hidden instead of removed, so typed text is
 * still there after going back.
 */
import { afterNextRender, ChangeDetectionStrategy, Component, ElementRef, inject, signal } from '@angular/core';
import { KitButton } from '../display';
import { KitFormField, KitInput } from '../forms';
import { ModalRef } from '../overlays/modal-ref';
import { Overlays } from '../overlays/overlays';
import { KitFooter } from './footer';
import { KitPage } from './page';

export const title = 'Flow';

/**
 * One title for each step, read as `titles[step() - 1]`. The number of steps is also written as 3
 * in the template and in `goOn`, so a new title needs changes there, too.
 */
const titles = ['Hvad sparer du op til?', 'Hvor meget vil du lægge til side?', 'Sådan bliver det'];

/** Used both as a page and as the content of a modal. */
@Component({
  selector: 'kit-saving-gallery',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton, KitFooter, KitFormField, KitInput, KitPage],
  template: `
    <kit-page flow [title]="titles[step() - 1]!" [step]="step()" [steps]="3" (dismiss)="close()">
      <div [hidden]="step() !== 1">
        <kit-form-field label="Navn på opsparingen" message="Det du skriver, står her stadig, når du kommer tilbage.">
          <input kitInput />
        </kit-form-field>
      </div>
      <div [hidden]="step() !== 2">
        <kit-form-field label="Beløb hver måned"><input kitInput inputmode="numeric" /></kit-form-field>
      </div>
      <p [hidden]="step() !== 3">Den første overførsel sker i morgen.</p>
      <kit-footer>
        @if (step() > 1) {
          <button kitButton attentionLevel="4" class="kit-back" (click)="step.set(step() - 1)">Tilbage</button>
        }
        <button kitButton size="lg" (click)="goOn()">{{ step() < 3 ? 'Næste' : 'Opret' }}</button>
      </kit-footer>
    </kit-page>
  `,
})
class Saving {
  /**
   * Null in the embedded copy, where `close` then only returns to the first step.
   */
  private readonly modal = inject(ModalRef, { optional: true });
  protected readonly titles = titles;
  protected readonly step = signal(1);

  /**
   * Goes from step 1 to 2 to 3. The next press, on "Opret", closes the flow.
   */
  protected goOn(): void {
    if (this.step() < 3) this.step.update((step) => step + 1);
    else this.close();
  }

  protected close(): void {
    // The embedded copy stays on screen, so it has to start over here.
    this.step.set(1);
    void this.modal?.close();
  }
}

@Component({
  selector: 'kit-flow-gallery',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton, Saving],
  styles: `
    :host {
      display: grid;
      gap: 24px;
    }
    section {
      position: relative;
      overflow: clip;
      height: 34rem;
      border-radius: var(--kit-radius-surface);
    }
  `,
  template: `
    <section aria-label="Forløb på en side"><kit-saving-gallery /></section>
    <div><button kitButton attentionLevel="2" (click)="open()">Det samme forløb i en modal</button></div>
  `,
})
export default class FlowGallery {
  private readonly overlays = inject(Overlays);

  constructor() {
    // Read here because `inject` works only while the component is being constructed, not in the
    // later render callback.
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // This page is shown inside another one, so its content must not have the role "main", too.
    afterNextRender(() => {
      // Finds the embedded copy only, because the search stays within this component's element.
      const content = host.querySelector('ion-content');
      void content?.getScrollElement().then(() => content.removeAttribute('role'));
    });
  }

  protected readonly open = () => this.overlays.showModal({ component: Saving });
}
