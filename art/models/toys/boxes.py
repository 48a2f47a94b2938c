"""Reward boxes: toy chests with a lid that opens. They are one unit wide, stand on the ground and face -y."""
import math

import numpy as np

from fields import box, unit, vec
from gear import both
from pieces import heart, piece, plate, soft, star, turned

BODY, LID = ('box',), ('lid',)
WIDE, DEEP, RIM = .48, .34, .42                  # half width, half depth, height of the rim
HINGE = vec(0, DEEP, RIM)
OUT, WALL, GAP = .032, .045, .006                # how far rims stand out, thickness of walls, half the slit between body and lid
DARK, DEEPER = '6A2F63', '3A1B4C'                # colours of the inside and its floor
GLOW, GLOW_2 = 'E07A35', 'A84B52'                # colours of the lid's inside where gold shines on it


def around(section, colours, bones, wide=WIDE, deep=DEEP, corner=.05, cover=None):
    """Return strips that run around a rectangle.

    section: (distance outwards, height, outward and upward part of the normal) at each edge of a strip.
    colours: one for each strip, or None for no strip. cover: colour of a sheet that closes the last edge.
    """
    steps = 6
    points, normals = [], []
    for out, z, flat, up in section:
        radius = max(0, corner + out)
        for k, (x, y) in enumerate(((1, -1), (1, 1), (-1, 1), (-1, -1))):
            for turn in np.linspace(k - 1, k, steps) * math.pi / 2:
                way = vec(math.cos(turn), math.sin(turn), 0)
                points.append(vec(x * (wide + out - radius), y * (deep + out - radius), z) + way * radius)
                normals.append(unit(way * flat + vec(0, 0, up)))
    faces, tints, count = [], [], 4 * steps
    for j, colour in enumerate(colours):
        for i in range(count if colour else 0):
            a, b = j * count + i, j * count + (i + 1) % count
            faces += [f for f in ((a, b, b + count), (a, b + count, a + count)) if _area(points, f) > 1e-7]
            tints += [colour] * (len(faces) - len(tints))
    if cover:
        last = len(points) - count
        points, normals = points + [vec(0, 0, section[-1][1])], normals + [unit(vec(0, 0, section[-1][3]))]
        faces += [(last + i, last + (i + 1) % count, len(points) - 1) for i in range(count)]
        tints += [cover] * count
    return piece(points, normals, faces, tints, bones)


def _area(points, face):
    a, b, c = (points[i] for i in face)
    return np.linalg.norm(np.cross(b - a, c - a))


def rim(low, high, colour, bones, out=OUT, inside=WALL, soft_=.012):
    """Return a square bar around the box, closed on all visible sides."""
    section = [(-inside, low, 0, -1), (out - soft_, low, 0, -1), (out, low + soft_, 1, 0), (out, high - soft_, 1, 0), (out - soft_, high, 0, 1),
               (-inside, high, 0, 1)]
    return around(section, [colour] * 5, bones)


def slab(centre, half, colour, bones, soft_=.010):
    """Return a board with bevelled edges. Its sides share corners, so that the outline has no gaps."""
    half, centre = vec(*half), vec(*centre)
    soft_ = min(soft_, half.min() * .6)
    points, normals, place = [], [], {}
    for axis in range(3):
        for signs in np.ndindex(2, 2, 2):
            way = np.array(signs) * 2. - 1
            keeps = np.arange(3) == axis
            place[axis, signs] = len(points)
            points.append(centre + way * (half - soft_ * ~keeps))
            normals.append(way * keeps)
    faces = []
    for axis in range(3):
        one, two = (axis + 1) % 3, (axis + 2) % 3
        for side in (0, 1):
            corner = lambda a, b: tuple({axis: side, one: a, two: b}[k] for k in range(3))
            a, b, c, d = (place[axis, corner(*s)] for s in ((0, 0), (1, 0), (1, 1), (0, 1)))
            faces += [(a, b, c), (a, c, d)]
            for other in (0, 1):                 # the bevel between this side and the next
                low, high = corner(other, 0), corner(other, 1)
                a, b, c, d = place[axis, low], place[axis, high], place[one, high], place[one, low]
                faces += [(a, b, c), (a, c, d)]
    faces += [tuple(place[axis, signs] for axis in range(3)) for signs in np.ndindex(2, 2, 2)]
    return piece(points, normals, faces, colour, bones)


