export { constructOutline as maintenance } from 'ionicons/icons';
