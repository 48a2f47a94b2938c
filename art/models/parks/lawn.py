"""The lawn in two greens with the park's emblem on it, and the track between lawn and wall."""
import math

import numpy as np

import prints
from field import BACKSTOP, FENCE, reach, to_wall
from palette import mixed
from scenery import UP, unit, vec

# Metres from the wall to the lawn, and how far the track continues under the wall, which hides gaps at its bends.
TRACK, UNDER_WALL = 4.9, 4.
EMBLEM_AT, EMBLEM, DRAWN_OUT = (34, 52), 14, 2.6 # emblems on the lawn: x and z, width in metres, and length relative to the width
MOWN_RINGS = (4.4, 14.5, 20, 26, 33, 41, 50, 60, 71, 83, 96, 110, 125)

MOWING = {  # wedges per cell, and a function that returns which of the two greens a cell has, counted from the plate
    'squares': (3, lambda wedge, ring: (wedge // 3 + ring) % 2),
    'rays': (4, lambda wedge, ring: (wedge // 4) % 2),
    'rings': (4, lambda wedge, ring: (ring or wedge // 4) % 2),      # the innermost ring has rays
    'steps': (3, lambda wedge, ring: (wedge // 3 + ring // 2) % 2),
    'fans': (2, lambda wedge, ring: (wedge // 2) % 2),
}


def lawn(place, style):
    place.section('Field')
    _outfield(place, style.grass, style.clay, MOWING[style.mowing], style.track)
    _emblems(place, style)


def _outfield(place, grass, clay, mowing, track):
    """Add the mown cells in rings around the plate, and a clay track in front of the wall.

    Only the edge of the lawn needs narrow wedges. The last ring before it has the same points on its outer side, so that there
    are no gaps.
    """
    step, (wide, mown), edge = math.radians(2.5), mowing, _edge()
    at = lambda distance, wedge: vec(distance * math.sin(wedge * step), -.08, distance * math.cos(wedge * step))
    ends_at = lambda wedge: reach(edge, wedge * step + 1e-5)
    for first in range(-72, 72, wide):
        wedges = [wedge for i in range(first, first + wide) for wedge in _pieces(i, ends_at)] + [first + wide]
        ends = [ends_at(wedge) for wedge in wedges]
        rim = [at(end, wedge) for end, wedge in zip(ends, wedges)]
        whole = sum(ring <= min(ends) for ring in MOWN_RINGS) - 1        # rings that the edge doesn't cut
        for ring, (near, far) in enumerate(zip(MOWN_RINGS, MOWN_RINGS[1:])):
            colour = grass[mown(first, ring)]
            if ring < whole:
                far_side = wedges if ring == whole - 1 else (first, first + wide)
                place.sheet([at(near, first), *(at(far, i) for i in far_side), at(near, first + wide)], UP, colour)
                continue
            for (i, a), (k, b) in zip(zip(wedges, rim), zip(wedges[1:], rim[1:])):
                place.sheet(_before(a, b, [at(near, i), at(far, i), at(far, k), at(near, k)]), UP, colour)
        for (i, a), (k, b) in zip(zip(wedges, rim), zip(wedges[1:], rim[1:])):
            place.quad(a, at(to_wall(i * step) + UNDER_WALL, i), at(to_wall(k * step) + UNDER_WALL, k), b, track or clay, [1, .6, .6, 1], UP)


def _emblems(place, style):
    """Add the park's emblem on both sides, stretched so that it's readable from the plate."""
    spots, triangles, inks = prints.cut(style.emblem, EMBLEM, EMBLEM)
    for side in (1, -1):
        away = unit(vec(EMBLEM_AT[0] * side, 0, EMBLEM_AT[1]))
        across, middle = np.cross(UP, away), vec(EMBLEM_AT[0] * side, -.05, EMBLEM_AT[1])
        rim = [middle + (across * (u - .5) + away * (v - .5) * DRAWN_OUT) * EMBLEM for u, v in spots]
        place.add(rim, UP, [triangle for triangle, ink in zip(triangles, inks) if ink], mixed(style.grass[1], 'cream', .36))


def _edge():
    """Return the outline of the lawn. It leaves room for the track, and is round where the wall has corners."""
    ring = [np.array((x, z)) for x, _, z in FENCE + BACKSTOP]
    edge = [node * (1 - TRACK / np.linalg.norm(node)) for node, last in zip(ring, ring[-1:] + ring) if np.linalg.norm(node - last) > 1]
    for _ in range(3):
        edge = [a + (b - a) * share for a, b in zip(edge, edge[1:] + edge[:1]) for share in (.25, .75)]
    return edge


def _pieces(wedge, ends_at):
    """Split a wedge where the edge leads away from the plate, so that the edge looks round."""
    count = math.ceil(abs(ends_at(wedge + 1) - ends_at(wedge)) / 3)
    return [wedge + k / count for k in range(count)]


def _before(a, b, outline):
    """Return the part of an outline that lies on the plate's side of the line through a and b."""
    over = [float((b - a)[2] * (p - a)[0] - (b - a)[0] * (p - a)[2]) for p in outline]
    kept = []
    for p, q, here, there in zip(outline, outline[1:] + outline[:1], over, over[1:] + over[:1]):
        kept += [p] if here >= 0 else []
        kept += [p + (q - p) * here / (here - there)] if here * there < 0 else []
    return kept
