"""Large emblems that are part of a wall panel. A separate sheet in front of the panel would look detached from the side."""
import math

import numpy as np

WIDTH, HEIGHT = .8, .66                          # maximum share of the panel


def _turned(outline, turn):
    c, s = math.cos(turn), math.sin(turn)
    return [(x * c - y * s, x * s + y * c) for x, y in outline]


def _arc(radius, start, end, steps, middle=(0, 0)):
    return [(middle[0] + radius * math.cos(t), middle[1] + radius * math.sin(t)) for t in np.linspace(start, end, steps)]


def _mirrored(half):
    """Return a symmetrical outline. half: its right side from top to bottom. The first and last points are on the axis."""
    return half + [(-x, y) for x, y in half[-2:0:-1]]


def _anchor():
    hook = [(.08, -.52), (.25, -.48), (.37, -.36), (.27, -.33), (.5, -.1), (.53, -.42), (.46, -.38), (.28, -.6), (0, -.68)]
    body = [*_arc(.2, math.pi / 2, .41 - math.pi / 2, 6, (0, .47)), (.08, .17), (.3, .17), (.3, .08), (.08, .08), *hook]
    return [_mirrored(body), _arc(.09, 0, math.tau, 9, (0, .47))[:-1]]


def _life_ring():
    piece = math.pi / 4
    return [_arc(.62, k * piece, (k + 1) * piece, 4) + _arc(.32, (k + 1) * piece, k * piece, 4) for k in range(8)]


def _leaf():
    return [_mirrored([(0, .64), (.14, .28), (.25, .31), (.49, .36), (.43, .09), (.6, .03), (.28, -.2), (.34, -.37), (.05, -.29), (.06, -.64), (0, -.65)])]


def _snowflake():
    arm = [(.06, .104), (.06, .3), (.22, .42), (.22, .54), (.06, .43), (.06, .64)]
    return [[point for k in range(6) for point in _turned([*arm, *((-x, y) for x, y in arm[:0:-1])], k * math.pi / 3)]]


def _lantern():
    wide = lambda y: .52 * math.sqrt(1 - (y / .62) ** 2)
    slice_ = lambda low, high: _mirrored([(0, high), *((wide(y), y) for y in np.linspace(high, low, 4)), (0, low)])
    heights = -.56, -.46, -.25, -.15, .15, .25, .46, .56
    return [slice_(low, high) for low, high in zip(heights, heights[1:])]


def _pinwheel():
    return [_turned([(.15, .02), (.64, .02), (.5, .46), (.11, .11)], k * math.pi / 2 + .2) for k in range(4)] + [_arc(.135, 0, math.tau, 9)[:-1]]


def _tulip():
    leaf = [(.06, -.5), (.38, -.06), (.3, -.38), (.06, -.6)]
    stem = [(-.05, -.62), (.05, -.62), (.05, 0), (-.05, 0)]
    return [_mirrored([(0, .58), (.14, .34), (.36, .6), (.33, .16), (.16, .01), (0, .01)]), stem, leaf, [(-x, y) for x, y in leaf]]


def _acorn():
    return [_mirrored([(0, .64), (.06, .64), (.07, .48), (.28, .42), (.42, .26), (.42, .1), (0, .1)]),
            _mirrored([(0, .05), (.34, .05), (.31, -.2), (.18, -.42), (0, -.62)])]


def _fir():
    return [_mirrored([(0, .66), (.27, .26), (.16, .26), (.4, -.08), (.25, -.08), (.54, -.46), (.08, -.46), (.08, -.65), (0, -.65)])]


SIGNS = {                                        # outlines that don't overlap, and their colours in turn
    'anchor': (_anchor(), ('white',)),
    'life ring': (_life_ring(), ('coral', 'white')),
    'leaf': (_leaf(), ('sun',)),
    'snowflake': (_snowflake(), ('white',)),
    'lantern': (_lantern(), ('coral', 'sun', 'tangerine', 'sun', 'tangerine', 'sun', 'coral')),
    'wheel': (_pinwheel(), ('sun', 'coral', 'mint', 'white')),
    'tulip': (_tulip(), ('coral', 'mint', 'mint', 'mint')),
    'acorn': (_acorn(), ('tangerine', 'wood')),
    'fir': (_fir(), ('pale mint',)),
}


def cut(kind, width, height):
    """Return a panel as points (shares of its size), triangles, and their colours, which are empty outside the emblem."""
    size, (shapes, colours) = min(width * WIDTH, height * HEIGHT) / 1.3, SIGNS[kind]
    outlines = [[(0, 0), (1, 0), (1, 1), (0, 1)], *([(.5 + x * size / width, .5 + y * size / height) for x, y in outline] for outline in shapes)]
    edges = []                                   # (lower end, upper end, index of the outline)
    for owner, outline in enumerate(np.round(outline, 3) for outline in outlines):
        for a, b in zip(outline, np.roll(outline, -1, 0)):
            if a[1] != b[1]:
                edges.append((a, b, owner) if a[1] < b[1] else (b, a, owner))
    rows = sorted({end[1] for edge in edges for end in edge[:2]})
    across = lambda edge, y: round(float(np.interp(y, (edge[0][1], edge[1][1]), (edge[0][0], edge[1][0]))), 5)
    nodes = {y: sorted({across(edge, y) for edge in edges if edge[0][1] <= y <= edge[1][1]}) for y in rows}
    numbers = {point: i for i, point in enumerate((x, y) for y in rows for x in nodes[y])}
    middles = [np.mean(outline, 0)[0] for outline in outlines]
    triangles, inks = [], []
    for low, high in zip(rows, rows[1:]):
        sides = [(across(edge, low), across(edge, high), edge[2]) for edge in edges if edge[0][1] <= low and edge[1][1] >= high]
        # Of two sides that touch, the one of the left outline comes first.
        sides.sort(key=lambda side: (side[0] + side[1], middles[side[2]]))
        for i, (left, right) in enumerate(zip(sides, sides[1:])):
            lower, upper = ([numbers[x, y] for x in nodes[y] if left[k] <= x <= right[k]] for k, y in enumerate((low, high)))
            pieces = [(a, b, upper[0]) for a, b in zip(lower, lower[1:])] + [(a, b, lower[-1]) for a, b in zip(upper, upper[1:])]
            triangles += pieces
            inks += [colours[(left[2] - 1) % len(colours)] if i % 2 else ''] * len(pieces)
    return list(numbers), triangles, inks
