import { DestroyRef, Directive, effect, ElementRef, inject, input, output, untracked } from '@angular/core';
import { Platform } from '@ionic/angular';
import { TransactionMessageService } from '../../enrichment/transaction-details-enrichment.service';
import { readTextZoom } from './text-zoom';

const MAX_FONT_SIZE = 16;
const MIN_FONT_SIZE = 8;
/** How many times higher than wide a monospace letter is. */
const SCALE = 1.65;
const ATTEMPTS = 10;
const PAUSE = 200;

/**
 * Makes a text in columns fit the width of its block: with smaller letters and, if that isn't enough, shorter lines.
 */
@Directive({ selector: '[tmqAttachmentMessageScaleFont]', host: { '(window:resize)': 'scale()' } })
export class AttachmentMessageScaleFontDirective {
  private readonly block = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly messages = inject(TransactionMessageService);
  private factor = SCALE;
  private attempts = 0;
  private readonly timers = new Set<ReturnType<typeof setTimeout>>();

  readonly message = input('');
  /** In pixels. */
  readonly fontSizeChange = output<number>();

  constructor() {
    this.block.style.opacity = '0';
    this.block.style.transition = `opacity ${PAUSE}ms`;
    effect(() => {
      this.block.textContent = this.message();
      untracked(() => {
        this.scale();
        this.later(() => (this.block.style.opacity = '1'));
      });
    });
    if (inject(Platform).is('hybrid'))
      void readTextZoom().then((zoom) => {
        this.factor = SCALE * (1 - (zoom - 1) / zoom);
        this.scale();
      });
    inject(DestroyRef).onDestroy(() => this.timers.forEach(clearTimeout));
  }

  protected scale(): void {
    const message = this.message();
    if (!message) return;
    const width = this.block.clientWidth;
    if (!width) {
      if (this.attempts++ < ATTEMPTS) this.later(() => this.scale());
      return;
    }
    const longest = Math.max(...message.split('\n').map(({ length }) => length));
    const size = Math.max(Math.min((width / longest) * this.factor, MAX_FONT_SIZE), MIN_FONT_SIZE);
    const isTooWide = Math.floor((longest * size) / this.factor) > width;
    const lineLength = Math.floor(width / (size / this.factor));
    this.block.textContent = isTooWide ? this.messages.enrichStringLines(message, lineLength)! : message;
    const fontSize = size.toFixed(1);
    if (this.block.style.fontSize === `${Number(fontSize)}px`) return;
    this.block.style.fontSize = `${fontSize}px`;
    this.fontSizeChange.emit(Number(fontSize));
  }

  private later(action: () => void): void {
    const timer = setTimeout(() => {
      this.timers.delete(timer);
      action();
    }, PAUSE);
    this.timers.add(timer);
  }
}
