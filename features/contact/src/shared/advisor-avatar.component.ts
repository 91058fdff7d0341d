/*
 * Wraps the kit's avatar and passes its inputs on unchanged, adding a round background. The
 * defaults matter to callers: a participant who is a person needs `isOrganization` set to false
 * explicitly.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { AdvisorAvatarComponent as KitAdvisorAvatar } from '@tx-q7700/kit';

/**
 * Taken from the kit's own signal input, so the allowed sizes follow the kit.
 */
type AvatarSize = ReturnType<KitAdvisorAvatar['size']>;

/**
 * The avatar of a participant in a correspondence. Without inputs it shows the bank. Other applications use it, too.
 */
@Component({
  selector: 'contact-advisor-avatar',
  imports: [KitAdvisorAvatar],
  template: `
    <tmq-advisor-avatar
      [isOrganization]="isOrganization()"
      [isCustomer]="isCustomer()"
      [imageUrl]="imageUrl()"
      [name]="name()"
      [size]="size()"
      [overlay]="overlay()"
    />
  `,
  styles: `
    :host {
      display: block;
      border-radius: 50%;
      background: var(--kit-surface);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AdvisorAvatarComponent {
  readonly isOrganization = input(true);
  readonly isCustomer = input(false);
  readonly imageUrl = input<string | null | undefined>('');
  readonly name = input<string | null | undefined>('');
  readonly size = input<AvatarSize>('md');
  /**
   * The transform lets a template write the bare attribute `overlay`, whose empty string then
   * counts as true.
   */
  readonly overlay = input(false, { transform: booleanAttribute });
}
