/** The kit's views of blog posts, by their public names. */

export {CarouselBlock} from './carousel-block';
export {CardItem, ListBlock, PostCard, ScrollBlock} from './post-cards';
export {PostDetail} from './post-detail';
export {PostHeader} from './post-header';
export {PostTemplateFive, PostTemplateFour} from './post-items';
export {PostSlider} from './post-slider';
