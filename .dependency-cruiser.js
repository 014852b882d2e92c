const forbidFolderRings = require('./scripts/folderRings');

// The rooms, from the roof to the ground. A room imports its own files and those of the rooms below it. The four areas
// stand side by side; the rule on screens says what one area may use of another.
const ROOMS = [
  ['shell', '^app/shell/'],
  ['areas', '^app/(auth|messagerie|annuaire|nimbra)/'],
  ['api', '^app/api/'],
  ['ui', '^app/ui/'],
  ['core', '^app/core/'],
  ['platform', '^app/platform/'],
  ['images', '^app/images/'],
];

const upward = ROOMS.slice(1).map(([name, path], index) => ({
  name: `${name}-imports-no-room-above`,
  severity: 'error',
  from: { path },
  // `import type { RootState }` from the shell is the one way up.
  to: { path: ROOMS.slice(0, index + 1).map((room) => room[1]), dependencyTypesNot: ['type-only'] },
}));

/** @type {import('dependency-cruiser').IConfiguration} */
module.exports = {
  forbidden: [
    ...upward,
    ...['app/auth', 'app/messagerie', 'app/annuaire', 'app/nimbra'].flatMap(forbidFolderRings),
    {
      name: 'imports-leave-a-room-by-alias',
      severity: 'error',
      from: { path: '^app/([^/]+)/' },
      to: { path: '^(app|packages)/', pathNot: '^app/$1/', dependencyTypesNot: ['aliased'] },
    },
    {
      name: 'no-ring',
      comment: 'Two files never import each other, directly or in a ring.',
      severity: 'error',
      from: {},
      to: { circular: true, viaOnly: { dependencyTypesNot: ['type-only'] } },
    },
    {
      name: 'types-from-the-shell-only-root-state',
      severity: 'error',
      // `app/testing/` may import more of the shell: the tests start the app's own store.
      from: { path: '^app/(?!shell/|testing/)' },
      to: { path: '^app/shell/(?!store/RootState\\.ts$)' },
    },
    {
      name: 'only-tests-import-testing',
      severity: 'error',
      from: { pathNot: '^app/testing/|\\.test\\.tsx?$' },
      to: { path: '^app/testing/' },
    },
    {
      name: 'app-knows-no-demo',
      severity: 'error',
      from: { path: '^(app|packages)/' },
      to: { path: '^(demo|e2e|scripts)/' },
    },
    {
      name: 'demo-reads-settings-and-operations-only',
      severity: 'error',
      // The pages that try out the component kit and the device services import the app's own code.
      from: { path: '^(demo|e2e)/', pathNot: '^e2e/(bench|kit|platform)/' },
      to: { path: '^app/(?!api/|core/config/|platform/build/)', dependencyTypesNot: ['type-only'] },
    },
    {
      name: 'form-engine-stands-alone',
      severity: 'error',
      from: { path: '^packages/treviaform/' },
      to: { path: '^app/' },
    },
    {
      name: 'form-engine-is-entered-by-its-index',
      severity: 'error',
      from: { path: '^app/' },
      to: { path: '^packages/treviaform/(?!index\\.ts$)' },
    },
    {
      name: 'form-rules-import-no-react',
      severity: 'error',
      from: { path: '^packages/treviaform/(base|formula|model|wiring|services)/' },
      to: { path: 'node_modules/react|^packages/treviaform/(fields|look|render|store)/' },
    },
    {
      name: 'device-libraries-in-platform-only',
      severity: 'error',
      from: { path: '^(app/(?!platform/)|packages/)', pathNot: '\\.test\\.tsx?$' },
      to: {
        path: 'node_modules/(@react-native-async-storage|@react-native-community|react-native-webview|expo-(?!modules-core)[a-z-]+)/',
      },
    },
    {
      name: 'areas-open-foreign-screens-by-route-name',
      severity: 'error',
      from: { path: '^app/(auth|messagerie|annuaire|nimbra)/' },
      to: { path: '^app/(auth|messagerie|annuaire|nimbra)/.*Screen\\.tsx$', pathNot: '^app/$1/' },
    },
    {
      name: 'rules-import-no-react',
      comment: 'Types and pure functions: no store, no component, no service.',
      severity: 'error',
      from: { path: '\\.(rules|types)\\.ts$' },
      to: { path: 'node_modules/(react|react-native|react-redux|axios)/' },
    },
    {
      name: 'slices-are-plain',
      severity: 'error',
      from: { path: 'Slice\\.ts$' },
      to: {
        path: '(Service|Actions|Client|Screen|Component)\\.tsx?$|^app/(api|ui)/|NavigationService',
        dependencyTypesNot: ['type-only'],
      },
    },
  ],
  options: {
    doNotFollow: { path: 'node_modules' },
    tsPreCompilationDeps: true,
    tsConfig: { fileName: 'tsconfig.json' },
    enhancedResolveOptions: { extensions: ['.ts', '.tsx', '.js', '.json'] },
  },
};
