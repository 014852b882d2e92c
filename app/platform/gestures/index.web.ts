// A browser's pointer events need no preparation.
export {};
