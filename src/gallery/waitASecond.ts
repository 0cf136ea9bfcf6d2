export const waitASecond = () => new Promise<void>(resolve => setTimeout(resolve, 1000));
