"""Pieces of models, as plain arrays. Figures are modelled in metres, with +x to their left, +y to their back and +z up."""
import math
import os
from dataclasses import dataclass, field as dataclass_field, replace

import numpy as np

from fields import gradient, length, settled, surface, unit, vec


@dataclass
class Piece:
    points: np.ndarray
    normals: np.ndarray
    triangles: np.ndarray
    colours: list                       # one per triangle
    bones: tuple = ()                   # bones that can move it
    spread: float = .028                # width of the blend between neighbouring bones, in metres
    shade: np.ndarray = None            # from 0 in folds to 1 in the open
    weights: dict = dataclass_field(default_factory=dict)
    under: tuple = None                 # for paint: the piece below, and for each point three of its corners with their weights
    is_print: bool = False              # lies on another piece and has no outline
    is_face: bool = False               # is a print on both halves of a face
    is_plain: bool = False              # has an outline around it, but none where one of its parts overlaps another
    rim: 'Piece' = None                 # closes the edge of a hole, without an outline

    def mirrored(self):
        """Return the same piece for the figure's right side."""
        flip = vec(-1, 1, 1)
        return replace(self, points=self.points * flip, normals=self.normals * flip, triangles=self.triangles[:, ::-1], under=None,
                       bones=tuple(b.replace('.L', '.R') for b in self.bones))


def piece(points, normals, triangles, colour, bones, spread=.028):
    """Return a piece whose triangles face the same way as its normals. `colour` is one for all triangles, or a list."""
    points, normals, triangles = np.array(points, float), np.array(normals, float), np.array(triangles, int)
    a, b, c = (points[triangles[:, i]] for i in range(3))
    inwards = (np.cross(b - a, c - a) * normals[triangles].sum(1)).sum(-1) < 0
    triangles[inwards] = triangles[inwards][:, ::-1]
    colours = [colour] * len(triangles) if isinstance(colour, str) else list(colour)
    return Piece(points, normals, triangles, colours, tuple(bones), spread)


DETAIL = int(os.environ.get('DETAIL', 1))        # 4 for models that are only used to render pictures
FINER = 1 if DETAIL == 1 else 3                  # multiplies the corners of round edges
FAR, LARGE = .45, 2.  # factors for the number of corners: figures seen from far away, and large silhouettes
_soft_shapes = {}
_share = 1.                                      # current factor for the number of corners


def with_corners(share=1.):
    """Set the number of corners of all following pieces, relative to the usual number."""
    global _share
    _share = share if DETAIL == 1 else 1.


def soft(shape, low, high, cell, triangles, colour, bones, spread=.028, key=None):
    """Return the surface of a field as a piece with few triangles.

    Its normals come from the field, so it still looks smooth. `key` identifies shapes that several figures share, which are
    cached.
    """
    key = key and (key, _share)
    if key is None or key not in _soft_shapes:
        from reduce import reduced
        points, faces = reduced(*surface(shape, low, high, cell / DETAIL ** .25), triangles * DETAIL * _share)
        points = settled(shape, points, 2)
        made = points, gradient(shape, points), faces
        if key is None:
            return piece(*made, colour, bones, spread)
        _soft_shapes[key] = made
    return piece(*_soft_shapes[key], colour, bones, spread)


def round_sides(count):
    """Return the number of sides for a round edge that usually has `count`."""
    return max(min(count, 5), round(count * FINER * _share ** .5))


