/*
 * Shows a message from the server with an icon, a colour and a row of buttons. Everything is
 * derived from the one form input, and a click sends the navigation trigger of the button to the
 * parent, which has to act on it. Array items without a trigger are dropped, so other lists in the
 * form don't turn into buttons.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { KitButton, KitEmptyState, type ThemeColor } from '@tx-q7700/kit';
import { ButtonType, type InfoStateForm, type NavigationTrigger } from '../contract';
import { type IconDescriptor, IconMapService } from './icon-map.service';

/** A message with buttons that continue or end the flow. */
@Component({
  selector: 'tmq-oip-info-state',
  imports: [KitButton, KitEmptyState],
  template: `
    @if (infoStateForm(); as form) {
      <kit-empty-state
        [iconName]="icon()?.type === 'kit' ? icon()!.name : undefined"
        [customIconName]="icon()?.type === 'custom' ? icon()!.name : undefined"
        [themeColor]="themeColor()"
        [title]="form.title"
        [subtitle]="form.description ?? ''"
      >
        @for (button of buttons(); track $index) {
          <button
            kitButton
            id="info-state-button"
            [attentionLevel]="button.type === ButtonType.Primary ? 1 : 3"
            (click)="navigation.emit(button.navigationTrigger)"
          >
            {{ button.text }}
          </button>
        }
      </kit-empty-state>
    }
  `,
  styles: `
    :host {
      display: block;
      margin-top: var(--kit-space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InfoStateComponent {
  private readonly icons = inject(IconMapService);

  /**
   * With null or undefined nothing is rendered, and the computed values fall back to no buttons,
   * no icon and the primary colour.
   */
  readonly infoStateForm = input.required<InfoStateForm | null | undefined>();
  readonly navigation = output<NavigationTrigger>();

  /**
   * Templates can only reach members of the class, so the enum is exposed here for the comparison
   * with Primary.
   */
  protected readonly ButtonType = ButtonType;
  /** The server may send the buttons under any property name, so this looks through all arrays. */
  protected readonly buttons = computed(() =>
    Object.values(this.infoStateForm() ?? {})
      .filter((field) => Array.isArray(field))
      .flat()
      .filter(({ navigationTrigger }) => navigationTrigger),
  );
  /**
   * An icon from the server wins over the type. Without one, only WARNING gets an icon; other
   * types leave both icon inputs undefined.
   */
  protected readonly icon = computed((): IconDescriptor | undefined => {
    const { icon, type } = this.infoStateForm() ?? {};
    // The check keeps an absent icon away from the service, which would report it and return a
    // cog.
    if (icon) return this.icons.getIcon(icon);
    return type === 'WARNING' ? this.icons.iconMap('warning', 'kit') : undefined;
  });
  /**
   * The colour depends on the type alone, so a WARNING with its own icon is still shown in the
   * warning colour. Unknown or absent types become primary.
   */
  protected readonly themeColor = computed((): ThemeColor => {
    const type = this.infoStateForm()?.type;
    return type === 'MEDIUM' ? 'medium' : type === 'WARNING' ? 'warning' : 'primary';
  });
}
