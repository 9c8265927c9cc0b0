/** What classes declare about their members for `BaseSerializer`; subclasses inherit it. */
export class SerializeMetadata {
  static readonly serializeMetadataKey = Symbol('serialize');
  static readonly deserializeMetadataKey = Symbol('deserialize');
  static readonly transientMetadataKey = Symbol('transient');

  /** Marks a member as transient; called in a static block of the class that declares it. */
  static transient(Class: any, name: string): void {
    const key = SerializeMetadata.transientMetadataKey;
    if (!Object.hasOwn(Class, key)) Class[key] = Object.create(Class[key] ?? null);
    Class[key][name] = true;
  }

  static isTransient(object: object, name: string): boolean {
    return Boolean(find('isTransient', SerializeMetadata.transientMetadataKey, object, name));
  }

  static getSerialize(object: object, name: string): any {
    return find('getSerialize', SerializeMetadata.serializeMetadataKey, object, name);
  }

  static getDeserialize(object: object, name: string): any {
    return find('getDeserialize', SerializeMetadata.deserializeMetadataKey, object, name);
  }
}

function find(operation: string, key: symbol, object: any, name: string): any {
  try {
    return object.constructor?.[key]?.[name];
  } catch (error) {
    console.error(`SerializeMetadata.${operation}`, 'error', error, object, name);
    return false;
  }
}
