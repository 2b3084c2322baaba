import {makeStops} from './share';

makeStops(5, 12);
