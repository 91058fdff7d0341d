import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitAvatar, KitIcon } from '@tx-q7700/kit';
import { addOnboardingIcons } from '../onboarding-icons';

/** Says where to find something in the app. All texts are translation keys. */
export interface OnboardingItem {
  readonly icon: string;
  /** True if the icon belongs to the onboarding, and not to the kit. */
  readonly customIcon?: boolean;
  readonly title: string;
  readonly subtitlePrefix: string;
  /** Shown between the two parts of the text. */
  readonly inlineIcon?: string;
  readonly subtitleSuffix?: string;
}

@Component({
  selector: 'tmq-mobile-onboarding-item, tmq-new-user-onboarding-app-splash-item',
  imports: [KitAvatar, KitIcon, TranslatePipe],
  styles: `
    :host {
      display: flex;
      gap: var(--kit-space-s);
      line-height: 1.5rem;
      white-space: pre-line;
    }
    div {
      min-width: 0;
    }
    h2 {
      font-size: var(--kit-font-size-n);
      line-height: inherit;
    }
  `,
  host: { role: 'listitem' },
  template: `
    @let item = onboardingItem();
    <kit-avatar themeColor="semi-light">
      @if (item.customIcon) {
        <kit-icon size="md" [customName]="item.icon" />
      } @else {
        <kit-icon size="md" [name]="item.icon" />
      }
    </kit-avatar>
    <div>
      <h2>{{ item.title | translate }}</h2>
      <span class="kit-muted">{{ item.subtitlePrefix | translate }}</span>
      @if (item.inlineIcon; as icon) {
        &ngsp;<kit-icon size="xs" [name]="icon" />
      }
      @if (item.subtitleSuffix; as suffix) {
        &ngsp;<span class="kit-muted">{{ suffix | translate }}</span>
      }
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OnboardingItemComponent {
  readonly onboardingItem = input.required<OnboardingItem>();

  constructor() {
    addOnboardingIcons();
  }
}
