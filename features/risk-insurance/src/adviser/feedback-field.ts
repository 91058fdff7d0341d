import { computed, signal } from '@angular/core';

/** The characters that the system for feedback accepts. */
const ALLOWED = /^[a-zA-Z0-9\sæøåÆØÅ%!#'()*+,\-./:;=?[\]^_{|}~"@`]+$/;

/** A text field of the feedback. It is only marked as wrong for being empty after the adviser has typed something. */
export class FeedbackField {
  readonly text = signal('');
  readonly userHasTyped = signal(false);
  private readonly isDirty = signal(false);

  readonly isValid = computed(() => {
    const text = this.text();
    return !(this.isDirty() && !ALLOWED.test(text)) && !/^\s+$/.test(text);
  });
  readonly canBeSent = computed(() => this.isValid() && this.userHasTyped());

  type(text: string): void {
    this.text.set(text);
    this.userHasTyped.set(true);
    if (text) this.isDirty.set(true);
  }

  trim(): void {
    this.text.update((text) => text.trim());
  }
}