def turned(centre, axis, profile, bones, sides=12, wide=1., deep=1., across=(1, 0, 0), spread=.028, panels=None):
    """Return a surface of revolution.

    profile: (height, radius, colour of the band that follows). Two equal points in a row make a crease.
    panels: (colour, sides per panel), to colour every second panel.
    """
    panels = panels and (panels[0], panels[1] * FINER)
    sides = sides * FINER if panels else round_sides(sides)
    axis = unit(vec(*axis))
    x = vec(*across)
    x = unit(x - axis * (x @ axis))
    y = np.cross(axis, x)
    angles = [2 * math.pi * i / sides for i in range(sides)]
    points, normals, triangles, colours = [], [], [], []
    last = len(profile) - 1
    for j, (height, radius, _) in enumerate(profile):
        before = profile[j - 1] if j and profile[j - 1][:2] != profile[j][:2] else profile[j]
        after = profile[j + 1] if j < last and profile[j + 1][:2] != profile[j][:2] else profile[j]
        rise, grow = after[0] - before[0], after[1] - before[1]
        slope = math.hypot(rise, grow) or 1
        for a in angles:
            out = x * math.cos(a), y * math.sin(a)
            points.append(vec(*centre) + axis * height + (out[0] * wide + out[1] * deep) * radius)
            normals.append(unit((out[0] / wide + out[1] / deep) * rise / slope - axis * grow / slope))
    for j in range(last):
        if profile[j][:2] == profile[j + 1][:2]:
            continue
        for i in range(sides):
            a, b = j * sides + i, j * sides + (i + 1) % sides
            colour = panels[0] if panels and i // panels[1] % 2 else profile[j][2]
            if profile[j][1] > 0:
                triangles.append((a, b, a + sides))
                colours.append(colour)
            if profile[j + 1][1] > 0:
                triangles.append((b, b + sides, a + sides))
                colours.append(colour)
    return piece(points, normals, triangles, colours, bones, spread)


def plate(outline, middle, ahead, thick, colour, edge, bones, up=(0, 0, 1), bend=0.):
    """Return a flat board that faces `ahead`. outline: (sideways, up). bend: how much its sides curve backwards."""
    ahead, middle = unit(vec(*ahead)), vec(*middle)
    up = unit(vec(*up) - ahead * (vec(*up) @ ahead))
    side = np.cross(up, ahead)
    rim = [middle + side * x + up * y - ahead * bend * x * x for x, y in outline]
    n, centre = len(rim), np.mean(rim, 0)
    front, back = ahead * thick / 2, -ahead * thick / 2
    fan = [(i, (i + 1) % n, n) for i in range(n)]
    made = [piece([p + off for p in rim + [centre]], [way] * (n + 1), fan, colour, bones) for off, way in ((front, ahead), (back, -ahead))]
    for i in range(n):
        a, b = rim[i], rim[(i + 1) % n]
        out = unit(np.cross(b - a, ahead))
        out = out if out @ (a + b - 2 * centre) > 0 else -out
        made.append(piece([a + front, b + front, b + back, a + back], [out] * 4, [(0, 1, 2), (0, 2, 3)], edge, bones))
    return made


def drape(rows, colour, lining, bones, spread=.06):
    """Return hanging cloth with two sides, from rows of points. The outer side is on the left of a row seen from above."""
    rows = np.array(rows, float)
    high, wide, _ = rows.shape
    points = rows.reshape(-1, 3)
    along, down = np.gradient(rows, axis=1), np.gradient(rows, axis=0)
    normals = unit(np.cross(along, down).reshape(-1, 3))
    faces = [(i * wide + j, i * wide + j + 1, (i + 1) * wide + j + 1) for i in range(high - 1) for j in range(wide - 1)]
    faces += [(i * wide + j, (i + 1) * wide + j + 1, (i + 1) * wide + j) for i in range(high - 1) for j in range(wide - 1)]
    return [piece(points + normals * .004, normals, faces, colour, bones, spread), piece(points - normals * .004, -normals, faces, lining, bones,
            spread)]


def star(radius, inner=.5, points=5):
    reach = [radius if i % 2 == 0 else radius * inner for i in range(2 * points)]
    return [(r * math.sin(i * math.pi / points), r * math.cos(i * math.pi / points)) for i, r in enumerate(reach)]


def heart(size):
    turns = np.linspace(0, 2 * math.pi, 19)[:-1]
    return [(size * math.sin(t) ** 3, size * (13 * math.cos(t) - 5 * math.cos(2 * t) - 2 * math.cos(3 * t) - math.cos(4 * t)) / 16) for t in turns]


FRONT, BACK = (1, -1), (1, 1)                    # (axis, sign): the side of a shape on which a sticker is placed


def _pressed(flat, shape, side, lift):
    """Project flat points along an axis onto the shape. Return them with their normals."""
    axis, sign = side
    p = np.zeros((len(flat), 3))
    p[:, [0, 2] if axis == 1 else [1, 2]] = flat
    p[:, axis] = sign * .75
    for _ in range(60):
        p[:, axis] -= sign * np.clip(shape(p), 0, .2) * .8
    normals = gradient(shape, p)
    return p + normals * lift, normals


