"""Writer for .glb files.

Arrays are in the game's left-handed space: x right, y up, z forward. The file format is right-handed, so z is negated and the
corner order of every triangle reversed.
"""
import json
import struct

import numpy as np

from palette import rgb, unlit

AWAY = np.array([1., 1., -1.])
FLOAT, BYTE, SHORT = 5126, 5121, 5123
NUMPY = {FLOAT: '<f4', BYTE: 'u1', SHORT: '<u2'}
SHAPE = {1: 'SCALAR', 2: 'VEC2', 3: 'VEC3', 4: 'VEC4', 16: 'MAT4'}


class File:
    def __init__(self):
        self.json = {'asset': {'version': '2.0'}, 'scene': 0, 'scenes': [{'nodes': []}], 'nodes': [], 'meshes': [],
                     'materials': [{'name': 'Toy', 'pbrMetallicRoughness': {'metallicFactor': 0, 'roughnessFactor': 1}}],
                     'accessors': [], 'bufferViews': [], 'buffers': []}
        self.bytes = bytearray()

    def store(self, values, kind, target=None, normalised=False, bounds=False):
        values = np.ascontiguousarray(values, NUMPY[kind])
        self.bytes += bytes(-len(self.bytes) % 4)
        view = {'buffer': 0, 'byteOffset': len(self.bytes), 'byteLength': values.nbytes}
        if target:
            view['target'] = target
        self.bytes += values.tobytes()
        columns = 1 if values.ndim == 1 else values.shape[1]
        accessor = {'bufferView': len(self.json['bufferViews']), 'componentType': kind, 'count': len(values), 'type': SHAPE[columns]}
        if normalised:
            accessor['normalized'] = True
        if bounds:
            accessor['min'] = np.atleast_1d(values.min(0)).tolist()
            accessor['max'] = np.atleast_1d(values.max(0)).tolist()
        self.json['bufferViews'].append(view)
        self.json['accessors'].append(accessor)
        return len(self.json['accessors']) - 1

    def node(self, parent=None, **values):
        self.json['nodes'].append(values)
        index = len(self.json['nodes']) - 1
        siblings = self.json['scenes'][0]['nodes'] if parent is None else self.json['nodes'][parent].setdefault('children', [])
        siblings.append(index)
        return index

    def mesh(self, name, mesh, joints=None, skin=None):
        """Add a mesh made by `joined` and return its node. It can have up to 65,535 vertices."""
        assert len(mesh['points']) < 65536, f'{name} has {len(mesh["points"])} vertices; the maximum is 65,535'
        vertices, indices = 34962, 34963
        attributes = {
            'POSITION': self.store(mesh['points'] * AWAY, FLOAT, vertices, bounds=True),
            'NORMAL': self.store(mesh['normals'] * AWAY, FLOAT, vertices),
            'COLOR_0': self.store(mesh['lit'], BYTE, vertices, normalised=True),
            'COLOR_1': self.store(mesh['unlit'], BYTE, vertices, normalised=True)}
        if joints is not None:
            attributes['JOINTS_0'] = self.store(joints[0], BYTE, vertices)
            attributes['WEIGHTS_0'] = self.store(joints[1], FLOAT, vertices)
        faces = self.store(mesh['triangles'][:, ::-1].ravel(), SHORT, indices)
        self.json['meshes'].append({'name': name, 'primitives': [{'attributes': attributes, 'indices': faces, 'material': 0}]})
        extra = {} if skin is None else {'skin': skin}
        return self.node(name=name, mesh=len(self.json['meshes']) - 1, **extra)

    def skeleton(self, joints):
        """Add the skeleton and return its nodes. joints: {name: (parent, position in the game's space, scale)}, not rotated."""
        index, world = {}, {}
        for name, (parent, place, scale) in joints.items():
            over, grown = world[parent] if parent else (np.zeros(3), 1.)
            values = {'name': name, 'translation': ((place - over) / grown * AWAY).tolist()}
            if scale != 1:
                values['scale'] = [scale] * 3
            index[name] = self.node(index.get(parent), **values)
            world[name] = np.array(place), grown * scale
        inverse = np.zeros((len(joints), 16))
        for row, (place, grown) in zip(inverse, world.values()):
            row[[0, 5, 10]], row[15], row[12:15] = 1 / grown, 1, -place * AWAY / grown
        self.json['skins'] = [{'joints': list(index.values()), 'skeleton': 0, 'inverseBindMatrices': self.store(inverse, FLOAT)}]
        return index

    def clip(self, name, channels):
        """Add an animation. channels: (node, 'rotation' | 'translation' | 'scale', times, values)."""
        samplers, targets = [], []
        for node, path, times, values in channels:
            if path == 'rotation':
                values = values * [-1, -1, 1, 1]
            elif path == 'translation':
                values = values * AWAY
            samplers.append({'input': self.store(times, FLOAT, bounds=True), 'output': self.store(values, FLOAT)})
            targets.append({'sampler': len(samplers) - 1, 'target': {'node': node, 'path': path}})
        self.json.setdefault('animations', []).append({'name': name, 'samplers': samplers, 'channels': targets})

    def save(self, path):
        self.json['buffers'] = [{'byteLength': len(self.bytes)}]
        if not self.json['meshes']:
            del self.json['meshes'], self.json['materials']
        text = json.dumps(self.json, separators=(',', ':')).encode()
        text += b' ' * (-len(text) % 4)
        binary = bytes(self.bytes) + bytes(-len(self.bytes) % 4)
        with open(path, 'wb') as out:
            out.write(struct.pack('<4sII', b'glTF', 2, 28 + len(text) + len(binary)))
            out.write(struct.pack('<I4s', len(text), b'JSON') + text + struct.pack('<I4s', len(binary), b'BIN\0') + binary)


def joined(points, normals, triangles, colours, shade):
    """Return a mesh with a vertex for each pair of point and colour. `colours` are per triangle, the other arrays per point."""
    names = sorted(set(colours))
    number = {name: i for i, name in enumerate(names)}
    tint = np.repeat([number[c] for c in colours], 3)
    corners, faces = np.unique(np.stack([triangles.ravel(), tint], -1), axis=0, return_inverse=True)
    which, tint = corners.T
    as_bytes = lambda rows: np.round(np.array(rows) * 255).astype('u1')
    lit = as_bytes([(*rgb(name), 1) for name in names])[tint]
    dark = as_bytes([(*unlit(name), 1) for name in names])[tint]
    dark[:, 3] = np.round(np.clip(shade[which], 0, 1) * 255)
    return {'points': points[which], 'normals': normals[which], 'triangles': faces.reshape(-1, 3), 'lit': lit, 'unlit': dark,
            'corner': which}
