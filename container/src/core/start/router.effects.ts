import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { tap } from 'rxjs';
import { Go } from './contract';

@Injectable()
export class RouterEffects {
  private readonly actions$ = inject(Actions);
  private readonly router = inject(Router);

  readonly go$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType<Go>(Go.type),
        tap(({ payload }) => void this.router.navigate(decodeAddress(payload.commands), payload.extras)),
      ),
    { dispatch: false },
  );
}

/** The router takes every command for plain text and encodes it, so an address that is encoded already would change. */
function decodeAddress([address, ...values]: readonly unknown[]): unknown[] {
  if (typeof address !== 'string' || !address.includes('%')) return [address, ...values];
  const start = address.startsWith('/') ? '/' : './';
  return [start, ...address.split('/').filter(Boolean).map(decode), ...values];
}

function decode(segment: string): string {
  try {
    return decodeURIComponent(segment);
  } catch {
    return segment; // a lone "%" is text
  }
}
