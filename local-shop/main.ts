import {startShop} from './shop';

const port = Number(process.env.VELMORA_SHOP_PORT || 4010);

startShop({port, print: (line) => console.log(line)}).then(
  ({address}) => console.log(`The shop is open: ${address}`),
  (error: NodeJS.ErrnoException) => {
    const taken = error.code === 'EADDRINUSE';
    console.error(
      taken ? `Port ${port} is taken. Set VELMORA_SHOP_PORT to another one.` : `The shop did not open: ${error.message}`,
    );
    process.exitCode = 1;
  },
);
