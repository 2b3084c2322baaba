export {connectVendors as connectSdks} from '../vendors';
