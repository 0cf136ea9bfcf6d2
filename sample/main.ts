import { startSample } from './server/startSample';

const { address } = await startSample({
  library: { views: [], items: [], artists: [], people: [], genres: [], studios: [], extras: {} },
  port: 8096,
});
console.log(`The sample library is at ${address}`);
