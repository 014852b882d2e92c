/** Only the production app is in the store: the builds of the other environments are compared with it. */
export function getStorePackageName(packageName: string): string {
  return packageName.replace(/\.(dev|inte|preprod|recette|formation|qualification)\b/, '');
}
