import { inject, Injectable } from '@angular/core';
import { defer, map, type Observable } from 'rxjs';
import { SHARED_PLUGINS } from '../../core';
import { CameraPermissionState } from './scanner.contract';

const states: Readonly<Record<number, CameraPermissionState>> = {
  0: CameraPermissionState.denied,
  1: CameraPermissionState.granted,
  2: CameraPermissionState.prompt,
  3: CameraPermissionState.rejected,
};

/** Asks the customer for permission to use the phone's camera. Browsers don't support it. */
@Injectable({ providedIn: 'root' })
export class CameraPermissionRequester {
  private readonly plugins = inject(SHARED_PLUGINS);

  requestPermissions(): Observable<CameraPermissionState> {
    return this.camPreviewRequestPermissions$().pipe(map(({ permissions }) => this.mapPermission(permissions)));
  }

  mapPermission(code?: number): CameraPermissionState {
    return states[code ?? 3] ?? CameraPermissionState.rejected;
  }

  camPreviewRequestPermissions$(): Observable<{ permissions: number }> {
    return defer(() => this.plugins.CameraPreview.requestPermissionsCustom());
  }
}
