import { type ComponentType, createElement, type Key, type ReactElement } from 'react';

/** A class together with the properties that its screen elements share. */
export class ClassFactory<G = any> {
  generator: G;
  props: Record<string, any> | null;

  constructor(generator: G = null as G, props: Record<string, any> | null = null) {
    this.generator = generator;
    this.props = props;
  }

  /** A new object of the class, made without arguments. */
  getInstance(): G extends new () => infer I ? I : any {
    return new (this.generator as new () => any)();
  }

  /** A screen element of the class; the given properties win over the shared ones. */
  getViewInstance(data?: any, properties?: Record<string, any> | null, key?: Key): ReactElement {
    const props: Record<string, any> = { ...this.props, ...properties };
    if (data !== undefined && data !== null) props.data = data;
    if (key !== undefined) props.key = key;
    return createElement(this.generator as ComponentType, props);
  }
}
