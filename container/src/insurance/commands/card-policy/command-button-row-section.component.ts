/*
 * Splits one list of commands into a prominent button and an overflow menu. Two computed signals
 * derive both parts from the same input, so no command is shown twice or dropped. Each rendered
 * element hands its command to OnClickCommandDirective, which runs it on a press, so the component
 * holds no action logic itself.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitIcon, KitItem, KitMenu } from '@tx-q7700/kit';
import { type BancassuranceCommand, BancassuranceCommandType } from '../../core/contract';
import { OnClickCommandDirective } from '../commands';

/** Shows the first command as a button and the others in a menu beside it. */
@Component({
  selector: 'ban-command-button-row-section',
  imports: [KitButton, KitIcon, KitItem, KitMenu, OnClickCommandDirective, TranslatePipe],
  template: `
    @if (firstCommand(); as command) {
      <button kitButton [banOnClickCommand]="command">
        {{ command.title }}
        @if (command.type === EXTERNAL_LINK) {
          <kit-icon name="link" />
        }
      </button>
    }
    @if (collapsedCommands().length > 0) {
      <kit-menu>
        <button
          slot="trigger"
          kitButton
          attentionLevel="3"
          iconOnly
          [attr.aria-label]="'bancassurance.policy-details.more-actions' | translate"
        >
          <kit-icon name="more" />
        </button>
        @for (command of collapsedCommands(); track command) {
          <kit-item
            selectable
            size="sm"
            [disclosure]="command.type === EXTERNAL_LINK ? 'link' : undefined"
            [banOnClickCommand]="command"
          >
            <h3>{{ command.title }}</h3>
          </kit-item>
        }
      </kit-menu>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--kit-space-xs);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CommandButtonRowSectionComponent {
  readonly commands = input<readonly BancassuranceCommand[]>([]);

  protected readonly firstCommand = computed(() => this.commands().at(0) ?? null);
  /**
   * With commands A, B and C, A is the button, and B and C are the menu items. With one command or
   * none, the slice is empty and the menu isn't rendered, trigger included.
   */
  protected readonly collapsedCommands = computed(() => this.commands().slice(1));
  /**
   * A template reaches just the members of its class, so the enum value has to be a field.
   */
  protected readonly EXTERNAL_LINK = BancassuranceCommandType.EXTERNAL_LINK;
}
