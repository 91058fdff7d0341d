/*
 * Renders an introduction from the page's data: a title, text sections, an optional doughnut chart
 * and an optional button. The button hands its drawer to the drawer service, which opens the
 * longer text. The component holds no state and emits nothing, so its content depends on `page`
 * alone.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { KitButton, KitIcon } from '@tx-q7700/kit';
import { HeaderSize, type IntroPage } from '../contract';
import { EsgDoughnutFormComponent } from '../display/esg-doughnut-form.component';
import { TextDrawerService } from '../display/text-drawer.service';
import { TextSectionsComponent } from '../display/text-sections.component';

/** Explains what the questions are about. */
@Component({
  selector: 'tmq-oip-intro-page',
  imports: [EsgDoughnutFormComponent, KitButton, KitIcon, TextSectionsComponent],
  template: `
    @if (page(); as page) {
      @if (page.title) {
        @switch (page.headerSize) {
          @case (HeaderSize.H1) {
            <h1 class="kit-text-xl">{{ page.title }}</h1>
          }
          @case (HeaderSize.H2) {
            <h2 class="kit-text-lg">{{ page.title }}</h2>
          }
          @case (HeaderSize.H3) {
            <h3>{{ page.title }}</h3>
          }
          @case (HeaderSize.H4) {
            <h4>{{ page.title }}</h4>
          }
          @case (HeaderSize.H5) {
            <h5>{{ page.title }}</h5>
          }
          @case (HeaderSize.H6) {
            <h6>{{ page.title }}</h6>
          }
        }
      }
      <tmq-oip-text-sections [sections]="page.sections" />
      @if (page.esgDoughnutForm) {
        <tmq-oip-esg-doughnut-form [form]="page.esgDoughnutForm" />
      }
      @if (page.drawer; as drawer) {
        <button kitButton attentionLevel="3" (click)="drawers.open(drawer, '750px')">
          @if (drawer.drawerControl?.showIcon) {
            <kit-icon name="information-decoration" />
          }
          {{ drawer.drawerControl?.text }}
        </button>
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--kit-space-m);
    }
    button {
      justify-self: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IntroPageComponent {
  /**
   * Protected rather than private, because the template calls `open` directly.
   */
  protected readonly drawers = inject(TextDrawerService);

  /**
   * Without a page nothing is rendered. The heading level follows `headerSize`, and a title whose
   * size matches no case of the switch isn't shown.
   */
  readonly page = input<IntroPage | null>();

  /**
   * Templates can reach only members of the class, so the imported constant is made available here
   * for the cases of the switch.
   */
  protected readonly HeaderSize = HeaderSize;
}
