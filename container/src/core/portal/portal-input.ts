const inputs = new Map<object, string>();

/** Marks the property of a portal's root component that receives the `data` of `tmq-portal`. */
export function PortalInput(): PropertyDecorator {
  return ({ constructor }, property) => {
    if (inputs.has(constructor)) throw new Error(`Only one PortalInput is allowed per component: ${constructor.name}`);
    inputs.set(constructor, String(property));
  };
}

export function portalInputOf(component: object): string | undefined {
  return inputs.get(component.constructor);
}
