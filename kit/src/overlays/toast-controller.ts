export { ToastController } from '@ionic/angular';
