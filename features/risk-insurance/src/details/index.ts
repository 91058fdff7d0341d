export { ErrorDisplayComponent } from './error-display.component';
