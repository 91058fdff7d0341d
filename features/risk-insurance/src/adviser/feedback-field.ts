import { computed, signal } from '@angular/core';

/** What the receiving system can take. */
const ALLOWED = /^[a-zA-Z0-9\sæøåÆØÅ%!#'()*+,\-./:;=?[\]^_{|}~"@`]+$/;

/** One text of the feedback; an empty one is only wrong after something was typed. */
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
