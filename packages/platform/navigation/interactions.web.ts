/** Takes the place of the navigators' module of this name, which takes the whole UI runtime for it (see `metro.config.js`). */
export {InteractionManager} from 'react-native';
