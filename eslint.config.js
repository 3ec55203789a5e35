/*
 * Sets the lint rules for the whole project as a list of blocks, each applying to the files that
 * its patterns match. A file can match several blocks, and for a rule set in more than one the
 * last block wins. The order therefore runs from general to specific: all scripts, TypeScript, the
 * app's sources, their unit tests, and finally the templates.
 */
import angular from 'angular-eslint';
import tseslint from 'typescript-eslint';
import layers from './tools/lint/layers.js';
import noCycles from './tools/lint/no-cycles.js';

export default tseslint.config(
  { ignores: ['android/', 'ios/', 'bench/yardstick/', 'dist/', '.angular/', 'test-results/', 'src/assets/'] },
  {
    files: ['**/*.{ts,js,mjs}'],
    plugins: { project: { rules: { layers, 'no-cycles': noCycles } } },
    rules: { 'project/no-cycles': 'error' },
  },
  {
    files: ['**/*.ts'],
    extends: [...tseslint.configs.recommended, ...angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    languageOptions: { parserOptions: { projectService: true } },
    rules: {
      '@typescript-eslint/consistent-type-imports': 'error',
      '@typescript-eslint/no-floating-promises': 'error',
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_' }],
      // The selectors and outputs are the system's own names, which other parts of it rely on.
      '@angular-eslint/component-selector': 'off',
      '@angular-eslint/no-output-native': 'off',
    },
  },
  {
    files: ['src/app/**/*.ts'],
    rules: {
      'project/layers': 'error',
      'no-console': 'error',
      'no-restricted-syntax': [
        'error',
        {
          selector: 'ImportDeclaration[specifiers.length=0]',
          message: 'The production build may drop this import: export a function and call it.',
        },
      ],
      'no-restricted-imports': 'off',
      '@typescript-eslint/no-restricted-imports': [
        'error',
        {
          paths: [
            {
              name: 'rxjs',
              importNames: ['firstValueFrom', 'lastValueFrom'],
              message: 'Await a request with answerOf().',
            },
            {
              name: '@ionic/angular',
              message: "Import each piece from its own path, as in '@ionic/angular/ion-content'.",
            },
          ],
          patterns: [
            {
              group: ['@wire/*'],
              allowTypeImports: true,
              message: 'The app takes only the types of the wire records.',
            },
          ],
        },
      ],
    },
  },
  {
    files: ['src/**/*.spec.ts'],
    rules: {
      '@typescript-eslint/no-restricted-imports': 'off',
      'no-restricted-syntax': 'off',
      'no-console': 'off',
    },
  },
  {
    files: ['**/*.html'],
    extends: [...angular.configs.templateRecommended, ...angular.configs.templateAccessibility],
  },
);
