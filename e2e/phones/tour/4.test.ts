import {makeStops} from './share';

makeStops(4, 12);
