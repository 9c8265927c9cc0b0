import type { Component } from 'react';
import { ObjectUtil } from '#util/ObjectUtil';

/** What the two component bases share: the naming of style classes and the test whether a component has to draw again. */
export class UIComponentUtil {
  /** The style classes of a component: prefix, given name, own class name, the classes of its owner. */
  static getClassName(ownName: string, className?: string | null, name?: string | null, prefix?: string | null): string {
    const given = name && name !== ownName ? `${name} ` : '';
    return `${prefix ?? ''}${given}${ownName}${className ? ` ${className}` : ''}`;
  }

  /** Changes the state without drawing. In place: the framework goes on from this very record. */
  static mergeState(component: Component<any, any>, change: unknown): void {
    Object.assign(component.state, typeof change === 'function' ? change(component.state, component.props) : change);
  }

  /** Whether the properties or the state differ in value. The deep comparison runs only where the shallow one finds a difference. */
  static checkShouldUpdate(
    name: string,
    oldProps: object,
    newProps: object,
    oldState: object | null,
    newState: object | null,
    trace = false,
  ): boolean {
    if (trace) {
      traceChanges(name, 'changedProp', oldProps, newProps);
      traceChanges(name, 'changedState', oldState, newState);
    }
    const should = differ(oldProps, newProps) || differ(oldState, newState);
    if (trace) console.log(name, 'should', should);
    return should;
  }
}

function differ(a: unknown, b: unknown): boolean {
  return !ObjectUtil.compare(a, b) && !ObjectUtil.compare(a, b, true);
}

function traceChanges(name: string, label: string, a: unknown, b: unknown): void {
  for (const { prop, oldV, newV } of ObjectUtil.strictEqualChanges(a, b)) {
    if (!['string', 'number'].includes(typeof newV)) continue;
    console.log(name, `${label} [${prop}]`, JSON.stringify(oldV), '>', JSON.stringify(newV));
  }
}
