"""Reader for the meshes, skeletons and clips in the .glb files that glb.py writes."""
import json
import struct

import numpy as np

KIND = {5121: 'u1', 5123: '<u2', 5126: '<f4'}
COLUMNS = {'SCALAR': 1, 'VEC2': 2, 'VEC3': 3, 'VEC4': 4, 'MAT4': 16}


def rotation(q):
    x, y, z, w = q
    return np.array([[1 - 2 * (y * y + z * z), 2 * (x * y - z * w), 2 * (x * z + y * w)],
                     [2 * (x * y + z * w), 1 - 2 * (x * x + z * z), 2 * (y * z - x * w)],
                     [2 * (x * z - y * w), 2 * (y * z + x * w), 1 - 2 * (x * x + y * y)]])


class Glb:
    opened = []

    def __init__(self, path):
        self.opened.append(path)
        data = open(path, 'rb').read()
        size = struct.unpack('<I', data[12:16])[0]
        self.json = json.loads(data[20:20 + size])
        self.bytes = data[28 + size:]
        self.nodes = self.json['nodes']
        self.names = [n['name'] for n in self.nodes]
        self.parent = {child: i for i, node in enumerate(self.nodes) for child in node.get('children', [])}
        self.clips = {a['name']: self._clip(a) for a in self.json.get('animations', [])}
        if 'skins' in self.json:
            skin = self.json['skins'][0]
            self.joints = skin['joints']
            self.inverse = self.read(skin['inverseBindMatrices']).reshape(-1, 4, 4).transpose(0, 2, 1)

    def read(self, index):
        accessor = self.json['accessors'][index]
        view = self.json['bufferViews'][accessor['bufferView']]
        columns = COLUMNS[accessor['type']]
        return np.frombuffer(self.bytes, KIND[accessor['componentType']], accessor['count'] * columns, view['byteOffset']).reshape(-1, columns)

    def meshes(self):
        for node in self.nodes:
            if 'mesh' in node:
                primitive = self.json['meshes'][node['mesh']]['primitives'][0]
                yield node['name'], {k: self.read(v) for k, v in primitive['attributes'].items()}, self.read(primitive['indices'])

    def _clip(self, animation):
        made = []
        for channel in animation['channels']:
            sampler = animation['samplers'][channel['sampler']]
            made.append((self.names[channel['target']['node']], channel['target']['path'], self.read(sampler['input'])[:, 0],
                         self.read(sampler['output'])))
        return made

    def pose(self, clip, time):
        """Return {joint: {'rotation' | 'translation' | 'scale': value}}, with translations relative to the rest pose."""
        values = {}
        for name, path, times, keys in self.clips[clip]:
            i = int(np.clip(np.searchsorted(times, time) - 1, 0, max(len(times) - 2, 0)))
            share = 0 if len(times) == 1 else np.clip((time - times[i]) / (times[i + 1] - times[i]), 0, 1)
            value = keys[i] * (1 - share) + keys[min(i + 1, len(keys) - 1)] * share
            if path == 'translation':
                value = value - self.nodes[self.names.index(name)].get('translation', (0, 0, 0))
            values.setdefault(name, {})[path] = value / np.linalg.norm(value) if path == 'rotation' else value
        return values

    def placed(self, pose=None):
        """Return {joint: matrix} of the posed skeleton."""
        made = {}
        for i, node in enumerate(self.nodes):        # parents are stored before their children
            change = (pose or {}).get(node['name'], {})
            m = np.eye(4)
            m[:3, :3] = rotation(change.get('rotation', (0, 0, 0, 1))) * np.array(change.get('scale', node.get('scale', (1, 1, 1))))
            m[:3, 3] = np.add(node.get('translation', (0, 0, 0)), change.get('translation', 0))
            made[node['name']] = made[self.names[self.parent[i]]] @ m if i in self.parent else m
        return made

    def skin(self, placed):
        return np.stack([placed[self.names[joint]] @ inverse for joint, inverse in zip(self.joints, self.inverse)])
