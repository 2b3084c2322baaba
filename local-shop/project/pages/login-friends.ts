import {block, page} from '../samples/sample';
import {picture} from './velmora/parts';

/** Injected at the foot of the login page. */
export const loginFriends = page('login-friends', 'Friends at the login', [
  block('corvana/banner', {image: picture('login-friends'), imageContainerStyle: {width: 1080, height: 620}}),
]);
