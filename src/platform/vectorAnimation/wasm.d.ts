/**
 * An imported wasm file is an address, plain or under uri.
 */
declare module '*.wasm' {
  const asset: string | { uri: string }
  export default asset
}
