/*
 * Renders one card with a row per entry: the title and optional subtitle of its description, and
 * its button in the end slot. An entry without a description still gets its button, only without a
 * heading. Each button is passed on as an array of one, so every row draws its own.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { KitCard, KitItem } from '@tx-q7700/kit';
import type { UserActionEntry } from '../../contract';
import { UserActionsComponent } from '../../display/user-actions.component';

/** The available actions with their explanations. */
@Component({
  selector: 'tmq-oip-overview-actions',
  imports: [KitCard, KitItem, UserActionsComponent],
  template: `
    <kit-card>
      @for (entry of actions(); track $index) {
        <kit-item>
          @if (entry.description; as description) {
            <h3 class="kit-bold">{{ description.label.title }}</h3>
            @if (description.label.subTitle) {
              <p>{{ description.label.subTitle }}</p>
            }
          }
          <tmq-oip-user-actions slot="end" [actions]="[entry.button]" />
        </kit-item>
      }
    </kit-card>
  `,
  styles: `
    :host {
      display: block;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OverviewActionsComponent {
  readonly actions = input.required<readonly UserActionEntry[]>();
}
