export { BiometricsSecuredStorage } from './biometrics/biometrics-secured-storage.service';
export { PincodeDotsComponent } from './pincode/pincode-dots.component';
export type { PincodeKey } from './pincode/pincode-key';
export { PincodeKeyboardComponent } from './pincode/pincode-keyboard.component';
