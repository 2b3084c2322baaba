import {testStoreApp} from './store-app';

testStoreApp('android');
