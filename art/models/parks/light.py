"""The light of each park's hour. It is painted into the colours of what stands still, so that it costs nothing to draw:
shadows of clouds and stands on the ground, pools under lamps, and mist about the feet of far things."""
from dataclasses import dataclass

import numpy as np

from fields import unit
from palette import rgb

GROUND = 'Field', 'Ground'                       # cut along the edges of shadows
SHADED = *GROUND, 'Wall', 'Backdrop', 'Stand', 'Crowd', 'Towers', 'Poles', 'Trees'      # the rest is too far away, or shines
FINEST = {'Field': 1.4, 'Ground': 5.}            # metres, for the pieces of a shadow's edge near the plate


@dataclass
class Hour:
    shade: tuple                                 # strength of red, green and blue of colours' dark partners out of the sun
    clouds: tuple = ()                           # their shadows as groups of circles: x, z, radius
    soft: float = 1.                             # width of their edge near the plate, metres
    lamps: tuple = ()                            # pools of light instead of the sun: x, z, radius, width of their edge
    stands: float = 1.                           # how much of the sun reaches their people
    people: float = 0.                           # light that always falls on them, as from lamps over their heads
    hills: float = .6                            # how dark clouds make far hills
    least: float = 0.                            # light that always falls on upright things
    floor: str = 'leaf dark'                     # colour of shadows round the park
    mist: tuple = ('white', 0)                   # colour and share at the feet of what is far away
    glowing: tuple = ()                          # colours that shine by themselves
    casts: bool = True                           # stands and walls have shadows


