"""The light of each park's hour.

It's painted into the colours of things that don't move, so that it costs nothing to draw: shadows of clouds and stands on the
ground, pools of light under lamps, and mist at the foot of distant things.
"""
from dataclasses import dataclass

import numpy as np

from fields import unit
from palette import rgb

GROUND = 'Field', 'Ground'                       # meshes that are cut along the edges of shadows
# Meshes with shadows; the others are too far away, or glow.
SHADED = *GROUND, 'Wall', 'Backdrop', 'Stand', 'Crowd', 'Towers', 'Poles', 'Trees'
FINEST = {'Field': 1.4, 'Ground': 5.}            # minimum length of the pieces of a shadow's edge near the plate, in metres


@dataclass
class Hour:
    shade: tuple                                 # factors for red, green and blue of the unlit colours
    clouds: tuple = ()                           # their shadows as groups of circles: x, z, radius
    soft: float = 1.                             # width of a shadow's edge near the plate, in metres
    lamps: tuple = ()                            # pools of light instead of the sun: x, z, radius, width of their edge
    stands: float = 1.                           # share of the sunlight that reaches the stands
    people: float = 0.                           # minimum light on spectators, as from lamps above them
    hills: float = .6                            # how much clouds darken distant hills
    least: float = 0.                            # minimum light on upright things
    floor: str = 'leaf dark'                     # colour of shadows around the park
    mist: tuple = ('white', 0)                   # colour, and its maximum share at the foot of distant things
    glowing: tuple = ()                          # colours that glow, and are never in the shade
    casts: bool = True                           # whether stands and walls have shadows


class Light:
    def __init__(self, hour, sun, sheets):
        """Prepare the shadows of `sheets`: upright things as (x, z) of both ends, and their height."""
        self.hour, self.way = hour, -np.array([sun[0], sun[2]]) / sun[1]      # offset of a shadow for each metre of height
        self.glowing = np.array([[round(c * 255) for c in rgb(colour)] for colour in hour.glowing]).reshape(-1, 3)
        self.sheets = [shadow for sheet in sheets if hour.casts if (shadow := self._shadow(*sheet))]

    def _shadow(self, a, b, high):
        """Return the lines around a sheet's shadow and the width of its edge, or None if it has no shadow. See `_outline`."""
        a, b = np.array(a, float), np.array(b, float)
        if np.linalg.norm(b - a) < .3 * high:
            return None                          # the shadow of a narrow thing would be a smear across the whole field
        edge = .15 + .004 * high
        if np.linalg.norm(b - a) > 2 * edge:
            a, b = a - unit(b - a) * edge / 2, b + unit(b - a) * edge / 2      # joins the shadows of neighbours
        foot = unit(self.way) * .5               # keeps the sun from shining through below the sheet
        return _outline([a - foot, b - foot, b + self.way * high, a + self.way * high], edge)

    def openness(self, points, name):
        """Return how much light reaches each point: 0 or less for none, 1 or more for all. Values in between are the edge."""
        at = points[:, [0, 2]] + self.way * points[:, 1:2]
        best = np.full(len(at), 9.)
        wide = self.hour.soft * np.clip(at[:, 1] / 22, 1, 4)
        for cloud in self.hour.clouds:
            for x, z, radius in cloud:
                np.minimum(best, (np.hypot(at[:, 0] - x, at[:, 1] - z) - radius) / wide + .5, out=best)
        if self.hour.lamps:
            pools = np.array([(radius - np.hypot(points[:, 0] - x, points[:, 2] - z)) / edge + .5 for x, z, radius, edge in self.hour.lamps])
            # Where two pools overlap, their light adds up.
            best = np.where((pools > 0).any(0), np.maximum(pools, 0).sum(0), pools.max(0))
        # Around the park, such shadows would look like smudges on beach and meadow.
        for lines, edge in self.sheets if name == 'Field' else ():
            np.minimum(best, (at @ lines[:, :2].T - lines[:, 2]).max(1) / edge + .5, out=best)
        return best

    def paint(self, name, mesh):
        """Apply shadows and mist to the colours of a mesh."""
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
        """Return the shapes as one, divided so that shadows have clean edges, and without the parts below `covers`."""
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
        """Return the share of each edge at which the openness crosses this level, or NaN if it doesn't."""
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
        """Return which edges are too long to follow the bend of a shadow."""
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
    """Return every edge once, as two corners, and the three edges of each triangle. Corners at the same place count as one."""
    _, first, place = np.unique(np.round(corners[:, :3], 4), axis=0, return_index=True, return_inverse=True)
    pairs = np.sort(place.ravel()[triangles[:, [[0, 1], [1, 2], [2, 0]]]].reshape(-1, 2), 1)
    edges, which = np.unique(pairs, axis=0, return_inverse=True)
    return first[edges], which.reshape(-1, 3)


def _divided(corners, triangles, colours, edges, of_triangle, share):
    """Cut edges at a share of their length. All triangles along an edge are cut in the same way, so that there are no gaps."""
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
    """Remove triangles that lie completely under a cover. covers: (outline of (x, z), height)."""
    hidden = np.zeros(len(triangles), bool)
    x, z = corners[:, None, 0], corners[:, None, 2]
    for outline, height in covers:
        (x0, z0), (x1, z1) = np.array(outline, float).T, np.roll(np.array(outline, float), -1, 0).T
        crosses = ((z0 > z) != (z1 > z)) & (x < x0 + (z - z0) * (x1 - x0) / np.where(z1 == z0, 1, z1 - z0))
        inside = crosses.sum(1) % 2 == 1
        hidden |= (inside & (corners[:, 1] < height - .002))[triangles].all(1)
    return triangles[~hidden], colours[~hidden]


def _outline(corners, edge):
    """Return the lines around a shadow as (x and z of the outward normal, distance), and the width of its edge."""
    middle, lines = sum(corners) / len(corners), []
    for p, q in zip(corners, corners[1:] + corners[:1]):
        along = q - p
        if np.linalg.norm(along) < .05:
            return None
        out = unit(np.array([along[1], -along[0]]))
        out = out if out @ (p - middle) > 0 else -out
        lines.append((*out, out @ p))
    return np.array(lines), edge
