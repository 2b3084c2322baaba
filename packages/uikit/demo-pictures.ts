import {shopFile} from '#/commerce/web-view/shop-origins';

/** The picture of one of the shop's products, for the kit's demonstrations. */
export const demoPicture = (handle: string) => shopFile(`${handle}-1.svg`);
