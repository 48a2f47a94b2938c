"""Large flat signs that are part of a wall's panel: a sheet before it would come loose when seen from aside."""
import math

import numpy as np

WIDTH, HEIGHT = .8, .66                          # of the panel, at most


def _turned(outline, turn):
    c, s = math.cos(turn), math.sin(turn)
    return [(x * c - y * s, x * s + y * c) for x, y in outline]


def _arc(radius, start, end, steps, middle=(0, 0)):
    return [(middle[0] + radius * math.cos(t), middle[1] + radius * math.sin(t)) for t in np.linspace(start, end, steps)]


def _mirrored(half):
    """half: from top to bottom, at the right; its first and last points are on the axis"""
    return half + [(-x, y) for x, y in half[-2:0:-1]]


def _anchor():
    hook = [(.08, -.52), (.25, -.48), (.37, -.36), (.27, -.33), (.5, -.1), (.53, -.42), (.46, -.38), (.28, -.6), (0, -.68)]
    body = [*_arc(.2, math.pi / 2, .41 - math.pi / 2, 6, (0, .47)), (.08, .17), (.3, .17), (.3, .08), (.08, .08), *hook]
    return [_mirrored(body), _arc(.09, 0, math.tau, 9, (0, .47))[:-1]]


def _life_ring():
    return [_arc(.6, start, start + 1.2, 5) + _arc(.3, start + 1.2, start, 4) for start in np.arange(4) * math.pi / 2 + .185]


def _leaf():
    return [_mirrored([(0, .64), (.14, .28), (.25, .31), (.49, .36), (.43, .09), (.6, .03), (.28, -.2), (.34, -.37), (.05, -.29), (.06, -.64), (0, -.65)])]


def _snowflake():
    arm = [(.06, .104), (.06, .3), (.22, .42), (.22, .54), (.06, .43), (.06, .64)]
    return [[point for k in range(6) for point in _turned([*arm, *((-x, y) for x, y in arm[:0:-1])], k * math.pi / 3)]]


def _lantern():
    wide = lambda y: .52 * math.sqrt(1 - (y / .62) ** 2)
    slice_ = lambda low, high: _mirrored([(0, high), *((wide(y), y) for y in np.linspace(high, low, 4)), (0, low)])
    block = lambda half, low, high: [(-half, low), (half, low), (half, high), (-half, high)]
    return [block(.2, .5, .64), slice_(.2, .44), slice_(-.14, .14), slice_(-.44, -.2), block(.2, -.64, -.5)]


def _pinwheel():
    return [_turned([(.03, .06), (.6, .1), (.34, .46)], k * math.pi / 2 + .2) for k in range(4)]


SIGNS = {'anchor': _anchor(), 'life ring': _life_ring(), 'leaf': _leaf(), 'snowflake': _snowflake(), 'lantern': _lantern(), 'wheel': _pinwheel(),
         'diamond': [[(0, -.45), (.57, 0), (0, .45), (-.57, 0)]]}


def cut(kind, width, height):
    """a panel in triangles without a gap: points as shares of it, triangles, and for each whether it belongs to the sign"""
    size = min(width * WIDTH, height * HEIGHT) / 1.3
    outlines = [[(.5 + x * size / width, .5 + y * size / height) for x, y in outline] for outline in SIGNS[kind]]
    outlines = np.round([(*a, *b) for outline in ([(0, 0), (1, 0), (1, 1), (0, 1)], *outlines) for a, b in zip(outline, outline[1:] + outline[:1])], 3)
    edges = [(a, b) if a[1] < b[1] else (b, a) for a, b in outlines.reshape(-1, 2, 2) if a[1] != b[1]]
    rows = sorted({end[1] for edge in edges for end in edge})
    across = lambda edge, y: round(float(np.interp(y, (edge[0][1], edge[1][1]), (edge[0][0], edge[1][0]))), 5)
    nodes = {y: sorted({across(edge, y) for edge in edges if edge[0][1] <= y <= edge[1][1]}) for y in rows}
    numbers = {point: i for i, point in enumerate((x, y) for y in rows for x in nodes[y])}
    triangles, is_sign = [], []
    for low, high in zip(rows, rows[1:]):
        sides = sorted(((across(edge, low), across(edge, high)) for edge in edges if edge[0][1] <= low and edge[1][1] >= high), key=sum)
        for i, (left, right) in enumerate(zip(sides, sides[1:])):
            lower, upper = ([numbers[x, y] for x in nodes[y] if left[k] <= x <= right[k]] for k, y in enumerate((low, high)))
            pieces = [(a, b, upper[0]) for a, b in zip(lower, lower[1:])] + [(a, b, lower[-1]) for a, b in zip(upper, upper[1:])]
            triangles += pieces
            is_sign += [i % 2 == 1] * len(pieces)
    return list(numbers), triangles, is_sign
