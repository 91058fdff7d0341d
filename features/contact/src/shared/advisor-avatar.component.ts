import { booleanAttribute, ChangeDetectionStrategy, Component, input, type OnInit } from '@angular/core';
import { KitAvatar, KitIcon } from '@tx-q7700/kit';

type AvatarSize = ReturnType<KitAvatar['size']>;

/** Whoever writes or receives a message: a picture, else an initial, else the bank's logo. */
@Component({
  selector: 'contact-advisor-avatar',
  imports: [KitAvatar, KitIcon],
  template: `
    <kit-avatar [imageSrc]="picture" [altText]="name() ?? ''" [text]="initial" [size]="size()" [overlay]="overlay()">
      @if (hasIcon) {
        <kit-icon customName="logo" name="logo" />
      }
    </kit-avatar>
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
export class AdvisorAvatarComponent implements OnInit {
  readonly isOrganization = input(true);
  readonly isCustomer = input(false);
  readonly imageUrl = input<string | null | undefined>('');
  readonly name = input<string | null | undefined>('');
  readonly size = input<AvatarSize>('md');
  readonly overlay = input(false, { transform: booleanAttribute });

  // Decided once: whom the avatar stands for doesn't change while it is shown.
  protected picture?: string;
  protected initial?: string;
  protected hasIcon = false;

  ngOnInit(): void {
    const imageUrl = this.imageUrl()?.trim();
    const name = this.name();
    if (!this.isOrganization() && imageUrl && imageUrl !== 'about:blank') this.picture = imageUrl;
    else if (!this.isOrganization() && typeof name === 'string') this.initial = name.charAt(0).toUpperCase();
    else {
      this.hasIcon = true;
      if (this.isCustomer()) this.picture = 'assets/images/camera-logo.jpg';
    }
  }
}
