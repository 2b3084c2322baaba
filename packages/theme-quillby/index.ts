export {Badge} from './primitives';
export {ActionBar, BlockCard} from './rows';
