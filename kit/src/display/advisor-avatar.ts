/*
 * Chooses what a `kit-avatar` shows through computed signals that build on each other.
 * `ownPicture` settles whether there is a usable address, `initial` gives way to it, and `picture`
 * falls back to a stock picture for a customer who has neither. If both picture and initial come
 * out empty, the avatar shows its content, the logo.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, computed, input, NgModule } from '@angular/core';
import { KitIcon } from '../icons';
import { KitAvatar } from './avatar';
import type { Size } from './size';

/** The customer's adviser: the picture if there is one, otherwise the initial, otherwise the bank's logo. */
@Component({
  selector: 'tmq-advisor-avatar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitAvatar, KitIcon],
  template: `
    <kit-avatar
      [imageSrc]="picture()"
      [altText]="name() ?? ''"
      [text]="initial()"
      [size]="size()"
      [overlay]="overlay()"
    >
      <kit-icon customName="logo" name="logo" />
    </kit-avatar>
  `,
})
export class AdvisorAvatarComponent {
  readonly isOrganization = input(false, { transform: booleanAttribute });
  readonly isCustomer = input(false, { transform: booleanAttribute });
  readonly imageUrl = input<string | null>();
  readonly name = input<string | null>();
  readonly size = input<Size>('md');
  readonly overlay = input(false, { transform: booleanAttribute });

  private readonly ownPicture = computed(() => {
    const url = this.isOrganization() ? '' : this.imageUrl()?.trim();
    // Blanks alone trim to '' and count as no picture, like 'about:blank'. The result must be
    // undefined and not '', because `picture` falls back with `??`.
    return url && url !== 'about:blank' ? url : undefined;
  });
  /**
   * An empty name gives '', which is falsy like undefined, so the next fallback applies.
   */
  protected readonly initial = computed(() =>
    this.isOrganization() || this.ownPicture() ? undefined : this.name()?.charAt(0).toUpperCase(),
  );
  protected readonly picture = computed(
    () => this.ownPicture() ?? (this.isCustomer() && !this.initial() ? 'assets/images/camera-logo.jpg' : undefined),
  );
}

@NgModule({ imports: [AdvisorAvatarComponent], exports: [AdvisorAvatarComponent] })
export class AdvisorAvatarModule {}
