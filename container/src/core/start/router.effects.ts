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
        tap(({ payload }) => void this.router.navigate(fromRoot(decodeAddress(payload.commands)), payload.extras)),
      ),
    { dispatch: false },
  );
}

/** A modal lies beside the page, at the root of the address, not below the page that names it. */
function fromRoot(commands: unknown[]): unknown[] {
  const last = commands.at(-1) as { outlets?: Record<string, unknown> } | undefined;
  if (!last?.outlets?.['modal'] || commands.length === 1) return commands;
  const primary = commands.slice(0, -1).flatMap((part) =>
    String(part)
      .split('/')
      .filter((name) => name && name !== '.'),
  );
  return ['/', { outlets: { primary, ...last.outlets } }];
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
