/*
 * Draws the dialog around a content component, which is created with the given injector so that it
 * can inject its `ModalRef`. The frame never closes itself: the close button, a press on the
 * backdrop and a drawer's swipe all emit `leave`, and `OpenModal` decides what follows. The
 * template follows every later change of `config`, because one frame can show several contents in
 * turn. The swipe, the collapsing title and the name taken from the content are set up once, after
 * the first render.
 */
import { NgComponentOutlet } from '@angular/common';
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  type ElementRef,
  inject,
  type Injector,
  input,
  output,
  reflectComponentType,
  signal,
  viewChild,
} from '@angular/core';
import { KitButton } from '../display/button';
import { KitIcon } from '../icons';
import { wording } from '../page/wording';
import { backdropPress } from './backdrop';
import type { ModalConfig } from './configs';
import { scrollByKey } from './scroll-by-key';
import { swipeDown } from './swipe';

/**
 * Shared by all frames, so that ids stay unique while several modals are open: the first gets
 * "kit-modal-1", the next "kit-modal-2".
 */
let frames = 0;

/** The frame of a modal: backdrop, panel, header with a close button, and footer. */
@Component({
  selector: 'kit-modal-frame',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton, KitIcon, NgComponentOutlet],
  host: {
    class: 'kit-overlay',
    '[class]': 'config().cssClass',
    '[class.is-open-below]': 'config().interactWithBackground',
    '[style.--kit-modal-height]': 'config().customHeight',
    '(click)': 'pressed($event)',
  },
  template: `
    <div class="kit-backdrop"></div>
    <section
      #panel
      role="dialog"
      tabindex="-1"
      aria-label="Dialog"
      [class]="panelClass()"
      [class.is-collapsing]="config().collapseTitle"
      [class.is-collapsed]="isScrolled()"
      [attr.aria-labelledby]="nameId()"
      [attr.aria-modal]="!config().interactWithBackground || null"
    >
      <div class="kit-overlay-header">
        <h2 [id]="titleId">
          <span #title data-kit-title></span><span class="kit-overlay-title">{{ config().title }}</span>
        </h2>
        @if (config().flavor !== 'compact') {
          <button
            kitButton
            attentionLevel="4"
            iconOnly
            class="plain"
            [attr.aria-label]="closeText"
            (click)="leave.emit()"
          >
            <kit-icon name="close" />
          </button>
        }
      </div>
      <div #body class="kit-overlay-body ion-content-scroll-host">
        @if (config().collapseTitle) {
          <p #largeTitle class="kit-overlay-large-title" aria-hidden="true">{{ titleText() || config().title }}</p>
        }
        <ng-container *ngComponentOutlet="config().component; injector: injector(); inputs: contentInputs()" />
      </div>
      <div class="kit-overlay-footer" data-kit-footer></div>
    </section>
  `,
})
export class ModalFrame {
  readonly config = input.required<ModalConfig>();
  readonly injector = input.required<Injector>();
  readonly leave = output<void>();

  private readonly shouldClose = backdropPress();
  private readonly panel = viewChild.required<ElementRef<HTMLElement>>('panel');
  private readonly body = viewChild.required<ElementRef<HTMLElement>>('body');
  private readonly title = viewChild.required<ElementRef<HTMLElement>>('title');
  /**
   * Not required, unlike the others, because the template has this element only with
   * `collapseTitle`.
   */
  private readonly largeTitle = viewChild<ElementRef<HTMLElement>>('largeTitle');
  protected readonly titleId = `kit-modal-${++frames}`;
  /**
   * Points to the header's title until `takeNameFromContent` finds a better heading.
   */
  protected readonly nameId = signal(this.titleId);
  protected readonly closeText = wording('Luk', 'Close');
  /**
   * While this is empty, the large title shows the config's title instead.
   */
  protected readonly titleText = signal('');
  protected readonly isScrolled = signal(false);
  /**
   * Without flavor and size the classes are "kit-modal is-medium"; a small drawer gets "kit-drawer
   * is-small".
   */
  protected readonly panelClass = computed(() => {
    const { flavor = 'modal', size = 'medium' } = this.config();
    return `kit-${flavor} is-${size}`;
  });
  /** The values of `componentProps` for which the content has an input. */
  protected readonly contentInputs = computed(() => {
    const { component, componentProps } = this.config();
    // Angular reports an error for an input that the component doesn't have, so other properties
    // are left out here; the content can still read them from `ModalRef`. Names are compared with
    // the public name of an input, which matters if it has an alias.
    const names = new Set(reflectComponentType(component)?.inputs.map((property) => property.templateName));
    return Object.fromEntries(Object.entries(componentProps ?? {}).filter(([name]) => names.has(name)));
  });

  constructor() {
    // `inject` works only during construction, and the callback below runs later.
    const destroyed = inject(DestroyRef);
    // The required view queries throw if they are read before the view exists.
    afterNextRender(() => {
      if (this.config().flavor === 'drawer') swipeDown(this.panel().nativeElement, () => this.leave.emit());
      if (this.config().collapseTitle) this.followTitle(destroyed);
      if (this.config().flavor === 'compact') this.takeNameFromContent();
      scrollByKey(this.body().nativeElement, destroyed);
    });
  }

  protected pressed(event: Event): void {
    if (this.shouldClose(event)) this.leave.emit();
  }

  /** A compact modal without a title gets its accessible name from the first heading of its content. */
  private takeNameFromContent(): void {
    // Only the first match counts. If that is a `kit-title`, the name stays with the header's
    // title.
    const heading = this.body().nativeElement.querySelector('kit-title, h2');
    if (this.config().title || heading?.localName !== 'h2') return;
    // Keeps an id that the content has set itself, since other elements may refer to it. Otherwise
    // the heading in frame 3 gets "kit-modal-3-heading".
    heading.id ||= `${this.titleId}-heading`;
    this.nameId.set(heading.id);
  }

  /**
   * Copies the header's title into the large title, and shows the one in the header after the large title has scrolled
   * away.
   */
  private followTitle(destroyed: DestroyRef): void {
    const title = this.title().nativeElement;
    // The template leaves this element empty. Its text is put in from outside and can change at
    // any time, which is why it is observed.
    const copy = () => this.titleText.set(title.textContent.trim());
    const observer = new MutationObserver(copy);
    observer.observe(title, { childList: true, characterData: true, subtree: true });
    destroyed.onDestroy(() => observer.disconnect());
    // The observer reports only later changes, so text that is already there needs this first
    // copy.
    copy();

    const body = this.body().nativeElement;
    body.addEventListener('scroll', () => {
      const large = this.largeTitle()?.nativeElement;
      // Switches 8 pixels before the large title is completely gone: if it starts at 0 and is 48
      // high, the header's title appears from a scroll position of 40. Measured on each scroll,
      // because the title's height can change with its text.
      if (large) this.isScrolled.set(body.scrollTop >= large.offsetTop + large.offsetHeight - 8);
    });
  }
}
