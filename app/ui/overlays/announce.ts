/** Screen readers read a new alert by themselves here. */
export function announce(_message: string): void {}
