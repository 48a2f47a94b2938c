"""Reward boxes: toy chests with a lid that opens. One unit wide, standing on the ground, facing -y."""
import math

import numpy as np

from fields import box, common, unit, vec
from gear import both
from pieces import heart, piece, plate, soft, star, turned

BODY, LID = ('box',), ('lid',)
WIDE, DEEP, RIM = .48, .34, .42                  # half width, half depth, height of the rim
HINGE = vec(0, DEEP, RIM)


def slab(centre, half, colour, bones, round_=.02, triangles=40):
    """a rounded board"""
    half = vec(*half)
    return soft(lambda p: box(p, centre, half, min(round_, half.min() * .95)), vec(*centre) - half - .03, vec(*centre) + half + .03,
                max(.012, half.min() * .5), triangles, colour, bones)


def trunk(colour):
    return soft(lambda p: box(p, (0, 0, RIM / 2 + .01), (WIDE, DEEP, RIM / 2), .06), (-.55, -.42, -.05), (.55, .42, .50), .025, 130, colour, BODY,
                key='trunk')


def domed(colour, high=.25):
    def dome(p):
        q = p * vec(1, 1, 1) - vec(0, 0, RIM)
        arch = np.sqrt((q[:, 1] / DEEP) ** 2 + (q[:, 2] / high) ** 2) - 1
        d = common(arch * min(DEEP, high), np.abs(q[:, 0]) - WIDE, .05)
        return common(d, -q[:, 2], .02)
    return soft(dome, (-.55, -.42, .38), (.55, .42, .75), .022, 170, colour, LID, key=('dome', high))


def flat_lid(colour, high=.085):
    return slab((0, 0, RIM + high / 2 + .005), (WIDE + .035, DEEP + .035, high / 2), colour, LID, .03, 80)


def hoops(colour, high=.25, at=.30):
    """bands over body and lid"""
    made = []
    for x in (-at, at):
        for y in (-1, 1):
            made.append(slab((x, y * (DEEP + .006), RIM / 2), (.042, .016, RIM / 2 - .01), colour, BODY, .012, 24))
        arc = [(DEEP * 1.04 * math.cos(a), RIM + (high + .018) * math.sin(a)) for a in np.linspace(0, math.pi, 11)]
        rows = [(x + dx, y, z) for y, z in arc for dx in (-.042, .042)]
        normals = [unit(vec(0, y / DEEP ** 2, (z - RIM) / high ** 2 + .01)) for y, z in arc for _ in (0, 1)]
        faces = [f for i in range(0, 20, 2) for f in ((i, i + 1, i + 3), (i, i + 3, i + 2))]
        made.append(piece(rows, normals, faces, colour, LID))
        for dx, way in ((-.042, -1), (.042, 1)):
            inner = [(x + dx, y * k, RIM + (z - RIM) * k) for y, z in arc for k in (1, .93)]
            made.append(piece(inner, [(way, 0, 0)] * 22, faces, colour, LID))
    return made


def rims(colour):
    return [slab((0, 0, RIM - .028), (WIDE + .022, DEEP + .022, .030), colour, BODY, .018, 60),
            slab((0, 0, RIM + .032), (WIDE + .026, DEEP + .026, .030), colour, LID, .018, 60),
            slab((0, 0, .035), (WIDE + .018, DEEP + .018, .035), colour, BODY, .02, 60)]


def seam(colour):
    """stitching along the front"""
    made = []
    for i in range(7):
        x = -.21 + .07 * i
        q = [(x - .022, -DEEP - .004, .105), (x + .022, -DEEP - .004, .105), (x + .022, -DEEP - .004, .12), (x - .022, -DEEP - .004, .12)]
        made.append(piece(q, [(0, -1, 0)] * 4, [(0, 1, 2), (0, 2, 3)], colour, BODY))
    return made


# ---- signs on the clasp

CLASP = vec(0, -DEEP - .055, RIM - .01)


def clasp(colour='cream', size=.135):
    return turned(CLASP + vec(0, .04, 0), (0, -1, 0), [(-.05, size, colour), (.012, size, colour), (.022, size * .86, colour), (.022, 0, colour)],
                  LID, 16)


def pinwheel(colours=('coral', 'sun', 'mint', 'rival')):
    blade = [(0, 0), (.012, .045), (.060, .096), (.100, .077), (.085, .021)]
    made = []
    for k, colour in enumerate(colours):
        c, s = math.cos(k * math.pi / 2 + .35), math.sin(k * math.pi / 2 + .35)
        made += plate([(c * x - s * z, s * x + c * z) for x, z in blade], CLASP, (0, -1, 0), .018, colour, colour, LID)
    return made + [turned(CLASP, (0, -1, 0), [(0, .020, 'cream'), (.022, .014, 'cream'), (.026, 0, 'cream')], LID, 8)]


def sign(outline, colour, edge, thick=.030):
    return plate(outline, CLASP, (0, -1, 0), thick, colour, edge, LID)