def sticker(outline, shape, colour, bones, side=FRONT, lift=.003, rings=(1, .55), spread=.028):
    """Return a flat patch that follows the shape beneath it."""
    outline = np.array(outline, float)
    middle, n = outline.mean(0), len(outline)
    points, normals = _pressed(np.concatenate([middle + (outline - middle) * k for k in rings] + [middle[None]]), shape, side, lift)
    triangles = []
    for r in range(len(rings) - 1):
        for i in range(n):
            a, b = r * n + i, r * n + (i + 1) % n
            triangles += [(a, b, b + n), (a, b + n, a + n)]
    inner = (len(rings) - 1) * n
    triangles += [(inner + i, inner + (i + 1) % n, len(points) - 1) for i in range(n)]
    return piece(points, normals, triangles, colour, bones, spread)


def stripe(line, width, shape, colour, bones, side=FRONT, lift=.003, spread=.028, step=0):
    """Return a band along a line on a shape. `step` is the length of its segments, so that long lines follow curves."""
    line = np.array(line, float)
    if step:
        parts = [np.linspace(a, b, max(1, int(np.linalg.norm(b - a) / step)) + 1)[:-1] for a, b in zip(line[:-1], line[1:])]
        line = np.concatenate(parts + [line[-1:]])
    edges, last = [], len(line) - 1
    for i, point in enumerate(line):
        along = unit(line[min(i + 1, last)] - line[max(i - 1, 0)])
        w = width if np.isscalar(width) else width[i]
        if 0 < i < last:
            w /= max(.5, abs(unit(point - line[i - 1]) @ along))
        across = vec(-along[1], along[0]) * w / 2
        edges += [point + across, point - across]
    points, normals = _pressed(np.array(edges), shape, side, lift)
    triangles = [t for a in range(0, 2 * last, 2) for t in ((a, a + 1, a + 3), (a, a + 3, a + 2))]
    return piece(points, normals, triangles, colour, bones, spread)


def hits(starts, ways, mesh):
    """Return where rays last leave a piece: positions, the triangles' corners, their weights, and which rays hit it."""
    a, b, c = (mesh.points[mesh.triangles[:, i]][None] for i in range(3))
    starts, ways = starts[:, None], ways[:, None]
    ab, ac = b - a, c - a
    across = np.cross(ways, ac)
    size = (ab * across).sum(-1)
    size = np.where(np.abs(size) < 1e-12, 1e-12, size)
    u = ((starts - a) * across).sum(-1) / size
    other = np.cross(starts - a, ab)
    v = (ways * other).sum(-1) / size
    far = np.where((u > -1e-6) & (v > -1e-6) & (u + v < 1 + 1e-6), (ac * other).sum(-1) / size, -1)
    row, last = np.arange(len(far)), far.argmax(1)
    u, v, far = u[row, last], v[row, last], far[row, last]
    return starts[:, 0] + ways[:, 0] * far[:, None], mesh.triangles[last], np.stack([1 - u - v, u, v], -1), far > 0


def bends(line, tolerance=.0012):
    """Return the indices of the points that a line needs to stay within the tolerance, in metres."""
    keep, open_ = {0, len(line) - 1}, [(0, len(line) - 1)]
    while open_:
        a, b = open_.pop()
        if b - a < 2:
            continue
        way = unit(line[b] - line[a])
        off = line[a + 1:b] - line[a]
        off = length(off - (off @ way)[:, None] * way)
        if off.max() > tolerance:
            middle = a + 1 + int(off.argmax())
            keep.add(middle)
            open_ += [(a, middle), (middle, b)]
    return sorted(keep)


