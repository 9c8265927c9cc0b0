import { build, type Rolldown } from 'vite';
import { expect, test } from 'vitest';
import config from '../vite.config';

test('classes keep their names in the production build: they are data at run time', async () => {
  const { output } = (await build({
    ...config,
    configFile: false,
    logLevel: 'silent',
    publicDir: false,
    build: {
      ...config.build,
      write: false,
      rolldownOptions: {
        ...config.build!.rolldownOptions,
        input: { probe: 'src/actions/vo/FormEditActionVO.ts' },
        preserveEntrySignatures: 'strict',
        output: { ...(config.build!.rolldownOptions!.output as object), codeSplitting: false },
      },
    },
  })) as Rolldown.RolldownOutput;
  const code = output.find((chunk) => chunk.type === 'chunk' && chunk.isEntry) as Rolldown.OutputChunk;
  const { FormEditActionVO } = await import(`data:text/javascript;base64,${Buffer.from(code.code).toString('base64')}`);
  expect(new FormEditActionVO().type).toBe('FormEditActionVO');
});
