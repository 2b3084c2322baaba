import {makeStops} from './share';

makeStops(11, 12);
