/*
 * Shows a main section and an `aside` in the `kit-two` layout, each a stack of a header and a
 * card. There is no state or logic: the arrangement rests on the CSS classes alone. The main
 * section comes first in the markup, and so also for screen readers.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { KitCard, KitItem, KitSectionHeader } from '../display';

export const title = 'Two columns';

@Component({
  selector: 'kit-two-gallery',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitCard, KitItem, KitSectionHeader],
  template: `
    <div class="kit-two">
      <section class="kit-stack">
        <kit-section-header title="Det, siden handler om" />
        <kit-card>
          <kit-item
            ><h3>Lønkonto</h3>
            <span slot="end" class="kit-amount">18.642,75</span></kit-item
          >
          <kit-item
            ><h3>Budgetkonto</h3>
            <span slot="end" class="kit-amount">12.480,00</span></kit-item
          >
        </kit-card>
      </section>
      <aside class="kit-stack">
        <kit-section-header title="Det, der hører til" />
        <kit-card hasPadding>Hvor der er plads, står det ved siden af, ellers nedenunder.</kit-card>
      </aside>
    </div>
  `,
})
export default class TwoGallery {}
