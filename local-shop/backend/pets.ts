import {Hono} from 'hono';
import type {ShopContext} from '../types';

export function petRoutes(shop: ShopContext) {
  const routes = new Hono();
  // The app asks for guests too, with an empty id.
  routes.get('/customer/dynamic-blocks-details/', (context) => context.json({}));
  routes.get('/customer/dynamic-blocks-details/:customer', (context) => {
    const customer = shop.world.customers.find(({id}) => String(id) === context.req.param('customer'));
    if (!customer) return context.json({message: 'Customer not found'}, 404);
    const {pets = [], firstName, lastName, email, addresses} = customer;
    const places = addresses.map(({city, province}) => ({city, province}));
    return context.json({Pets: pets, customerResponse: {first_name: firstName, last_name: lastName, email, addresses: places}});
  });
  return routes;
}
