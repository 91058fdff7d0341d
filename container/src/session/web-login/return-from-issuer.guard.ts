import { inject } from '@angular/core';
import { type CanActivateFn, Router } from '@angular/router';

/** With an answer the page shows until the login is done; without one the issuer has logged the customer out. */
export const returnFromIssuer: CanActivateFn = ({ fragment }) =>
  /(^|&)(access_token|code|error)=/.test(fragment ?? '') || inject(Router).parseUrl('/login/logout');
