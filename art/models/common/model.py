"""Combination of pieces into meshes, with their bone weights."""
import numpy as np

import space
from glb import joined


def arrays(pieces):
    """Return all pieces as one mesh in the game's space."""
    first, triangles, colours = 0, [], []
    for p in pieces:
        triangles.append(p.triangles[:, ::-1] + first)       # the conversion to the game's space mirrors the mesh
        colours += p.colours
        first += len(p.points)
    together = lambda name: np.concatenate([getattr(p, name) for p in pieces])
    mesh = joined(space.place(together('points')), space.place(together('normals')), np.concatenate(triangles), colours, together('shade'))
    plain = np.concatenate([np.full(len(p.points), p.is_plain) for p in pieces])
    mesh['lit'][plain[mesh['corner']], 3] = 0
    return mesh


def printed_apart(pieces):
    """Group the pieces into (name suffix, pieces). Prints are separate meshes, because the game draws no outline around them."""
    parts = {'': [], 'Print': [], 'FacePrint': []}
    for p in pieces:
        parts['FacePrint' if p.is_face else 'Print' if p.is_print else ''].append(p)
    return [(ending, some) for ending, some in parts.items() if some]


def skinning(pieces, mesh, bones):
    """Return the four strongest bones of each vertex, and their weights."""
    share = np.zeros((sum(len(p.points) for p in pieces), len(bones)))
    first = 0
    for p in pieces:
        for bone, weight in p.weights.items():
            share[first:first + len(p.points), bones.index(bone)] = weight
        first += len(p.points)
    strongest = np.argsort(-share, axis=1)[:, :4]
    weight = np.take_along_axis(share, strongest, 1)
    weight /= weight.sum(1, keepdims=True)
    strongest[weight == 0] = 0
    four = lambda columns: np.pad(columns, ((0, 0), (0, 4 - columns.shape[1])))[mesh['corner']]
    return four(strongest), four(weight)
