export * from './backend';
export * from './calendar';
export * from './discovery';
export * from './trakt';
