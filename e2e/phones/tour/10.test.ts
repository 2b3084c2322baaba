import {makeStops} from './share';

makeStops(10, 12);
