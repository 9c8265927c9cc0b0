declare module '*?copy' {
  const members: Record<string, unknown>;
  export = members;
}
