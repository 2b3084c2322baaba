export {PlaygroundBlock} from './playground/playground-block';