class Light:
    def __init__(self, hour, sun, sheets):
        """sheets: upright things as (x, z) of both ends, and their height"""
        self.hour, self.way = hour, -np.array([sun[0], sun[2]]) / sun[1]      # how far a shadow reaches for each metre of height
        self.glowing = np.array([[round(c * 255) for c in rgb(colour)] for colour in hour.glowing]).reshape(-1, 3)
        self.sheets = [shadow for sheet in sheets if hour.casts if (shadow := self._shadow(*sheet))]

    def _shadow(self, a, b, high):
        """the lines round a sheet's shadow: normals outwards, distances, and the width of its edge"""
        a, b = np.array(a, float), np.array(b, float)
        if np.linalg.norm(b - a) < .3 * high:
            return None                          # a narrow thing's would be a smear across the whole field
        edge = .15 + .004 * high
        if np.linalg.norm(b - a) > 2 * edge:
            a, b = a - unit(b - a) * edge / 2, b + unit(b - a) * edge / 2      # neighbours' shadows melt into one
        foot = unit(self.way) * .5               # the sun doesn't shine through under it
        return _outline([a - foot, b - foot, b + self.way * high, a + self.way * high], edge)

    def openness(self, points, name):
        """where the sun or a lamp reaches a point: 0 and less nowhere, 1 and more fully; in between lies the edge"""
        at = points[:, [0, 2]] + self.way * points[:, 1:2]
        best = np.full(len(at), 9.)
        wide = self.hour.soft * np.clip(at[:, 1] / 22, 1, 4)
        for cloud in self.hour.clouds:
            for x, z, radius in cloud:
                np.minimum(best, (np.hypot(at[:, 0] - x, at[:, 1] - z) - radius) / wide + .5, out=best)
        if self.hour.lamps:
            pools = np.array([(radius - np.hypot(points[:, 0] - x, points[:, 2] - z)) / edge + .5 for x, z, radius, edge in self.hour.lamps])
            best = np.where((pools > 0).any(0), np.maximum(pools, 0).sum(0), pools.max(0))         # where two meet, both give light
        for lines, edge in self.sheets if name == 'Field' else ():     # round the park they would lie on beach and meadow as smudges
            np.minimum(best, (at @ lines[:, :2].T - lines[:, 2]).max(1) / edge + .5, out=best)
        return best

    def paint(self, name, mesh):
        """changes the colours of a mesh"""
        points = mesh['points']
        if name.startswith(SHADED) or name == 'Hills':
            if name == 'Hills':
                share = 1 - self.hour.hills * (1 - mesh['unlit'][:, 3:] / 255)
            else:
                share = np.clip(self.openness(points, name), 0 if name in GROUND else self.hour.least, 1)[:, None]
            share = share * (self.hour.stands if name.startswith(('Stand', 'Crowd')) else 1)
            share = np.maximum(share, self.hour.people) if name.startswith('Crowd') else share
            if len(self.glowing):
                share[(mesh['lit'][:, None, :3] == self.glowing).all(-1).any(1)] = 1
            dark = np.minimum(mesh['unlit'][:, :3] * np.array(self.hour.shade), 255)
            for side in 'lit', 'unlit':
                mesh[side][:, :3] = np.round(mesh[side][:, :3] * share + dark * (1 - share))
        colour, most = self.hour.mist
        if most and name != 'Clouds':
            away = np.hypot(points[:, 0], points[:, 2] - 45)
            share = most * np.clip((away - 125) / 110, 0, 1) * np.exp(-np.maximum(points[:, 1], 0) / 14)
            for side in 'lit', 'unlit':
                mesh[side][:, :3] = np.round(mesh[side][:, :3] * (1 - share[:, None]) + share[:, None] * 255 * np.array(rgb(colour)))

    def cut(self, name, shapes, covers):
        """one shape of them all, divided so that shadows get clean edges, without what lies under others"""
        first = np.cumsum([0] + [len(s[0]) for s in shapes[:-1]])
        corners = np.hstack([np.concatenate([s[i] if s[i].ndim > 1 else s[i][:, None] for s in shapes]) for i in (0, 1, 4)])
        triangles, colours = np.concatenate([s[2] + f for s, f in zip(shapes, first)]), np.array([c for s in shapes for c in s[3]])
        triangles, colours = _uncovered(corners, triangles, colours, covers)
        for _ in range(9):
            edges, of_triangle = _edges(corners, triangles)
            wanted = self._bent(name, corners[edges[:, 0], :3], corners[edges[:, 1], :3])
            if not wanted.any():
                break
            corners, triangles, colours = _divided(corners, triangles, colours, edges, of_triangle, np.where(wanted, .5, np.nan))
            triangles, colours = _uncovered(corners, triangles, colours, covers)
        for level in (0, 1):
            edges, of_triangle = _edges(corners, triangles)
            corners, triangles, colours = _divided(corners, triangles, colours, edges, of_triangle, self._crossed(name, level, *corners[edges.T, :3]))
        triangles, colours = _uncovered(corners, triangles, colours, covers)
        used, triangles = np.unique(triangles, return_inverse=True)
        corners = corners[used]
        return [(corners[:, :3], unit(corners[:, 3:6]), triangles.reshape(-1, 3), list(colours), corners[:, 6])]

    def _crossed(self, name, level, a, b):
        """the share of each edge at which it comes to this level, if it does"""
        open_ = lambda at: self.openness(at, name) - level
        start, end = open_(a), open_(b)
        low, high = np.zeros(len(a)), np.ones(len(a))
        for _ in range(14):
            middle = (low + high) / 2
            is_before = open_(a + (b - a) * middle[:, None]) * start > 0
            low, high = np.where(is_before, middle, low), np.where(is_before, high, middle)
        crosses = (start * end < 0) & (np.minimum(abs(start), abs(end)) >= .06)
        return np.where(crosses, low, np.nan)

    def _bent(self, name, a, b):
        """edges along which a shadow's edge would not run straight"""
        shares = np.linspace(0, 1, 9)
        along = np.stack([self.openness(a + (b - a) * share, name) for share in shares], -1)
        straight = along[:, :1] * (1 - shares) + along[:, -1:] * shares
        near = np.clip(along, -.2, 1.2)
        off = abs(near - np.clip(straight, -.2, 1.2)).max(1)
        middle = (a + b) / 2
        beside = abs(middle[:, 0]) > 3.5 + .5 * middle[:, 2]              # out of the batting view
        away = np.hypot(middle[:, 0], middle[:, 2]) * np.where(middle[:, 2] < -2, 6, np.where(beside, 2, 1))
        finest = FINEST['Field' if self.hour.lamps else name] * np.clip(away / 7, .55, np.where(beside, 4, 14))
        return (off > .34) & (np.linalg.norm(b - a, axis=1) > finest)


