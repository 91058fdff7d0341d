import { inject, Injectable } from '@angular/core';
import { type CanActivate, type GuardResult, Router } from '@angular/router';
import { Platform } from '@ionic/angular';
import { deviceStorage } from '@tx-q7700/corvelle-sdk';

/** In the device's storage: "true" if the phone is enrolled. */
export const ENROLLED_DEVICE_KEY = 'dk.tmq.enrolled';

/** Sends customers with an enrolled phone to the PIN page. */
@Injectable({ providedIn: 'root' })
export class EnrolledDeviceGuard implements CanActivate {
  private readonly platform = inject(Platform);
  private readonly router = inject(Router);

  canActivate(): GuardResult {
    const isEnrolled = this.platform.is('hybrid') && !!deviceStorage.getItem(ENROLLED_DEVICE_KEY);
    return !isEnrolled || this.router.parseUrl('/login/login-pincode');
  }
}