ARROW_UP = [(0, .105), (.095, .005), (.040, .005), (.040, -.085), (-.040, -.085), (-.040, .005), (-.095, .005)]
BOLT = [(.018, .115), (-.070, -.012), (-.012, -.012), (-.032, -.115), (.075, .030), (.014, .030)]


def chest(body, band, lid, mark, thread='cream', high=.25, medal='cream'):
    return [trunk(body), domed(lid, high), *hoops(band, high), *rims(band), *seam(thread), clasp(medal), *mark]


def present(paper, ribbon, lid):
    """wrapped, with a bow"""
    bands = [slab((0, 0, RIM / 2), (.060, DEEP + .012, RIM / 2 - .005), ribbon, BODY, .015, 40),
             slab((0, 0, RIM / 2), (WIDE + .012, .060, RIM / 2 - .005), ribbon, BODY, .015, 40),
             slab((0, 0, RIM + .05), (.060, DEEP + .05, .052), ribbon, LID, .015, 40), slab((0, 0, RIM + .05), (WIDE + .05, .060, .052), ribbon, LID,
                     .015, 40)]
    loop = [(0, 0), (.10, .085), (.21, .110), (.255, .055), (.21, -.02), (.10, -.02)]
    bow = both(plate(loop, (0, -.01, RIM + .125), (0, -1, .25), .075, ribbon, ribbon, LID)) + [slab((0, -.02, RIM + .135), (.048, .055, .045), ribbon,
            LID, .03, 40)]
    return [trunk(paper), flat_lid(lid), *bands, *bow]


def crate(wood, dark, mark):
    """planks, held by a frame on every side"""
    made = [trunk(wood), slab((0, 0, RIM + .045), (WIDE + .01, DEEP + .01, .045), wood, LID, .02, 60)]
    for y in (-1, 1):
        front = y * (DEEP + .010)
        for z in (.045, RIM - .045):
            made.append(slab((0, front, z), (WIDE + .01, .022, .042), dark, BODY, .012, 30))
        for x in (-1, 1):
            made.append(slab((x * (WIDE - .035), front, RIM / 2), (.042, .020, RIM / 2 - .08), dark, BODY, .012, 30))
        for z in (.155, .255):
            made.append(slab((0, y * (DEEP + .002), z), (WIDE - .08, .006, .006), dark, BODY, .004, 12))
    for x in (-1, 1):
        for z in (.045, RIM - .045):
            made.append(slab((x * (WIDE + .010), 0, z), (.022, DEEP - .01, .042), dark, BODY, .012, 30))
    for x in (-.22, .22):
        made.append(slab((x, 0, RIM + .095), (.045, DEEP + .022, .026), dark, LID, .012, 44))
    return made + mark


def gems(colour, count=3):
    """set into the lid's front"""
    made = []
    for i in range(count):
        x = (i - (count - 1) / 2) * .20
        way = unit(vec(0, -.62, .80))
        made.append(turned((x, -DEEP * .74, RIM + .175), way, [(0, .045, colour), (.022, .030, 'white'), (.024, 0, 'white')], LID, 6))
    return made


def tines(colour, edge):
    """a crown round the lid"""
    made = []
    for x in (-.30, 0, .30):
        made += plate([(-.075, 0), (.075, 0), (.045, .085), (0, .155), (-.045, .085)], (x, 0, RIM + .235), (0, -1, 0), .05, colour, edge, LID)
        made.append(turned((x, 0, RIM + .40), (0, -1, 0), [(-.025, .026, 'coral'), (.0, .034, 'coral'), (.025, .026, 'coral'), (.027, 0, 'coral'), ],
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


def pack():
    """cards in foil: the strip along its top tears off"""
    high, wide, thick = .94, .36, .045
    made = [soft(lambda p: box(p, (0, 0, high / 2), (wide, thick, high / 2 - .02), .04), (-.45, -.12, -.05), (.45, .12, 1.), .022, 130, 'rival', BODY,
                 key='pack'),
            slab((0, 0, .035), (wide + .012, .030, .035), 'sun', BODY, .012, 40), slab((0, 0, high + .02), (wide + .012, .030, .050), 'sun', LID, .012, 40),
            slab((0, -thick - .004, .50), (wide - .05, .010, .27), 'cream', BODY, .012, 40)]
    for x in np.linspace(-.30, .30, 7):          # crimped edges
        made += [slab((x, -.034, z), (.012, .006, .030), 'C27B08', bones, .004, 12) for z, bones in ((.035, BODY), (high + .02, LID))]
    for p in pinwheel():
        p.points, p.bones = (p.points - CLASP) * 1.75 + vec(0, -thick - .016, .50), BODY
        made.append(p)
    cards = [slab((.03 * k, .012 * k, high - .10), (wide - .07, .006, .13), colour, BODY, .005, 20) for k, colour in ((-1, 'sky'), (0, 'cream'), (1, 'mint'))]
    return made + cards                          # they look out once it is open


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
