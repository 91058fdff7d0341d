import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';

/** The app embeds only videos from these hosts. */
const VIDEO_HOSTS = ['player.vimeo.com', 'www.youtube-nocookie.com', 'www.youtube.com'];

/** Reads only the address of the player from a video service's HTML code. Returns undefined for other hosts. */
export function videoAddressOf(embed: string): string | undefined {
  // In a separate document, the scripts and frames of the code are not loaded.
  const page = new DOMParser().parseFromString(embed, 'text/html');
  const address = page.querySelector('iframe')?.getAttribute('src') ?? page.body.textContent.trim();
  const { host, href, protocol } = Object.assign(page.createElement('a'), {
    href: address.replace(/^\/\//, 'https://'),
  });
  return protocol === 'https:' && VIDEO_HOSTS.includes(host) ? href : undefined;
}

@Component({
  selector: 'cx3-theme-video',
  template: `
    @if (address(); as address) {
      <iframe
        sandbox="allow-presentation allow-same-origin allow-scripts"
        allow="fullscreen"
        referrerpolicy="strict-origin-when-cross-origin"
        [title]="title()"
        [src]="address"
      ></iframe>
    }
  `,
  styles: `
    iframe {
      display: block;
      width: 100%;
      aspect-ratio: 16 / 9;
      border: 0;
      border-radius: var(--kit-radius-surface);
      background: var(--kit-text-color-black);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ThemeVideoComponent {
  private readonly sanitizer = inject(DomSanitizer);

  readonly title = input.required<string>();
  readonly embed = input.required<string>();

  protected readonly address = computed(() => {
    const address = videoAddressOf(this.embed());
    return address && this.sanitizer.bypassSecurityTrustResourceUrl(address);
  });
}
