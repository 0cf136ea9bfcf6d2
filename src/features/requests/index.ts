/** See there. What it needs is loaded with the first press. */
export const openRequestsLink = async () => (await import('./link/openRequestsLink')).openRequestsLink();
