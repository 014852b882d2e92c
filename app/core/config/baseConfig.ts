/** What is the same in every edition and environment. */
export const BaseConfig = {
  version: '2024.6.24',
};
