/** The store holds only the production app: builds of the other environments ask for its name. */
export function getStorePackageName(packageName: string): string {
  return packageName.replace(/\.(dev|inte|preprod|recette|formation|qualification)\b/, '');
}
