import {testStoreApp} from './store-app';

testStoreApp('ios');
