import { type TSchema, Type } from '@sinclair/typebox';
import { MicroComponentRequest } from '../src/wire/component-data';
import { type Component, operation, type Operation, Refusal } from './operation';
import { faultsOf } from './schema';

const Answer = Type.Object({
  status: Type.Literal(200),
  result: Type.Record(Type.String(), Type.Record(Type.String(), Type.Unknown())),
});

/** The one operation from which every layout-driven widget has its content. */
export function componentData(components: Component[]): Operation {
  return operation<typeof MicroComponentRequest, TSchema, typeof Answer>(
    'POST',
    'v4/mobile-app/get-component-data',
    {
      body: MicroComponentRequest,
      result: Answer,
      handle(call) {
        const asked = Object.entries(call.body.component_name).map(([module, descriptors]) => {
          const names = descriptors.map((descriptor) => descriptor['component-name']);
          const found = components.filter((one) => one.module === module && names.includes(one.component));
          return [
            module,
            Object.fromEntries(found.map((one) => [one.component, contentOf(one, call)])),
          ] as const;
        });
        return { status: 200, result: Object.fromEntries(asked) };
      },
    },
  );
}

function contentOf(one: Component, call: Parameters<Component['content']>[0]): unknown {
  const content = one.content(call);
  const faults = faultsOf(one.result, content);
  if (faults) throw new Refusal(500, `The content of ${one.module}/${one.component} is wrong: ${faults}`);
  return content;
}
