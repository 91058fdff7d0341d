export { BiometricsSecuredStorage } from './login';
