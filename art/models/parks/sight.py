"""What a park shows to the places from which it is seen. What none of them sees is left out, and what stands all round is cut
into parts, so that the game can skip those behind the camera."""
import math

import numpy as np

MIDDLE = 45                                      # z of the middle of the field, round which the surroundings lie
EYES = np.array([(x, y, z) for x, z in ((-30, -20), (30, -20), (-78, 55), (78, 55), (-58, 100), (58, 100), (0, 118)) for y in (0, 60)], float)
ROUND = {**dict.fromkeys(('Ground', 'Trees', 'Town', 'Hills', 'Clouds', 'Towers'), (MIDDLE, 16)),      # z of the middle, number of parts
         'Wall': (MIDDLE, 12), 'Field': (-4, 12),      # a batter sees two of these
         **dict.fromkeys(('WallHome', 'StandHome', 'CrowdHome'), (-4, 8))}
STILL = 'Trees', 'Clouds', 'Hills', 'Town', 'Towers', 'Stand', 'Backdrop'


def seen(name, mesh):
    """without triangles that turn their back on every eye"""
    if not name.startswith(STILL):
        return mesh
    a, b, c = (mesh['points'][mesh['triangles'][:, i]] for i in range(3))
    out = np.cross(b - a, c - a)
    return _part(mesh, ((EYES[None] - a[:, None]) * out[:, None]).sum(-1).max(1) > 0)


def parts(name, mesh):
    """{name: mesh}, one for each side of what stands all round"""
    if name not in ROUND:
        return {name: mesh}
    middle, count = ROUND[name]
    centres = mesh['points'][mesh['triangles']].mean(1)
    side = np.floor((np.arctan2(centres[:, 0], centres[:, 2] - middle) / (2 * math.pi) + .5) * count).astype(int) % count
    return {f'{name}Side{k + 1}': _part(mesh, side == k) for k in range(count) if (side == k).any()}


def _part(mesh, kept):
    corners, triangles = np.unique(mesh['triangles'][kept], return_inverse=True)
    return {name: rows[corners] for name, rows in mesh.items() if name != 'triangles'} | {'triangles': triangles.reshape(-1, 3)}
