"""Shapes as signed distance fields: functions of n x 3 points that are negative inside the shape."""
import numpy as np


def vec(*xyz):
    return np.array(xyz, float)


def length(v):
    return np.sqrt((v * v).sum(-1))


def unit(v):
    return v / (length(v)[..., None] + 1e-12) if v.ndim > 1 else v / (np.linalg.norm(v) + 1e-12)


def ellipsoid(p, centre, radii):
    radii = np.ones(3) * radii
    q = p - vec(*centre)
    k0, k1 = length(q / radii), length(q / (radii * radii)) + 1e-9
    return k0 * (k0 - 1) / k1


def capsule(p, a, b, radius_a, radius_b=None):
    radius_b = radius_a if radius_b is None else radius_b
    a, b = vec(*a), vec(*b)
    along = np.clip((p - a) @ (b - a) / ((b - a) @ (b - a)), 0, 1)
    return length(p - a - along[:, None] * (b - a)) - (radius_a + (radius_b - radius_a) * along)


def chain(p, points, radii, blend=.03):
    """Return the distance to a chain of capsules, as for braids and scarves."""
    d = capsule(p, points[0], points[1], radii[0], radii[1])
    for i in range(1, len(points) - 1):
        d = union(d, capsule(p, points[i], points[i + 1], radii[i], radii[i + 1]), blend)
    return d


def box(p, centre, half, round_=0.):
    q = np.abs(p - vec(*centre)) - (vec(*half) - round_)
    return length(np.maximum(q, 0)) + np.minimum(q.max(-1), 0) - round_


def half_space(p, point, normal):
    """Return the distance to a plane, negative on the side that the normal points away from."""
    return (p - vec(*point)) @ unit(vec(*normal))


def union(a, b, blend):
    h = np.clip(.5 + .5 * (b - a) / blend, 0, 1)
    return b + (a - b) * h - blend * h * (1 - h)


def common(a, b, blend):
    return -union(-a, -b, blend)


def cut(a, b, blend):
    """Return shape a without shape b."""
    return common(a, -b, blend)


def mirrored(p):
    """Return the points with positive x, so that a shape modelled at +x appears on both sides."""
    q = p.copy()
    q[:, 0] = np.abs(q[:, 0])
    return q


def gradient(field, p, step=6e-3):
    axes = np.eye(3) * step
    return unit(np.stack([field(p + a) - field(p - a) for a in axes], -1))


def settled(field, p, rounds=3):
    """Return the points moved onto the field's surface."""
    for _ in range(rounds):
        p = p - field(p)[:, None] * gradient(field, p) * .9
    return p


def surface(field, low, high, cell):
    """Return the vertices and quads of the field's surface within a box, using surface nets."""
    low, high = vec(*low), vec(*high)
    nodes = np.ceil((high - low) / cell).astype(int) + 1
    axes = [low[i] + cell * np.arange(nodes[i]) for i in range(3)]
    distance = field(np.stack(np.meshgrid(*axes, indexing='ij'), -1).reshape(-1, 3)).reshape(nodes)
    inside = distance < 0
    corner = lambda o: tuple(slice(o[a], o[a] + nodes[a] - 1) for a in range(3))
    crossings, centre = np.zeros(nodes - 1), np.zeros((*(nodes - 1), 3))
    for o in np.ndindex(2, 2, 2):
        for axis in range(3):
            if o[axis]:
                continue
            o2 = tuple(o[b] + (b == axis) for b in range(3))
            d0, d1 = distance[corner(o)], distance[corner(o2)]
            crosses = inside[corner(o)] != inside[corner(o2)]
            share = np.where(crosses, d0 / np.where(crosses, d0 - d1, 1), 0)
            crossings += crosses
            for b in range(3):
                centre[..., b] += np.where(crosses, o[b] + (share if b == axis else 0), 0)
    active = crossings > 0
    index = -np.ones(nodes - 1, int)
    index[active] = np.arange(active.sum())
    vertices = low + cell * (np.argwhere(active) + centre[active] / crossings[active][:, None])
    return vertices, _quads(inside, index, nodes)


def _quads(inside, index, nodes):
    quads = []
    for axis in range(3):
        b, c = (axis + 1) % 3, (axis + 2) % 3
        here = [slice(1, nodes[i] - 1) for i in range(3)]
        there = list(here)
        here[axis], there[axis] = slice(0, nodes[axis] - 1), slice(1, nodes[axis])
        edge = np.argwhere(inside[tuple(here)] != inside[tuple(there)])
        if not len(edge):
            continue
        edge[:, b] += 1
        edge[:, c] += 1

        def cell(db, dc):
            q = edge.copy()
            q[:, b] += db
            q[:, c] += dc
            return index[tuple(q.T)]
        quad = np.stack([cell(-1, -1), cell(0, -1), cell(0, 0), cell(-1, 0)], -1)
        leaving = inside[tuple(edge.T)]
        quad[~leaving] = quad[~leaving][:, ::-1]
        quads.append(quad)
    return np.concatenate(quads)