def strap(x, y, low, high, colour, wide=.045, thick=.018, bones=BODY):
    """Return a flat band up a wall, on its outer side."""
    way = vec(0, np.sign(y), 0) if abs(y) >= abs(x) else vec(np.sign(x), 0, 0)
    along = vec(way[1], way[0], 0)
    corners = [(-1, low), (1, low), (1, high), (-1, high)]
    foot = [vec(x, y, z) + along * wide * side for side, z in corners]
    face = [vec(x, y, z) + along * (wide - .5 * thick) * side + way * thick for side, z in corners]
    return piece(foot + face, [along * side for side, _ in corners] + [way] * 4,
                 [(4, 5, 6), (4, 6, 7), (0, 4, 7), (0, 7, 3), (1, 5, 6), (1, 6, 2)], colour, bones)


def trunk(colour, edge=None, foot=None):
    """Return the hollow body of a box. Its upper rim and its foot stand out."""
    top = RIM - GAP
    made = [around([(-WALL, 0, 0, -1), (0, 0, 0, -1), (0, 0, 1, 0), (0, top, 1, 0), (0, top, 0, 1), (-WALL, top, 0, 1)],
                   [None if foot else colour, None, colour, None, None if edge else colour], BODY),
            around([(-WALL, top - .01, -1, 0), (-WALL, .14, -1, 0), (-WALL, .14, 0, 1)], [DARK, None], BODY, cover=DEEPER)]
    return made + ([rim(top - .068, top, edge, BODY)] if edge else []) + ([rim(0, .070, foot, BODY, inside=0)] if foot else [])


