"""Uniforms: shirts, trousers, shoes and gloves, cut for the standard body."""
import math

import numpy as np

from body import ANKLE, ARM, ELBOW, HIP, KNEE, PALM, SHOULDER, WRIST
from fields import box, capsule, common, cut, ellipsoid, half_space, union, vec
from pieces import BACK, SIDE, oval, soft, sticker, stripe, turned

TRUNK = ('hips', 'spine', 'chest')
SHOULDERS = TRUNK + ('upper_arm.L', 'upper_arm.R')
LEGS = ('hips', 'thigh.L', 'thigh.R', 'shin.L', 'shin.R')
ACROSS_ARM = (0, 1, 0)


def trunk(p):
    d = ellipsoid(p, (0, .002, .890), (.185, .140, .190))
    d = union(d, ellipsoid(p, (0, .004, .745), (.172, .140, .12)), .07)
    for side in (1, -1):
        d = union(d, ellipsoid(p, (side * .105, .002, .975), (.092, .082, .078)), .06)
    return d


def sleeve(p, side, reach):
    flip = vec(side, 1, 1)
    end = (SHOULDER + ARM * reach) * flip
    return common(capsule(p, (SHOULDER - ARM * .02) * flip, end, .072, .094), half_space(p, end, ARM * flip), .016)


def shirt_shape(p, reach=.172, hem=.672):
    d = trunk(p)
    for side in (1, -1):
        d = union(d, sleeve(p, side, reach), .055)
    d = cut(d, half_space(p, (0, 0, hem), (0, 0, 1)), .014)
    return cut(d, ellipsoid(p, (0, -.045, 1.115), (.092, .110, .085)), .012)


def trousers_shape(p):
    d = ellipsoid(p, (0, .012, .635), (.182, .158, .118))
    for side in (1, -1):
        flip = vec(side, 1, 1)
        leg = capsule(p, (HIP + vec(.006, .01, .015)) * flip, (KNEE + vec(.002, 0, 0)) * flip, .104, .092)
        leg = union(leg, capsule(p, (KNEE + vec(.004, 0, 0)) * flip, (KNEE * .75 + ANKLE * .25 + vec(.004, 0, 0)) * flip, .094), .03)
        d = union(d, cut(leg, half_space(p, (0, 0, .235), (0, 0, 1)), .035), .03)
    return common(d, half_space(p, (0, 0, .690), (0, 0, 1)), .01)


def shoe_shape(p):
    d = union(ellipsoid(p, (.156, -.085, .068), (.082, .165, .066)), ellipsoid(p, (.148, .030, .088), (.070, .080, .082)), .04)
    return cut(d, half_space(p, (0, 0, .030), (0, 0, 1)), .008)


def sole_shape(p):
    flat = p * vec(1, 1, 0)
    d = union(ellipsoid(flat, (.156, -.087, 0), (.090, .175, 9)), ellipsoid(flat, (.148, .036, 0), (.077, .086, 9)), .03)
    return common(d, np.abs(p[:, 2] - .021) - .021, .014)


_HAND = np.stack([ARM, vec(0, -1, 0), PALM], -1)     # along the arm, along the grip, towards the palm


def fist_shape(p):
    """three chunky fingers rolled round the grip"""
    q = (p - WRIST - ARM * .078) @ _HAND
    d = box(q, (-.008, 0, .0), (.054, .062, .048), .042)
    for i in range(3):
        grip = -.046 + i * .044
        d = union(d, capsule(q, (.038, grip, -.018), (.040, grip, .034), .031), .010)
        d = union(d, capsule(q, (.036, grip, .040), (.0, grip, .054), .027), .010)
    d = union(d, capsule(q, (-.034, .056, .004), (.012, .070, .056), .030, .027), .016)
    return union(d, capsule(q, (-.088, 0, 0), (-.03, 0, 0), .046, .050), .02)


def mitt_shape(p):
    """fielder's glove round the left fist"""
    q = (p - WRIST - ARM * .095) @ _HAND
    d = ellipsoid(q, (.030, 0, .000), (.125, .118, .074))
    for i in range(4):
        d = union(d, capsule(q, (.06, -.075 + i * .044, .015), (.150, -.092 + i * .055, .040), .030, .027), .012)
    d = union(d, capsule(q, (-.03, .09, .02), (.085, .135, .055), .032, .028), .012)
    d = cut(d, ellipsoid(q, (.055, .012, .075), (.085, .075, .055)), .015)
    return union(d, capsule(q, (-.10, 0, 0), (-.04, 0, 0), .056, .060), .02)


def both(piece):
    return [piece, piece.mirrored()]


def short_sleeves(cloth, trim, trim2, skin):
    cuff = [(-.024, .090, trim), (-.022, .102, trim), (.030, .103, trim), (.030, .103, trim2), (.027, .025, trim2)]
    arm = [(-.10, .050, skin), (-.01, .049, skin), (.08, .050, skin), (.20, .040, skin)]
    return [soft(shirt_shape, (-.42, -.2, .63), (.42, .2, 1.12), .014, 540, cloth, SHOULDERS, .026, key='shirt'),
            *both(turned(SHOULDER + ARM * .150, ARM, cuff, ('upper_arm.L',), 12, across=ACROSS_ARM)),
            *both(turned(ELBOW, ARM, arm, ('upper_arm.L', 'forearm.L'), 10, across=ACROSS_ARM, spread=.02))]


