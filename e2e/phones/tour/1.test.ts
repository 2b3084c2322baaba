import {makeStops} from './share';

makeStops(1, 12);
