import { inject } from '@angular/core';
import { type CanActivateFn, Router } from '@angular/router';

/**
 * If the address contains the issuer's answer, the page stays until the login is done. Otherwise the issuer has logged
 * the customer out.
 */
export const returnFromIssuer: CanActivateFn = ({ fragment }) =>
  /(^|&)(access_token|code|error)=/.test(fragment ?? '') || inject(Router).parseUrl('/login/logout');