def painted(starts, ways, widths, mesh, colour, lift=.0035):
    """Return a line painted on a piece, where rays from inside leave it: a strand, fold or seam. `widths` run along it."""
    fine = np.linspace(0, len(starts) - 1, (len(starts) - 1) * max(2, 48 // len(starts)) + 1)       # includes the original points
    along = lambda rows: np.stack([np.interp(fine, range(len(rows)), column) for column in np.array(rows, float).T], -1)
    line, corners, shares, there = hits(along(starts), unit(along(ways)), mesh)
    widths = np.interp(np.linspace(0, 1, len(fine)), np.linspace(0, 1, len(widths)), widths)[there]
    line, corners, shares = line[there], corners[there], shares[there]
    normals = unit((mesh.normals[corners] * shares[..., None]).sum(1))
    keep = bends(line)
    across = unit(np.cross(normals, np.gradient(line, axis=0))) * widths[:, None] / 2
    points = np.stack([line + across, line - across], 1)[keep].reshape(-1, 3)
    normals, corners, shares = (np.repeat(rows[keep], 2, 0) for rows in (normals, corners, shares))
    triangles = [t for a in range(0, 2 * len(keep) - 2, 2) for t in ((a, a + 1, a + 3), (a, a + 3, a + 2))]
    return replace(piece(points + normals * lift, normals, triangles, colour, mesh.bones, mesh.spread), under=(mesh, corners, shares),
                   is_print=True)


def without(p, covered):
    """Return the piece without the triangles whose points are all covered."""
    keep = ~covered(p.points)[p.triangles].all(1)
    used, triangles = np.unique(p.triangles[keep], return_inverse=True)
    return replace(p, points=p.points[used], normals=p.normals[used], triangles=triangles.reshape(-1, 3),
                   colours=[c for c, kept in zip(p.colours, keep) if kept])


def two_toned(p, level, colour):
    """Return the piece with another colour where `level` is below 0. Triangles are cut along the border."""
    parts, below = _split(p, level)
    return replace(parts, colours=[colour if is_below else own for own, is_below in zip(parts.colours, below)])


def banded(p, level, width, where, colour):
    """Return the piece with a band along the line at which `level` is 0, in triangles that lie `where` it's allowed."""
    near = where(p.points)[p.triangles].all(1)
    of = lambda chosen: [c for c, is_chosen in zip(p.colours, chosen) if is_chosen]
    part = replace(p, triangles=p.triangles[near], colours=of(near))
    for side in (1, -1):
        part, _ = _split(part, lambda q: side * level(q) - width / 2)
    in_band = np.abs(level(part.points[part.triangles].mean(1))) < width / 2
    colours = [colour if is_in else own for own, is_in in zip(part.colours, in_band)]
    return replace(part, triangles=np.concatenate([part.triangles, p.triangles[~near]]), colours=colours + of(~near))


def opened(p, level, ground, bright=0):
    """Return the piece with a hole where `level` is below 0.

    The edge of the hole is moved down onto the field `ground`. With `bright`, the edge stays in place, and a rim of that shade
    closes the gap.
    """
    parts, below = _split(_finer(p, level) if _share >= 1 else p, level)
    kept, colours = parts.triangles[~below], [c for c, gone in zip(parts.colours, below) if not gone]
    on_edge = np.abs(level(parts.points)) < 2e-4
    points = parts.points.copy()
    if not bright:
        points[on_edge] = settled(lambda q: ground(q) - .001, points[on_edge])
    corners, triangles = np.unique(kept, return_inverse=True)
    made = replace(parts, points=points[corners], normals=parts.normals[corners], triangles=triangles.reshape(-1, 3), colours=colours,
                   shade=np.ones(len(corners)) if p.shade is None else parts.shade[corners])
    return _with_rim(made, on_edge[corners], level, ground, bright) if bright else made


def _with_rim(p, on_edge, level, ground, bright):
    sides, times = np.unique(np.sort(p.triangles[:, [[0, 1], [1, 2], [2, 0]]].reshape(-1, 2), 1), axis=0, return_counts=True)
    used, rim = np.unique(sides[(times == 1) & on_edge[sides].all(1)], return_inverse=True)
    (a, b), count, top = rim.reshape(-1, 2).T, len(used), p.points[used]
    faces = np.concatenate([np.stack([a, b, b + count], -1), np.stack([a, b + count, a + count], -1)])
    low = settled(lambda q: ground(q) + .004, top)
    edge = piece(np.concatenate([top, low]), np.tile(-gradient(level, top), (2, 1)), faces, p.colours[0], p.bones)
    return replace(p, rim=replace(edge, shade=np.full(2 * count, bright), is_print=True, is_face=True))


def _finer(p, level, off=.005, least=.032):
    """Return the piece with smaller triangles where the line at which `level` is 0 bends."""
    for _ in range(3):
        corners = p.points[p.triangles]
        following = np.roll(corners, -1, 1)
        at = level(corners.reshape(-1, 3)).reshape(-1, 3)
        between = level((corners + following).reshape(-1, 3) / 2).reshape(-1, 3)
        next_at = np.roll(at, -1, 1)
        twice, once = (at * next_at > 0) & (at * between < 0), at * next_at < 0
        share = np.where(once, at / np.where(once, at - next_at, 1), 0)[..., None]
        # Centre of the straight cut through a triangle.
        middle = ((corners * (1 - share) + following * share) * once[..., None]).sum(1) / 2
        bent = (once.sum(1) == 2) & (np.abs(level(middle)) > off)
        wanted = (twice | bent[:, None]) & (length(following - corners) > least)
        if not wanted.any():
            break
        sides = np.stack([p.triangles, np.roll(p.triangles, -1, 1)], -1)[wanted]
        p = _halved(p, {tuple(side) for side in np.sort(sides, 1).tolist()})
    return p


def _rows(p):
    """Return points, normals and shades as one table."""
    return np.hstack([p.points, p.normals, np.ones((len(p.points), 1)) if p.shade is None else p.shade[:, None]])


def _of_rows(p, rows, triangles, colours):
    rows = np.array(rows)
    return replace(p, points=rows[:, :3], normals=unit(rows[:, 3:6]), shade=None if p.shade is None else rows[:, 6], triangles=np.array(triangles),
                   colours=colours)


def _halved(p, sides):
    """Return the piece with these sides of triangles cut in half."""
    rows, old, triangles, colours, middles = list(_rows(p)), len(p.points), [], [], {}
    for a, b in sides:
        middles[a, b] = middles[b, a] = len(rows)
        rows.append((rows[a] + rows[b]) / 2)
    for triangle, colour in zip(p.triangles.tolist(), p.colours):
        ring = []
        for corner, following in zip(triangle, triangle[1:] + triangle[:1]):
            ring += [corner, middles[corner, following]] if (corner, following) in middles else [corner]
        # A fan that starts at a new corner has no flat triangle.
        start = next((i for i, corner in enumerate(ring) if corner >= old), 0)
        ring = ring[start:] + ring[:start]
        triangles += [(ring[0], b, c) for b, c in zip(ring[1:], ring[2:])]
        colours += [colour] * (len(ring) - 2)
    return _of_rows(p, rows, triangles, colours)


def _split(p, level):
    """Return the piece with its triangles cut where `level` is 0, and which of them lie below."""
    values, rows = level(p.points), list(_rows(p))
    triangles, colours, is_below, cuts = [], [], [], {}

    def between(i, j):
        key = min(i, j), max(i, j)
        if key not in cuts:
            share = _crossing(level, p.points[key[0]], p.points[key[1]], values[key[0]])
            cuts[key] = len(rows)
            rows.append(rows[key[0]] * (1 - share) + rows[key[1]] * share)
        return cuts[key]
    for triangle, own in zip(p.triangles, p.colours):
        below = values[triangle] < 0
        if below.all() or not below.any():
            triangles.append(triangle)
            is_below.append(below[0])
            colours.append(own)
            continue
        alone = int(np.flatnonzero(below == (below.sum() == 1))[0])
        a, b, c = np.roll(triangle, -alone)
        ab, ac = between(a, b), between(a, c)
        triangles += [(a, ab, ac), (ab, b, c), (ab, c, ac)]
        is_below += [below[alone], not below[alone], not below[alone]]
        colours += [own] * 3
    return _of_rows(p, rows, triangles, colours), np.array(is_below)


def _crossing(level, a, b, at_a):
    """Return the fraction of the way from a to b at which `level` is 0."""
    low, high = 0., 1.
    for _ in range(12):
        middle = (low + high) / 2
        if level((a + (b - a) * middle)[None])[0] * at_a > 0:
            low = middle
        else:
            high = middle
    return (low + high) / 2


def oval(x, z, wide, high, points=18, turn=0.):
    angles = np.linspace(0, 2 * np.pi, points, endpoint=False)
    c, s = math.cos(turn), math.sin(turn)
    return [(x + c * a - s * b, z + s * a + c * b) for a, b in zip(np.cos(angles) * wide, np.sin(angles) * high)]


def add_shade(pieces, whole, depth=.6):
    """Darken points where the rest of the figure is near, measured 3, 7 and 14 cm from the surface."""
    for p in pieces:
        near = 0
        for reach, share in ((.03, .8), (.07, .65), (.14, .45)):
            near = near + share * np.clip(reach - whole(p.points + p.normals * reach), 0, reach) / reach
        p.shade = np.clip(1 - depth * near / 1.2, .3, 1) * (1 if p.shade is None else p.shade)
