import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DOCUMENT,
  effect,
  ElementRef,
  inject,
  input,
} from '@angular/core';
import type { Size } from '../display/size';
import type { ThemeColor } from '../theme';
import { IconRegistryService } from './icon-registry.service';
import { loadOwnIcons, ownIcons } from './own-icons';
import { draw, markupOf } from './picture';

/** Shows an icon that the application has registered (`customName`), or one of the kit's icons (`name`). */
@Component({
  selector: 'kit-icon',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: {
    class: 'kit-icon',
    'aria-hidden': 'true',
    '[class]': '(size() ?? "") + (themeColor() ? " kit-color-" + themeColor() : "")',
    '[class.is-logo]': '!svg() && name() === "logo"',
  },
  template: '',
})
export class KitIcon {
  private readonly registry = inject(IconRegistryService);

  readonly name = input<string>();
  readonly customName = input<string>();
  /** By default the surrounding element sets the size; elsewhere it is "md". */
  readonly size = input<Size>();
  readonly themeColor = input<ThemeColor>();

  protected readonly svg = computed(
    () => this.registry.getIcon(this.customName() ?? '') ?? own(ownIcons(), this.name() ?? ''),
  );

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const document = inject(DOCUMENT);
    const show = (markup: string) => {
      const picture = draw(markup);
      host.replaceChildren(...(picture ? [document.importNode(picture, true)] : []));
    };
    effect((onCleanup) => {
      if (this.name() && !this.svg()) void loadOwnIcons();
      const markup = markupOf(this.svg() ?? '<none/>');
      if (typeof markup === 'string') return show(markup);
      let isPresent = true;
      onCleanup(() => (isPresent = false));
      // If the icon can't be loaded, its place stays empty.
      void markup.catch(() => '').then((text) => isPresent && show(text));
    });
  }
}

/** Only own properties: "constructor" is not an icon. */
function own(icons: Readonly<Record<string, string>>, name: string): string | undefined {
  return Object.hasOwn(icons, name) ? icons[name] : undefined;
}
