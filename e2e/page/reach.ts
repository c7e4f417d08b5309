/** Calls a method, or reads a field, by a path such as `talker.say`. So tests can reach into a page or a worker. */
export function reach(root: object, path: string, args: unknown[]): unknown {
  const names = path.split('.');
  const last = names.pop()!;
  const owner = names.reduce((each, name) => Reflect.get(each, name), root);
  const found = Reflect.get(owner, last);
  return typeof found === 'function' ? found.apply(owner, args) : found;
}
