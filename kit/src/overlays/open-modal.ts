import { type ComponentRef, Injector } from '@angular/core';
import { Subject } from 'rxjs';
import type { OverlayApplication } from './application';
import { hasModal } from './browser-back';
import type { ModalConfig } from './configs';
import { ModalFrame } from './modal-frame';
import { ModalRef } from './modal-ref';
import { showAlert } from './question';
import { focusLayer, type Layer, OverlayHold } from './stack';

export class OpenModal<R = unknown> extends ModalRef<R> implements Layer {
  readonly kind = 'modal';
  readonly isBlocking: boolean;
  readonly componentProps: unknown;
  readonly presented: Promise<void>;
  readonly willClose: Promise<R | undefined>;
  readonly closed: Promise<R | undefined>;
  isClosing = false;
  isLeft = false;
  private holdCount = 0;
  private readonly held$ = new Subject<void>();
  private frame?: ComponentRef<ModalFrame>;
  private closing?: Promise<void>;
  private isAsking = false;
  private settleWillClose!: (result?: R) => void;
  private settleClosed!: (result?: R) => void;

  constructor(
    private readonly application: OverlayApplication,
    config: ModalConfig,
    /** Runs before the modal counts as closed. */
    private afterwards?: () => Promise<void>,
    /** Shows the content that the modal had before; false when it had none. */
    private readonly showFormer?: () => boolean,
  ) {
    super();
    this.isBlocking = !config.interactWithBackground;
    this.componentProps = config.componentProps;
    this.willClose = new Promise((resolve) => (this.settleWillClose = resolve));
    this.closed = new Promise((resolve) => (this.settleClosed = resolve));
    this.presented = application.run(() => this.open(config));
  }

  /** "Back" in the browser shows the content before, by its address. A modal that asks before it closes is asked first. */
  get goesWithAddress(): boolean {
    return !!this.afterwards && (!this.canDismiss || hasModal(this.application.document));
  }

  get holds(): number {
    return this.holdCount;
  }
  set holds(count: number) {
    this.holdCount = count;
    if (count) this.held$.next();
  }

  /** Takes the options of the content that comes next. */
  configure(config: ModalConfig): void {
    this.frame?.setInput('config', config);
  }

  close(result?: R): Promise<void> {
    this.isClosing = true;
    if (result !== undefined && !this.closing) this.holdUntilHeard();
    return (this.closing ??= this.application.run(() => this.leave(result)));
  }

  /** Takes away a modal whose address is gone, and its content with it, without asking. */
  vanish(): void {
    this.isLeft = true;
    this.afterwards = undefined;
    this.frame?.location.nativeElement.remove();
    void this.close();
  }

  /** False where the content asks before it closes: then it is to ask now as well. */
  stepBack(): boolean {
    return !this.canDismiss && !!this.showFormer && this.application.run(this.showFormer);
  }

  dismiss(): void {
    this.application.run(() => void this.ask());
  }

  private open(config: ModalConfig): Promise<void> {
    const injector = Injector.create({
      providers: [{ provide: ModalRef, useValue: this }],
      parent: config.injector ?? this.application.injector,
    });
    try {
      this.frame = this.application.show(ModalFrame, { config, injector }, this);
    } catch (error) {
      this.settleWillClose();
      this.settleClosed();
      // Rejected in the application's zone: there its error handler hears of it if nobody else does.
      return Promise.reject(error);
    }
    this.frame.instance.leave.subscribe(() => this.dismiss());
    const element = this.frame.location.nativeElement;
    // The focus waits for the title, which is read out with it.
    return this.application.rendered().then(() => {
      if (this.isBlocking) focusLayer(element);
    });
  }

  private async leave(result?: R): Promise<void> {
    const frame = await this.presented.then(
      () => this.frame,
      () => undefined,
    );
    if (!frame) return;
    this.settleWillClose(result);
    await this.application.hide(frame);
    try {
      await this.afterwards?.();
    } finally {
      this.settleClosed(result);
    }
  }

  /** Whoever waits for the answer acts on it before the customer can close what he answered from. */
  private holdUntilHeard(): void {
    const below = new OverlayHold(this.application.document);
    below.hold();
    void this.closed.then(() => setTimeout(() => below.release()));
  }

  /** One question at a time, however often the customer tries. */
  private async ask(): Promise<void> {
    if (this.isAsking || this.isClosing || this.holds) return;
    this.isAsking = true;
    try {
      const answer = (await this.canDismiss?.()) ?? true;
      // While he is asked, what he would leave may become binding: then there is nothing left to ask.
      const question = typeof answer === 'boolean' || this.holds ? undefined : { ...answer, closeOn: this.held$ };
      const isSure = question ? await showAlert(this.application, question) : answer;
      if (!isSure || this.holds) return;
      this.isLeft = true;
      await this.close();
    } finally {
      this.isAsking = false;
    }
  }
}