def _edges(corners, triangles):
    """every edge once, as two corners, and which three belong to each triangle. Corners at one place count as one"""
    _, first, place = np.unique(np.round(corners[:, :3], 4), axis=0, return_index=True, return_inverse=True)
    pairs = np.sort(place.ravel()[triangles[:, [[0, 1], [1, 2], [2, 0]]]].reshape(-1, 2), 1)
    edges, which = np.unique(pairs, axis=0, return_inverse=True)
    return first[edges], which.reshape(-1, 3)


def _divided(corners, triangles, colours, edges, of_triangle, share):
    """cuts edges at a share of their length; all triangles along one are cut alike, so that no gaps come up"""
    corners, new, made, tints = list(corners), {}, [], []
    ends = np.array([corners[i][:3] for i in edges[:, 0]])

    def between(a, b, edge):
        if (a, b) not in new:
            part = share[edge] if np.abs(corners[a][:3] - ends[edge]).max() < 2e-4 else 1 - share[edge]
            new[a, b] = new[b, a] = len(corners)
            corners.append(corners[a] * (1 - part) + corners[b] * part)
        return new[a, b]
    is_cut = ~np.isnan(share)[of_triangle]
    for triangle, own, cut, colour in zip(triangles.tolist(), of_triangle.tolist(), is_cut.tolist(), colours):
        cuts = sum(cut)
        if cuts == 0:
            made.append(triangle)
            tints.append(colour)
            continue
        k = cut.index(True) if cuts == 1 else (cut.index(False) + 1) % 3 if cuts == 2 else 0     # the first cut edge, going round
        a, b, c = (triangle[(k + i) % 3] for i in range(3))
        ab = between(a, b, own[k])
        if cuts == 1:
            parts = (a, ab, c), (ab, b, c)
        else:
            bc = between(b, c, own[(k + 1) % 3])
            if cuts == 2:
                parts = (ab, b, bc), (a, ab, bc), (a, bc, c)
            else:
                ca = between(c, a, own[(k + 2) % 3])
                parts = (a, ab, ca), (ab, b, bc), (ca, bc, c), (ab, bc, ca)
        made += parts
        tints += [colour] * len(parts)
    return np.array(corners), np.array(made), np.array(tints)


def _uncovered(corners, triangles, colours, covers):
    """without triangles that lie wholly under a cover: an outline of (x, z), and its height"""
    hidden = np.zeros(len(triangles), bool)
    x, z = corners[:, None, 0], corners[:, None, 2]
    for outline, height in covers:
        (x0, z0), (x1, z1) = np.array(outline, float).T, np.roll(np.array(outline, float), -1, 0).T
        crosses = ((z0 > z) != (z1 > z)) & (x < x0 + (z - z0) * (x1 - x0) / np.where(z1 == z0, 1, z1 - z0))
        inside = crosses.sum(1) % 2 == 1
        hidden |= (inside & (corners[:, 1] < height - .002))[triangles].all(1)
    return triangles[~hidden], colours[~hidden]


def _outline(corners, edge):
    """the lines round a shadow: normals outwards and distances; and the width of its edge"""
    middle, lines = sum(corners) / len(corners), []
    for p, q in zip(corners, corners[1:] + corners[:1]):
        along = q - p
        if np.linalg.norm(along) < .05:
            return None
        out = unit(np.array([along[1], -along[0]]))
        out = out if out @ (p - middle) > 0 else -out
        lines.append((*out, out @ p))
    return np.array(lines), edge
