export { BiometricsSecuredStorage } from './biometrics/biometrics-secured-storage.service';
export { PincodeDotsComponent } from './pincode/pincode-dots.component';
export { PincodeKeyboardComponent } from './pincode/pincode-keyboard.component';
