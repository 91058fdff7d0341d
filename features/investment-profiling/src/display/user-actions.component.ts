/*
 * Splits the list of actions into buttons and a menu and sends a click from either place to the
 * same injected handler. `visible` holds the limit, and `buttons` and `menu` cut the same list at
 * that limit. The menu's trigger is a bare icon when there are buttons beside it, and has a
 * visible text when it stands alone. Without actions, the class `is-empty` hides the host, so it
 * takes up no room in the parent's layout.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitIcon, KitItem, KitMenu } from '@tx-q7700/kit';
import { USER_ACTION_HANDLER, type UserActionButton } from '../contract';
import { AttentionLevelPipe } from './attention-level.pipe';
import { IconComponent } from './icon.component';

/**
 * Buttons for the actions that the server offers. With `wrapInActionGroup`, all actions after the first
 * `visibleActions` are in a menu.
 */
@Component({
  selector: 'tmq-oip-user-actions',
  imports: [AttentionLevelPipe, IconComponent, KitButton, KitIcon, KitItem, KitMenu, TranslatePipe],
  template: `
    @for (action of buttons(); track $index) {
      <button
        kitButton
        [id]="'cy-' + action.action"
        [attentionLevel]="action.attentionLevel | attentionLevel"
        [disabled]="!!action.disabled"
        (click)="click(action)"
      >
        @if (action.icon) {
          <tmq-oip-icon [icon]="action.icon" />
        }
        {{ action.btnText }}
      </button>
    }
    @if (menu().length) {
      @let more = 'investmentProfiling.actions.more' | translate;
      <kit-menu alignment="end">
        @if (buttons().length) {
          <button slot="trigger" kitButton iconOnly attentionLevel="3" [attr.aria-label]="more">
            <kit-icon name="more" />
          </button>
        } @else {
          <button slot="trigger" kitButton attentionLevel="3">{{ more }} <kit-icon name="more" /></button>
        }
        @for (action of menu(); track $index) {
          <kit-item
            selectable
            size="sm"
            [id]="'cy-' + action.action"
            [disabled]="!!action.disabled"
            (click)="click(action)"
          >
            @if (action.icon) {
              <tmq-oip-icon slot="start" [icon]="action.icon" />
            }
            <h3>{{ action.btnText }}</h3>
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
    :host(.is-empty) {
      display: none;
    }
  `,
  host: { '[class.is-empty]': '!actions()?.length' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserActionsComponent {
  /**
   * What an action does is decided by whoever provides this token; the component itself just draws
   * and forwards.
   */
  private readonly handler = inject(USER_ACTION_HANDLER);

  readonly actions = input.required<readonly UserActionButton[] | null | undefined>();
  /**
   * The transform lets a template write the bare attribute, which then counts as true.
   */
  readonly wrapInActionGroup = input(false, { transform: booleanAttribute });
  /**
   * Has no effect unless `wrapInActionGroup` is set.
   */
  readonly visibleActions = input(1);
  /** The page that shows the buttons. */
  readonly modalContext = input<string>();

  /**
   * Infinity works as "no limit" in both slices: `slice(0, Infinity)` returns the whole list and
   * `slice(Infinity)` an empty one, so no menu is shown.
   */
  private readonly visible = computed(() => (this.wrapInActionGroup() ? this.visibleActions() : Infinity));
  protected readonly buttons = computed(() => (this.actions() ?? []).slice(0, this.visible()));
  /**
   * Must use the same limit as `buttons`, or an action would be shown twice or not at all. With
   * three actions, wrapping on and a limit of 1, there is one button and two menu entries; with a
   * limit of 0, all three are in the menu.
   */
  protected readonly menu = computed(() => (this.actions() ?? []).slice(this.visible()));

  protected click(action: UserActionButton): void {
    this.handler.handle(action, this.modalContext());
  }
}
