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
  /** Emits when the customer can't close the modal any more. */
  private readonly undismissible$ = new Subject<void>();
  private frame?: ComponentRef<ModalFrame>;
  private closing?: Promise<void>;
  private isAsking = false;
  private settleWillClose!: (result?: R) => void;
  private settleClosed!: (result?: R) => void;

  constructor(
    private readonly application: OverlayApplication,
    config: ModalConfig,
    /** Runs after the modal was removed and before `closed` resolves. */
    private afterRemoval?: () => Promise<void>,
    /** Shows the modal's previous content. Returns false if there is none. */
    private readonly showPrevious?: () => boolean,
  ) {
    super();
    this.isBlocking = !config.interactWithBackground;
    this.componentProps = config.componentProps;
    this.willClose = new Promise((resolve) => (this.settleWillClose = resolve));
    this.closed = new Promise((resolve) => (this.settleClosed = resolve));
    this.presented = application.run(() => this.open(config));
  }

  /**
   * Whether "back" in the browser can simply change the address of this modal. If the modal asks before it closes and
   * has no address, "back" has to ask first.
   */
  get closesByAddress(): boolean {
    return !!this.afterRemoval && (!this.canDismiss || hasModal(this.application.document));
  }

  get holds(): number {
    return this.holdCount;
  }
  set holds(count: number) {
    this.holdCount = count;
    if (count) this.undismissible$.next();
  }

  private get isDismissible(): boolean {
    return !this.isClosing && !this.holds;
  }

  /** Applies the options of the modal's next content. */
  configure(config: ModalConfig): void {
    this.frame?.setInput('config', config);
  }

  close(result?: R): Promise<void> {
    this.isClosing = true;
    this.undismissible$.next();
    if (result !== undefined && !this.closing) this.lockOverlaysBelow();
    return (this.closing ??= this.application.run(() => this.leave(result)));
  }

  /** Removes the modal and its content without asking, because its address is gone. */
  removeAtOnce(): void {
    this.isLeft = true;
    this.afterRemoval = undefined;
    this.frame?.location.nativeElement.remove();
    void this.close();
  }

  /**
   * Goes back to the previous content. Returns false if the content asks before it closes, so that it is asked now,
   * too.
   */
  stepBack(): boolean {
    return !this.canDismiss && !!this.showPrevious && this.application.run(this.showPrevious);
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
      // Rejects in the application's zone, so that the application's error handler gets the error if it isn't caught.
      return Promise.reject(error);
    }
    this.frame.instance.leave.subscribe(() => this.dismiss());
    const element = this.frame.location.nativeElement;
    // Focuses the modal only after rendering, so that screen readers read its title.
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
      await this.afterRemoval?.();
    } finally {
      this.settleClosed(result);
    }
  }

  /**
   * Until the caller has received the result, the customer can't close the overlays below: the caller may need them.
   */
  private lockOverlaysBelow(): void {
    const below = new OverlayHold(this.application.document);
    below.hold();
    void this.closed.then(() => setTimeout(() => below.release()));
  }

  /** Asks whether to close the modal. Further attempts are ignored while the question is open. */
  private async ask(): Promise<void> {
    if (this.isAsking || !this.isDismissible) return;
    this.isAsking = true;
    try {
      const answer = (await this.canDismiss?.()) ?? true;
      if (!this.isDismissible) return;
      // The modal may become locked or close while the question is open, for example when an order is sent or done. The
      // question is closed then.
      const isSure =
        typeof answer === 'boolean'
          ? answer
          : await showAlert(this.application, { ...answer, closeOn: this.undismissible$ });
      if (!isSure || !this.isDismissible) return;
      this.isLeft = true;
      await this.close();
    } finally {
      this.isAsking = false;
    }
  }
}