def domed(colour, edge, high=.25):
    """Return a hollow lid with the shape of half a barrel."""
    count = 25
    turns = np.linspace(0, math.pi, count)
    low = RIM + GAP

    def arch(x, size, way):
        rows = [vec(x, DEEP * size * math.cos(a), low + high * size * math.sin(a)) for a in turns]
        return rows, [unit(vec(way, 0, 0) if way else vec(0, math.cos(a) / DEEP, math.sin(a) / high)) for a in turns]

    def sheet(rows, tints, inwards=False):
        points, normals = [p for r in rows for p in r[0]], [-n if inwards else n for r in rows for n in r[1]]
        faces = [f for j in range(len(rows) - 1) for i in range(j * count, j * count + count - 1)
                 for f in ((i, i + 1, i + 1 + count), (i, i + 1 + count, i + count))]
        for first in (0, len(points) - count):   # both ends
            faces += [(first, first + i, first + i + 1) for i in range(1, count - 1)]
        tints = [tints[(f[0] % count) * 8 // count] if k < len(faces) - 2 * (count - 2) else tints[-1] for k, f in enumerate(faces)]
        return piece(points, normals, faces, tints, LID)

    shell = sheet([arch(-WIDE, .90, -1), arch(.04 - WIDE, 1, 0), arch(WIDE - .04, 1, 0), arch(WIDE, .90, 1)], [colour] * 8)
    ends = WIDE - WALL
    lining = sheet([arch(-ends, .86, -1), arch(-ends, .86, 0), arch(ends, .86, 0), arch(ends, .86, 1)], [GLOW, GLOW_2] + [DARK] * 6, inwards=True)
    slit = around([(OUT - .014, RIM - GAP, 1, 0), (OUT - .014, low, 1, 0)], ['ink'], LID)
    return [shell, lining, slit, rim(low, low + .066, edge, LID)]


def flat_lid(colour, high=.085, edge=None):
    """Return a flat lid that overlaps the walls and is hollow below."""
    low, out = RIM + GAP, .036
    section = [(-WALL, low + high * .6, -1, 0), (-WALL, low, -1, 0), (-WALL, low, 0, -1), (out - .012, low, 0, -1), (out, low + .012, 1, 0),
               (out, low + high - .018, 1, 0), (out - .018, low + high, 0, 1)]
    return [around(section, [DARK, None, edge or colour, colour, colour, colour], LID, cover=colour),
            around([(-WALL, low + high * .6, 0, -1)], [], LID, cover=DARK)]


def hoops(colour, high=.25, at=.30):
    """Return bands over body and lid."""
    made = [strap(x, y * DEEP, .06, RIM - .06, colour) for x in (-at, at) for y in (-1, 1)]
    turns = np.linspace(0, math.pi, 25)     # as in `domed`
    for x in (-at, at):
        points, normals = [], []
        for a in turns:
            out = unit(vec(0, math.cos(a) / DEEP, math.sin(a) / high))
            foot = vec(x, DEEP * math.cos(a), RIM + GAP + high * math.sin(a))
            points += [foot - vec(.045, 0, 0), foot + out * .020 - vec(.037, 0, 0), foot + out * .020 + vec(.037, 0, 0), foot + vec(.045, 0, 0)]
            normals += [vec(-1, 0, 0), out, out, vec(1, 0, 0)]
        faces = [f for i in range(0, len(points) - 4, 4) for k in (i, i + 1, i + 2) for f in ((k, k + 1, k + 5), (k, k + 5, k + 4))]
        made.append(piece(points, normals, faces, colour, LID))
    return made


def seam(colour):
    """Return stitches along the front."""
    made = []
    for i in range(7):
        x = -.21 + .07 * i
        q = [(x - .022, -DEEP - .004, .105), (x + .022, -DEEP - .004, .105), (x + .022, -DEEP - .004, .12), (x - .022, -DEEP - .004, .12)]
        made.append(piece(q, [(0, -1, 0)] * 4, [(0, 1, 2), (0, 2, 3)], colour, BODY))
        made[-1].is_print = True
    return made


# ---- signs on the clasp, which belongs to the body: on a raised lid it would be seen from its edge

CLASP = vec(0, -DEEP - .075, RIM - .01)


def clasp(colour='cream', size=.135):
    return turned(CLASP + vec(0, .04, 0), (0, -1, 0), [(-.010, size, colour), (.012, size, colour), (.022, size * .86, colour), (.022, 0, colour)],
                  BODY, 48)


def pinwheel(colours=('coral', 'sun', 'mint', 'rival'), folds=('C2284F', 'C27B08', '038C95', '2F31B8')):
    """Return four sails, each with a corner folded to the middle."""
    made, at = [], lambda reach, turn, lift: CLASP + vec(reach * math.cos(turn), -lift, reach * math.sin(turn))
    for k, (colour, fold) in enumerate(zip(colours, folds)):
        first = k * math.pi / 2 + .10
        sail = [at(0, 0, .006)] + [at(.112, first + a, .006) for a in np.linspace(.30, 1.38, 10)]
        made.append(piece(sail, [(0, -1, 0)] * len(sail), [(0, i, i + 1) for i in range(1, len(sail) - 1)], colour, BODY))
        made.append(piece([sail[0], sail[1], at(.060, first - .10, .006)], [(0, -1, 0)] * 3, [(0, 1, 2)], fold, BODY))
    for p in made:
        p.is_print = True
    return made + [turned(CLASP, (0, -1, 0), [(0, .024, 'cream'), (.016, .018, 'cream'), (.020, 0, 'cream')], BODY, 16)]


def sign(outline, colour, edge, thick=.030):
    return plate(outline, CLASP, (0, -1, 0), thick, colour, edge, BODY)


ARROW_UP = [(0, .105), (.095, .005), (.040, .005), (.040, -.085), (-.040, -.085), (-.040, .005), (-.095, .005)]
BOLT = [(.018, .115), (-.070, -.012), (-.012, -.012), (-.032, -.115), (.075, .030), (.014, .030)]


def chest(body, band, lid, mark, thread='cream', high=.25, medal='cream'):
    return [*trunk(body, band, band), *domed(lid, band, high), *hoops(band, high), *seam(thread), clasp(medal), *mark]


def present(paper, ribbon, lid):
    """Return a wrapped box with a bow."""
    top, out = RIM + GAP + .085, .036
    bands = [strap(x, y, 0, RIM - GAP, ribbon, .060, .012) for x, y in ((0, DEEP), (0, -DEEP), (WIDE, 0), (-WIDE, 0))]
    bands += [strap(x, y, RIM + GAP, top + .008, ribbon, .066, .012, LID) for x, y in ((0, DEEP + out), (0, -DEEP - out), (WIDE + out, 0), (-WIDE - out, 0))]
    bands += [slab((0, 0, top), (.060, DEEP + out + .008, .012), ribbon, LID), slab((0, 0, top), (WIDE + out + .008, .060, .012), ribbon, LID)]
    loop = [(0, 0), (.10, .085), (.21, .110), (.255, .055), (.21, -.02), (.10, -.02)]
    bow = both(plate(loop, (0, -.01, top + .045), (0, -1, .25), .075, ribbon, ribbon, LID)) + [slab((0, -.02, top + .05), (.048, .055, .045), ribbon, LID, .02)]
    return [*trunk(paper), *flat_lid(lid), *bands, *bow]


def crate(wood, dark, mark):
    """Return a box of planks, held by a frame on every side."""
    made = [*trunk(wood, dark, dark), *flat_lid(wood, .09)]
    for y in (-DEEP, DEEP):
        made += [strap(x, y, .05, RIM - .05, dark, .042, .022) for x in (.042 - WIDE, WIDE - .042)]
        made += [strap(0, y, z, z + .012, dark, WIDE - .08, .002) for z in (.160, .255)]
    return made + [slab((x, 0, RIM + .105), (.045, DEEP + .045, .020), dark, LID) for x in (-.22, .22)] + mark


def gems(colour, count=3):
    """Return gems in the front of the lid."""
    made = []
    for i in range(count):
        x = (i - (count - 1) / 2) * .20
        way = unit(vec(0, -.62, .80))
        made.append(turned((x, -DEEP * .74, RIM + .175), way, [(0, .045, colour), (.022, .030, 'white'), (.024, 0, 'white')], LID, 6))
    return made


def tines(colour, edge):
    """Return a crown on the lid."""
    made = []
    for x in (-.30, 0, .30):
        made += plate([(-.075, 0), (.075, 0), (.045, .085), (0, .155), (-.045, .085)], (x, 0, RIM + .255), (0, -1, 0), .05, colour, edge, LID)
        made.append(turned((x, 0, RIM + .42), (0, -1, 0), [(-.025, .026, 'coral'), (.0, .034, 'coral'), (.025, .026, 'coral'), (.027, 0, 'coral'), ],
                           LID, 8))
    return made


def ball_mark():
    from balls import leather
    made = []
    for p in leather('white', 'coral'):
        p.points = p.points * .135 + CLASP + vec(0, .02, -.19)
        p.bones = BODY
        made.append(p)
    return made


def foil_edge(at, way, bones, wide):
    """Return the pressed end of a foil bag, with grooves and teeth along its edge. way: 1 if it points up, -1 if down."""
    teeth, low, high = 9, at + way * .030, at + way * .078
    made = [slab((0, 0, at), (wide, .026, .042), 'sun', bones)]
    xs = np.linspace(-wide, wide, 2 * teeth + 1)
    edge = [(x, high if i % 2 else at + way * .040) for i, x in enumerate(xs)]
    points = [vec(x, side * .020, z) for side in (-1, 1) for x, z in [*edge, *((x, low) for x in xs)]]
    normals = [unit(vec(0, side, way * slope)) for side in (-1, 1) for slope in (.5, 0) for _ in xs]
    count, faces = len(xs), []
    for i in range(count - 1):
        for first in (0, 2 * count):
            faces += [(first + i, first + i + 1, first + count + i + 1), (first + i, first + count + i + 1, first + count + i)]
        faces += [(i, i + 1, 2 * count + i + 1), (i, 2 * count + i + 1, 2 * count + i)]
    made.append(piece(points, normals, faces, 'FFE27A', bones))
    for z in (-.020, .004):
        made.append(printed([(-wide + .01, at + z), (wide - .01, at + z), (wide - .01, at + z + .010), (-wide + .01, at + z + .010)], lambda x, z: -.0275,
                            'C27B08', bones))
    return made


def printed(outline, front, colour, bones=BODY):
    """Return a print on the front. front: function for the y coordinate of the front at (x, z)."""
    made = piece([vec(x, front(x, z), z) for x, z in outline], [vec(0, -1, 0)] * len(outline), [(0, i, i + 1) for i in range(1, len(outline) - 1)],
                 colour, bones)
    made.is_print = True
    return made


def pack():
    """Return a full pack of cards in foil. The strip along its top tears off."""
    high, wide, thick = .94, .36, .115
    bulge = lambda x, z: thick * (1 - .62 * abs(x / wide) ** 2.4) * (1 - .62 * abs(2 * z / high - 1) ** 3)
    pillow = lambda p: box(p / np.stack([np.ones(p.shape[:-1]), bulge(p[..., 0], p[..., 2]) / thick, np.ones(p.shape[:-1])], -1),
                           (0, 0, high / 2), (wide, thick, high / 2 - .02), .055)
    made = [soft(pillow, (-.45, -.18, -.05), (.45, .18, 1.), .016, 700, 'rival', BODY, key='foil pack'),
            *foil_edge(.035, -1, BODY, wide + .004), *foil_edge(high + .02, 1, LID, wide + .004)]
    front = lambda x, z: -bulge(x, z) - .005

    def band(low, up, left, right, colour, slant=0., steps=16):
        xs = np.linspace(left, right, steps + 1)
        return [printed([(a + slant * low, low), (b + slant * low, low), (b + slant * up, up), (a + slant * up, up)], front, colour) for a, b in zip(xs, xs[1:])]

    for low, colour in ((.105, 'coral'), (.155, 'sun'), (.800, 'sun'), (.850, 'coral')):
        made += band(low, low + .035, .05 - wide, wide - .05, colour)
    for k in range(12):                          # rays behind the medal
        a, half = k * math.pi / 6, .10
        inner, outer = ([(r * math.cos(a + side * half), .49 + r * math.sin(a + side * half)) for side in sides] for r, sides in ((.25, (-1, 1)), (.315, (1, -1))))
        made.append(printed([*inner, *outer], front, '8B95FF'))
    medal = vec(0, -thick - .006, .49)
    made.append(turned(medal, (0, -1, 0), [(-.045, .262, 'C27B08'), (.012, .262, 'sun'), (.018, .248, 'FFE27A'), (.018, .218, 'cream'), (.018, 0, 'cream')],
                       BODY, 64))
    for p in pinwheel():
        p.points, p.bones = (p.points - CLASP) * 1.75 + medal + vec(0, -.020, 0), BODY
        made.append(p)
    cards = [slab((.03 * k, .012 * k, high - .10), (wide - .07, .006, .13), colour, BODY) for k, colour in ((-1, 'sky'), (0, 'cream'), (1, 'mint'))]
    return made + cards                          # visible when the pack is open


BOXES = {
    'Daily': lambda: present('cream', 'coral', 'FFE3DC'),
    'Star': lambda: chest('3D3F7E', 'sun', '3D3F7E', sign(star(.125), 'sun', 'C27B08'), 'sun', medal='white'),
    'LevelUp': lambda: chest('mint', 'white', 'mint', sign(ARROW_UP, 'sun', 'C27B08'), 'white'),
    'Silver': lambda: chest('sky', 'E6ECFA', 'sky', pinwheel()),
    'Gold': lambda: chest('tangerine', 'sun', 'tangerine', pinwheel()),
    'Rare': lambda: chest('rival', 'sun', 'rival', pinwheel()) + gems('mint', 1),
    'Unique': lambda: chest('8E5BE0', 'sun', '7B3FC4', sign(heart(.085), 'coral', 'C2284F'), 'F4C8FF') + gems('F48FD0'),
    'Epic': lambda: chest('C2284F', 'sun', 'FF5468', sign(BOLT, 'sun', 'C27B08'), 'sun', .27, 'white') + tines('sun', 'C27B08'),
    'Start': lambda: crate('wood', 'wood dark', ball_mark()),
    'BattleStar': lambda: chest('ink', 'coral', 'ink', sign(star(.125), 'coral', 'C2284F'), 'coral', medal='sun') + gems('sun', 3),
    'TrophyMax': lambda: chest('white', 'sun', 'FFF6E2', sign(star(.125, .62, 8), 'coral', 'C2284F'), 'sun', .27, 'sun') + tines('sun', 'C27B08')}
