/*
 * Opens the shop on a fixed port and prints where it is and how to sign in, or why it did not
 * open.
 */
import {PASSWORD} from './people/customers';
import {startShop} from './shop';

const port = Number(process.env.VELMORA_SHOP_PORT || 4010);

startShop({port, print: (line) => console.log(line)}).then(
  ({address, context}) => {
    const [asha] = context().world.customers;
    console.log(`The shop is open: ${address} (behind the counter: ${address}/_shop)`);
    console.log(`Sign in as ${asha!.email} with the password "${PASSWORD}", or by phone ${asha!.phone} with the code 123456.`);
  },
  (error: NodeJS.ErrnoException) => {
    const taken = error.code === 'EADDRINUSE';
    console.error(
      taken ? `Port ${port} is taken. Set VELMORA_SHOP_PORT to another one.` : `The shop did not open: ${error.message}`,
    );
    // Sets the code without ending the process at once, so the message is still written.
    process.exitCode = 1;
  },
);