def buttons(trim, trim2):
    line = stripe([(0, 1.00), (0, .71)], .013, shirt_shape, trim, TRUNK, lift=.007, step=.06)
    return [line] + [sticker(oval(0, z, .0125, .0125, 8), shirt_shape, trim2, TRUNK, lift=.010, rings=(1,)) for z in (.955, .875, .795)]


def pinwheel_badge(colours=('mint', 'sun', 'coral', 'rival')):
    blade = [(0, 0), (.006, .021), (.028, .045), (.047, .036), (.040, .010)]
    made = []
    for k, colour in enumerate(colours):
        c, s = math.cos(k * math.pi / 2 + .35), math.sin(k * math.pi / 2 + .35)
        made.append(sticker([(.098 + c * x - s * z, .915 + s * x + c * z) for x, z in blade], shirt_shape, colour, TRUNK, lift=.010, rings=(1,)))
    return made


DIGITS = {                                      # strokes in a box 1 wide, 1 high, seen from behind
    0: [[(.5, 1), (.1, .8), (0, .5), (.1, .2), (.5, 0), (.9, .2), (1, .5), (.9, .8), (.5, 1)]], 1: [[(.2, .78), (.6, 1), (.6, 0)]],
    2: [[(.05, .78), (.3, 1), (.75, .98), (.92, .72), (.6, .4), (0, 0), (1, 0)]],
    3: [[(.05, .95), (.6, 1), (.9, .76), (.5, .54), (.95, .28), (.6, 0), (.05, .06)]], 4: [[(.75, 0), (.75, 1), (0, .3), (1, .3)]],
    5: [[(.9, 1), (.2, 1), (.12, .56), (.65, .62), (.95, .32), (.6, 0), (.05, .06)]],
    6: [[(.8, 1), (.25, .7), (.02, .3), (.4, 0), (.9, .2), (.7, .55), (.1, .42)]], 7: [[(0, 1), (1, 1), (.55, .45), (.4, 0)]],
    8: [[(.5, .54), (.1, .78), (.5, 1), (.9, .78), (.5, .54), (.05, .26), (.5, 0), (.95, .26), (.5, .54)]],
    9: [[(.9, .58), (.3, .45), (.1, .8), (.55, 1), (.95, .75), (.8, .3), (.3, 0)]],
}


def number(value, colour):
    """on the back; +x is the figure's left hand, so digits run towards -x... as the reader behind sees them"""
    digits = [int(d) for d in str(value)]
    wide, gap = (.115, 0) if len(digits) == 1 else (.078, .040)
    start = -(wide * len(digits) + gap * (len(digits) - 1)) / 2
    made = []
    for i, digit in enumerate(digits):
        left = start + i * (wide + gap)
        for line in DIGITS[digit]:
            points = [(-(left + x * wide), .785 + z * .18) for x, z in line]
            made.append(stripe(points, .030 if len(digits) > 1 else .036, shirt_shape, colour, TRUNK, BACK, lift=.009, step=.05))
    return made


def belt(leather, buckle):
    band = [(-.026, .168, leather), (-.024, .180, leather), (.020, .180, leather), (.022, .168, leather)]
    plate = soft(lambda p: box(p, (0, -.148, .678), (.034, .014, .027), .010), (-.05, -.18, .63), (.05, -.12, .72), .009, 28, buckle, ('hips',), key='buckle')
    return [turned((0, .006, .680), (0, 0, 1), band, ('hips',), 18, 1.0, .85), plate]


def knickers(cloth, seam):
    line = [(.010, .655), (.008, .56), (.0, .45), (-.010, .34), (-.012, .262)]
    return [soft(trousers_shape, (-.25, -.2, .20), (.25, .2, .72), .015, 480, cloth, LEGS, .026, key='trousers'),
            *both(stripe(line, .026, trousers_shape, seam, ('hips', 'thigh.L', 'shin.L'), SIDE, lift=.004, spread=.026))]


def striped_socks(colour, ring):
    bands = [(-.01, .052, colour), (.075, .056, colour), (.075, .056, ring), (.100, .060, ring), (.100, .060, colour), (.17, .068, colour)]
    return both(turned(ANKLE, KNEE - ANKLE, bands, ('shin.L',), 10))


def shoes(leather, sole):
    return (both(soft(shoe_shape, (.04, -.28, .0), (.27, .14, .19), .013, 140, leather, ('foot.L',), key='shoe'))
            + both(soft(sole_shape, (.04, -.29, -.01), (.27, .15, .055), .011, 64, sole, ('foot.L',), key='sole')))


def gloves(colour, band):
    ring = [(-.030, .046, band), (-.024, .058, band), (.024, .056, band), (.030, .044, band)]
    return (both(soft(fist_shape, (.38, -.12, .50), (.70, .12, .78), .0085, 212, colour, ('hand.L',), key='fist'))
            + both(turned(WRIST - ARM * .045, ARM, ring, ('forearm.L',), 10, across=ACROSS_ARM)))


def mitt(leather):
    return soft(mitt_shape, (.38, -.2, .42), (.78, .2, .82), .010, 240, leather, ('hand.L',), key='mitt')
