/** A small purple cube as binary glTF, so that 3D media have something to show. */
export function cubeModel() {
  // Bits 0, 1 and 2 of the corner's number choose its x, y and z: corner 5 becomes (0.5, -0.5,
  // 0.5).
  const corners = [0, 1, 2, 3, 4, 5, 6, 7].flatMap((corner) =>
    [corner & 1, (corner >> 1) & 1, corner >> 2].map((side) => side - 0.5),
  );
  // Three corners per triangle and two triangles per side, listed counter-clockwise as seen from
  // outside, which glTF takes as the front.
  const faces = [0, 2, 1, 1, 2, 3, 4, 5, 6, 5, 7, 6, 0, 1, 4, 1, 5, 4, 2, 6, 3, 3, 6, 7, 0, 4, 2, 2, 4, 6, 1, 3, 5, 3, 7, 5];
  // Positions fill 8 × 3 × 4 = 96 bytes and indices 36 × 2 = 72, the numbers repeated in
  // bufferViews. The sum of 168 divides by 4, so this chunk needs no padding.
  const data = Buffer.concat([Buffer.from(new Float32Array(corners).buffer), Buffer.from(new Uint16Array(faces).buffer)]);
  const scene = {
    asset: {version: '2.0'},
    scenes: [{nodes: [0]}],
    nodes: [{mesh: 0}],
    meshes: [{primitives: [{attributes: {POSITION: 0}, indices: 1, material: 0}]}],
    materials: [{pbrMetallicRoughness: {baseColorFactor: [0.54, 0.31, 0.75, 1], metallicFactor: 0}}],
    accessors: [
      {bufferView: 0, componentType: 5126, count: 8, type: 'VEC3', min: [-0.5, -0.5, -0.5], max: [0.5, 0.5, 0.5]},
      {bufferView: 1, componentType: 5123, count: 36, type: 'SCALAR'},
    ],
    bufferViews: [
      {buffer: 0, byteLength: 96},
      {buffer: 0, byteOffset: 96, byteLength: 72},
    ],
    buffers: [{byteLength: data.length}],
  };
  const json = Buffer.from(JSON.stringify(scene));
  // A chunk must end on a multiple of 4 bytes, and JSON is filled up with spaces. The outer
  // remainder turns a gap of 4 into 0.
  const text = Buffer.concat([json, Buffer.alloc((4 - (json.length % 4)) % 4, ' ')]);
  const head = (...numbers: number[]) => Buffer.from(new Uint32Array(numbers).buffer);
  // The file header takes 12 bytes and each of the two chunk headers 8.
  const length = 12 + 8 + text.length + 8 + data.length;
  const [glTF, JSON_CHUNK, BIN_CHUNK] = [0x46546c67, 0x4e4f534a, 0x004e4942];
  return new Uint8Array(
    Buffer.concat([head(glTF, 2, length), head(text.length, JSON_CHUNK), text, head(data.length, BIN_CHUNK), data]),
  );
}
