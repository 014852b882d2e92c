/** On phones screen readers read a new alert by themselves. */
export function announce(_message: string): void {}
