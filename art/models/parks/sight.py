"""Removal of the parts of a park that can't be seen.

Triangles that face away from every view are left out. Meshes that surround the field are split, so that the game can skip the
parts behind the camera.
"""
import math

import numpy as np

MIDDLE = 45                                      # z of the middle of the field, which is also that of the surroundings
EYES = np.array([(x, y, z) for x, z in ((-30, -20), (30, -20), (-78, 55), (78, 55), (-58, 100), (58, 100), (0, 118)) for y in (0, 60)], float)
# Meshes that surround the field: z of their middle, number of parts.
ROUND = {**dict.fromkeys(('Ground', 'Trees', 'Town', 'Hills', 'Clouds', 'Towers'), (MIDDLE, 16)),
         'Wall': (MIDDLE, 12), 'Field': (-4, 12),      # two of these are in a batter's view
         **dict.fromkeys(('WallHome', 'StandHome', 'CrowdHome'), (-4, 8))}
STILL = 'Trees', 'Clouds', 'Hills', 'Town', 'Towers', 'Stand', 'Backdrop'


def seen(name, mesh):
    """Return the mesh without triangles that face away from every view."""
    if not name.startswith(STILL):
        return mesh
    a, b, c = (mesh['points'][mesh['triangles'][:, i]] for i in range(3))
    out = np.cross(b - a, c - a)
    return _part(mesh, ((EYES[None] - a[:, None]) * out[:, None]).sum(-1).max(1) > 0)


def parts(name, mesh):
    """Return {name: mesh}, with one mesh for each direction if it surrounds the field."""
    if name not in ROUND:
        return {name: mesh}
    middle, count = ROUND[name]
    centres = mesh['points'][mesh['triangles']].mean(1)
    side = np.floor((np.arctan2(centres[:, 0], centres[:, 2] - middle) / (2 * math.pi) + .5) * count).astype(int) % count
    return {f'{name}Side{k + 1}': _part(mesh, side == k) for k in range(count) if (side == k).any()}


def _part(mesh, kept):
    corners, triangles = np.unique(mesh['triangles'][kept], return_inverse=True)
    return {name: rows[corners] for name, rows in mesh.items() if name != 'triangles'} | {'triangles': triangles.reshape(-1, 3)}
