"""Uniforms, made for the standard body. Each garment is a function that takes its wearer's look and returns pieces."""
import math

import numpy as np

from body import ANKLE, ARM, ELBOW, HIP, KNEE, PALM, SHOULDER, WRIST
from fields import box, capsule, chain, common, cut, ellipsoid, half_space, mirrored, union, unit, vec
from palette import deeper
from pieces import banded, drape, oval, painted, soft, sticker, stripe, turned, two_toned

TRUNK = ('hips', 'spine', 'chest')
SHOULDERS = TRUNK + ('upper_arm.L', 'upper_arm.R')
LEGS = ('hips', 'thigh.L', 'thigh.R', 'shin.L', 'shin.R')
ARM_BONES = ('upper_arm.L', 'forearm.L')
ACROSS_ARM = (0, 1, 0)


def both(*pieces):
    return [q for p in pieces for q in (p, p.mirrored())]


# ---- shapes

def trunk(p):
    d = ellipsoid(p, (0, .002, .890), (.185, .140, .190))
    d = union(d, ellipsoid(p, (0, .004, .745), (.172, .140, .12)), .07)
    for side in (1, -1):
        d = union(d, ellipsoid(p, (side * .105, .002, .975), (.092, .082, .078)), .06)
    return d


def neckline(p):
    return ellipsoid(p, (0, -.045, 1.115), (.092, .110, .085))


def sleeve(p, side, reach, wide):
    flip = vec(side, 1, 1)
    end = (SHOULDER + ARM * reach) * flip
    return common(capsule(p, (SHOULDER - ARM * .02) * flip, end, .072, wide), half_space(p, end, ARM * flip), .016)


def top_shape(reach=.172, wide=.080, hem=.672, flare=0., rise=.16):
    """Return the shape of a shirt. hem: height of the lower edge. flare: additional width there, beginning `rise` above it."""
    def shape(p):
        d = trunk(p)
        if flare:
            d = union(d, common(ellipsoid(p, (0, .006, hem + .02), (.175 + flare, .145 + flare, rise + .5 * (.70 - hem))),
                                half_space(p, (0, 0, .80), (0, 0, 1)), .05), .05)
        for side in (1, -1):
            d = union(d, sleeve(p, side, reach, wide), .055)
        return cut(cut(d, half_space(p, (0, 0, hem), (0, 0, 1)), .014), neckline(p), .012)
    return shape


shirt_shape = top_shape(.128, .078)


def legwear_shape(end=.235, wide=.094, loose=0., waist=.690):
    """Return the shape of trousers that reach down to this height."""
    def shape(p):
        d = ellipsoid(p, (0, .012, .635), (.182, .158, .118))
        for side in (1, -1):
            flip = vec(side, 1, 1)
            calf = KNEE * .75 + ANKLE * .25 if end > .2 else ANKLE + vec(0, 0, .02)
            leg = capsule(p, (HIP + vec(.006, .01, .015)) * flip, (KNEE + vec(.002, 0, 0)) * flip, .104 + loose, .092 + loose)
            leg = union(leg, capsule(p, (KNEE + vec(.004, 0, 0)) * flip, (calf + vec(.004, 0, 0)) * flip, .094 + loose, wide + loose), .03)
            d = union(d, cut(leg, half_space(p, (0, 0, end), (0, 0, 1)), .035 if end > .2 else .012), .03)
        return common(d, half_space(p, (0, 0, waist), (0, 0, 1)), .01)
    return shape


trousers_shape = legwear_shape()


def shoe_shape(p):
    d = union(ellipsoid(p, (.156, -.085, .068), (.082, .165, .066)), ellipsoid(p, (.148, .030, .088), (.070, .080, .082)), .04)
    return cut(d, half_space(p, (0, 0, .030), (0, 0, 1)), .008)


def sole_shape(p):
    flat = p * vec(1, 1, 0)
    d = union(ellipsoid(flat, (.156, -.087, 0), (.090, .175, 9)), ellipsoid(flat, (.148, .036, 0), (.077, .086, 9)), .03)
    return common(d, np.abs(p[:, 2] - .021) - .021, .014)


_HAND = np.stack([ARM, vec(0, -1, 0), PALM], -1)     # axes: along the arm, along the grip, towards the palm


def fist_shape(p):
    """The shape of a closed hand, with the thumb across the fingers."""
    q = (p - WRIST - ARM * .078) @ _HAND
    d = box(q, (.004, -.006, .002), (.062, .064, .050), .044)
    d = union(d, capsule(q, (-.052, .040, .030), (.006, .058, .058), .032, .026), .010)
    d = union(d, capsule(q, (.006, .058, .058), (.034, .022, .064), .026, .020), .006)
    return union(d, capsule(q, (-.088, 0, 0), (-.03, 0, 0), .046, .052), .025)


def mitt_shape(p):
    """The shape of a fielder's glove around the left fist."""
    q = (p - WRIST - ARM * .095) @ _HAND
    d = ellipsoid(q, (.030, 0, .000), (.125, .118, .074))
    for i in range(4):
        d = union(d, capsule(q, (.06, -.075 + i * .044, .015), (.150, -.092 + i * .055, .040), .030, .027), .012)
    d = union(d, capsule(q, (-.03, .09, .02), (.085, .135, .055), .032, .028), .012)
    d = cut(d, ellipsoid(q, (.055, .012, .075), (.085, .075, .055)), .015)
    return union(d, capsule(q, (-.10, 0, 0), (-.04, 0, 0), .056, .060), .02)


# ---- tops

def _top(look, key, triangles, reach=.172, wide=.080, hem=.672, flare=0., spread=.026, rise=.16):
    bones = SHOULDERS if hem > .62 else SHOULDERS + ('thigh.L', 'thigh.R')
    return soft(top_shape(reach, wide, hem, flare, rise), (-.46, -.30, .34), (.46, .30, 1.12), .0145, triangles, look.cloth, bones, spread,
                key=('top', key))


def _short_sleeved(look, key, triangles, reach=.160, hem=.030):
    """Return a top with collar and cuffs in the trim's colour. They are part of its mesh, so they follow every turn of an arm."""
    def inside_hems(p):
        arm = mirrored(p)
        sleeves = np.maximum(reach - hem - (arm - SHOULDER) @ ARM, capsule(arm, SHOULDER, SHOULDER + ARM * .2, .115))
        return np.minimum(sleeves, neckline(p) - hem)
    return two_toned(_top(look, key, triangles, reach=reach, wide=.064), inside_hems, look.trim)


def _shoulders(look):
    """Return shoulders below the shirt. They fill the gap that a raised sleeve leaves beside the collar."""
    if look.pitches:
        return []
    ball = [(0, .080, look.cloth), (.042, .068, look.cloth), (.069, .040, look.cloth), (.080, 0, look.cloth)]
    return both(turned(SHOULDER + vec(-.024, 0, .010), (0, 0, 1), ball, ('chest',), 6))


def on_shirt(top, line, width, colour, ahead=1, lift=.004):
    """Return a band on the front of a top, or on its back if `ahead` is -1. `line` has (x, z) points."""
    return painted([(x, 0, z) for x, z in line], [(0, -ahead, 0)] * len(line), (width, width), top, colour, lift)


def _arm(colour, start=-.10, thick=.050):
    rings = [(start, thick, colour), (-.05, thick, colour), (-.018, thick * 1.08, colour), (.018, thick * 1.08, colour), (.05, thick, colour),
             (.20, thick * .80, colour)]
    return turned(ELBOW, ARM, rings, ARM_BONES, 8, across=ACROSS_ARM, spread=.024)


def jersey(look):
    """Return a shirt with short sleeves, over long ones if `look.under` is set."""
    return [_short_sleeved(look, 'jersey', 410), *both(_arm(look.under or look.skin)), *_shoulders(look)]


def vest(look):
    """Return a shirt with rolled-up sleeves, which shows strong arms."""
    bare = [(-.105, .055, look.skin), (-.06, .057, look.skin), (-.03, .052, look.skin), (.0, .050, look.skin),
            (.04, .053, look.skin), (.12, .047, look.skin), (.20, .040, look.skin)]
    arm = turned(ELBOW, ARM, bare, ARM_BONES, 8, across=ACROSS_ARM, spread=.016)
    return [_short_sleeved(look, 'vest', 372), *both(arm), *_shoulders(look)]


def hoodie(look):
    def hood(p):
        d = ellipsoid(p, (0, .140, 1.040), (.170, .075, .085))
        d = union(d, ellipsoid(p, (0, .03, 1.055), (.155, .150, .055)), .04)
        return cut(d, ellipsoid(p, (0, -.01, 1.12), (.115, .135, .085)), .02)
    pocket = [(-.085, .715), (-.045, .712), (0, .710), (.045, .712), (.085, .715), (.094, .745), (.088, .780), (.070, .815), (.035, .822), (0, .824),
              (-.035, .822), (-.070, .815), (-.088, .780), (-.094, .745)]
    strings = [stripe([(x, 1.005), (x * 1.1, .925)], .013, shirt_shape, look.trim2, TRUNK, lift=.020, step=.05) for x in (.045, -.045)]
    return [_top(look, 'long', 430, hem=.630, flare=.012), *both(_long_sleeve(look.cloth, look.trim)),
            soft(hood, (-.22, -.18, .90), (.22, .28, 1.18), .014, 150, look.cloth, ('chest',), key='hood'),
            sticker(pocket, top_shape(hem=.630, flare=.012), look.trim, TRUNK, lift=.007, rings=(1, .5)), *strings]


def _long_sleeve(colour, cuff, thick=.068):
    rings = [(-.10, thick + .008, colour), (-.04, thick + .006, colour), (.0, thick, colour), (.04, thick + .002, colour),
             (.115, thick + .004, colour), (.115, thick + .004, cuff),
             (.130, thick - .006, cuff), (.172, thick - .008, cuff), (.172, .02, cuff)]
    return turned(ELBOW, ARM, rings, ARM_BONES, 10, across=ACROSS_ARM, spread=.018)


def jacket(look):
    """Return a jacket with a standing collar, open over a light shirt."""
    body = _top(look, 'jacket', 430, hem=.610, flare=.032)
    front = on_shirt(body, [(0, 1.01), (0, .64)], .050, look.trim2, lift=.006)
    edges = [on_shirt(body, [(x * 1.15, 1.00), (x, .90), (x, .635)], .016, look.trim, lift=.009) for x in (.036, -.036)]
    collar = turned((0, .012, 1.035), (0, .22, 1), [(-.02, .128, look.trim), (.0, .134, look.trim), (.058, .142, look.trim), (.058, .142, look.trim2),
                                                    (.02, .112, look.trim2)], ('chest',), 14, 1.05, .95)
    return [body, *both(_long_sleeve(look.cloth, look.trim)), front, *edges, collar]


def tunic(look):
    """Return a wide top that reaches down to the knees."""
    top = _top(look, 'tunic', 560, hem=.470, flare=.078, spread=.05, rise=.29)
    return [two_toned(top, lambda p: p[:, 2] - .507, look.trim), *both(_long_sleeve(look.cloth, look.trim, .064))]


TOPS = {f.__name__: f for f in (jersey, vest, hoodie, jacket, tunic)}


# ---- below the belt

def _bare_leg(colour, thick=.058):
    rings = [(-.14, thick + .010, colour), (-.04, thick, colour), (.0, thick, colour), (.04, thick - .002, colour), (.12, thick - .002, colour),
             (.20, thick - .012, colour), (.24, thick - .014, colour)]
    return turned(KNEE, ANKLE - KNEE, rings, ('thigh.L', 'shin.L'), 9, spread=.02)


def evenly_lit(legs):
    """Change the normals between the legs, where the game's lighting would show a stain. Return the legs."""
    x, _, z = np.abs(legs.points).T
    fold = np.clip((.11 - x) / .05, 0, 1) * np.clip((z - .40) / .05, 0, 1)
    legs.normals = unit(legs.normals * (1 - fold[:, None] * vec(.6, 0, 1)))
    return legs


def side_lined(legs, line, width, colour):
    """Return the legs with a line down their outer sides, as part of the mesh. line: (depth, height) points from the top."""
    depth, height = np.array(line[::-1]).T
    return banded(legs, lambda p: p[:, 1] - np.interp(p[:, 2], height, depth), width, lambda p: np.abs(p[:, 0]) > .12, colour)


def knickers(look):
    """Return baggy trousers that end below the knee, and striped socks."""
    line = [(.010, .655), (.008, .56), (.0, .45), (-.010, .34), (-.012, .262)]
    legs = evenly_lit(soft(trousers_shape, (-.25, -.2, .20), (.25, .2, .72), .015, 380, look.legs, LEGS, .026, key='knickers'))
    return [side_lined(legs, line, .026, look.trim), *both(_sock(look, .17))]


def _sock(look, high):
    a, b = look.trim, look.sock
    bands = [(-.01, .052, a), (high * .44, .056, a), (high * .44, .056, b), (high * .59, .060, b), (high * .59, .060, a), (high, .063, a),
             (high + .004, .046, a)]
    return turned(ANKLE, KNEE - ANKLE, bands[:-1] if look.bottom == 'knickers' else bands, ('shin.L',), 10)


def shorts(look):
    shape = legwear_shape(.375, loose=.010)
    line = [(.010, .655), (.008, .56), (.0, .45), (-.004, .395)]
    legs = evenly_lit(soft(shape, (-.27, -.2, .34), (.27, .2, .72), .015, 270, look.legs, LEGS, .026, key='shorts'))
    return [side_lined(legs, line, .030, look.trim), *both(_bare_leg(look.skin), *([] if look.boots else [_sock(look, .13)]))]


def trousers(look):
    """Return trousers that reach down to the shoes or into boots."""
    end, waist = .165 if look.boots else .105, {'tunic': .60, 'jacket': .630, 'hoodie': .650}.get(look.top, .69)
    shape = legwear_shape(end, .066, -.008, waist)
    line = [(.010, waist - .04), (.006, .50), (-.004, .34), (-.002, .22), (.004, end + .025)]
    legs = evenly_lit(soft(shape, (-.25, -.2, .07), (.25, .2, .72), .015, 380, look.legs, LEGS, .026, key=('trousers', end, waist)))
    return [side_lined(legs, line, .026, look.trim)]


def skirt(look):
    """Return a pleated skirt over leggings or bare legs."""
    cloth, rim = look.legs, look.trim
    waist = .022 if look.top == 'jacket' else 0                 # fits below the jacket
    dark = deeper(cloth, 1.4)                                   # colour of the underside, which hides the inside
    folds = [(-.185, 0, dark), (-.215, .262, cloth), (-.228, .292, rim), (-.205, .284, rim), (-.205, .284, cloth), (-.13, .245 - waist / 2, cloth),
             (-.03, .190 - waist, cloth), (0, .165 - waist, cloth), (.055, .140, cloth)]
    pleats = turned((0, .006, .685), (0, 0, 1), folds, ('hips', 'thigh.L', 'thigh.R'), 20, 1., .90, spread=.08)
    return [pleats, *both(_leg_from_hip(look.under or look.skin), _sock(look, .13))]


def _leg_from_hip(colour):
    """Return a leg that begins just above the hem, because a bent thigh would come through the skirt."""
    rings = [(-.150, .052, colour), (-.115, .066, colour), (-.03, .060, colour), (.0, .059, colour), (.04, .058, colour), (.12, .056, colour),
             (.24, .044, colour)]
    return turned(KNEE, ANKLE - KNEE, rings, ('thigh.L', 'shin.L'), 9, spread=.02)


BOTTOMS = {f.__name__: f for f in (knickers, shorts, trousers, skirt)}


# ---- shoes, hands and small things

def shoes(look):
    return both(soft(shoe_shape, (.04, -.28, .0), (.27, .14, .19), .013, 110, look.shoes, ('foot.L',), key='shoe'),
                soft(sole_shape, (.04, -.29, -.01), (.27, .15, .055), .011, 56, look.sole, ('foot.L',), key='sole'))


def boots(look):
    shaft = [(-.03, .060, look.shoes), (.05, .074, look.shoes), (.10, .086, look.shoes), (.10, .090, look.sole), (.135, .094, look.sole),
             (.135, .05, look.sole)]
    return shoes(look) + both(turned(ANKLE, KNEE - ANKLE, shaft, ('shin.L',), 10))


def gloves(look):
    """Return closed hands. Those of batters have lines between the fingers, because they are seen from nearby."""
    ring = [(-.030, .046, look.band), (-.024, .058, look.band), (.024, .056, look.band), (.030, .044, look.band)]
    fist = soft(fist_shape, (.38, -.12, .50), (.70, .12, .78), .0095, 142, look.gloves, ('hand.L',), key='fist')
    round_grip = lambda end: [ARM * math.cos(a) + PALM * math.sin(a) for a in np.radians(np.linspace(-104, end, 5))]
    gaps = [] if look.pitches else [painted([WRIST + ARM * .078 + vec(0, at, 0)] * 5, round_grip(end), (.003, .010, .011, .010, .003), fist,
                                            deeper(look.gloves, 1.1), .002) for at, end in ((-.032, 34), (0, 66), (.032, 112))]
    if gaps:
        turns = np.radians(np.linspace(-95, 150, 9))  # around the tip of the thumb, which lies on the fingers
        round_thumb = (vec(.30, .52, .95) + np.outer(np.cos(turns), vec(.50, -.30, 0)) + np.outer(np.sin(turns), vec(.28, .52, -.35))) @ _HAND.T
        gaps.append(painted([WRIST + ARM * .078] * len(round_thumb), round_thumb, (.003, .010, .011, .010, .003), fist,
                            deeper(look.gloves, 1.1), .002))
    return both(fist, *gaps, turned(WRIST - ARM * .045, ARM, ring, ('forearm.L',), 10, across=ACROSS_ARM))


def mitt(leather):
    return soft(mitt_shape, (.38, -.2, .42), (.78, .2, .82), .010, 200, leather, ('hand.L',), key='mitt')


def belt(look, top):
    band = [(-.027, .172, look.belt), (-.025, .187, look.belt), (.020, .176, look.belt), (.025, .138, look.belt)]
    plate = soft(lambda p: box(p, (0, -.148, .678), (.034, .014, .027), .010), (-.05, -.18, .63), (.05, -.12, .72), .009, 28, look.buckle, ('hips',),
                 key='buckle')
    return [turned((0, .012, .680), (0, 0, 1), band, ('hips',), 16, 1.0, .865), plate]


def buttons(look, top):
    line = on_shirt(top, [(0, 1.00), (0, .71)], .013, look.trim)
    return [line] + [sticker(oval(0, z, .0125, .0125, 7), shirt_shape, look.trim2, TRUNK, lift=.010, rings=(1,)) for z in (.955, .875, .795)]


def pinwheel_badge(look, top):
    """Return the valley's emblem, on the left side of the chest."""
    blade = [(0, 0), (.006, .021), (.028, .045), (.047, .036), (.040, .010)]
    made = []
    for k, colour in enumerate(('mint', 'sun', 'coral', 'rival')):
        c, s = math.cos(k * math.pi / 2 + .35), math.sin(k * math.pi / 2 + .35)
        made.append(sticker([(.098 + c * x - s * z, .915 + s * x + c * z) for x, z in blade], shirt_shape, colour, TRUNK, lift=.013, rings=(1,)))
    return made


def sash(look, top):
    """Return a broad band from shoulder to hip."""
    return [on_shirt(top, [(.115, 1.005), (.045, .92), (-.05, .81), (-.135, .70)], .060, look.trim, lift=.007)]


def hoops(look, top):
    """Return two stripes across the chest."""
    return [on_shirt(top, [(-.152, z), (.152, z)], .042, look.trim, lift=.006) for z in (.90, .80)]


def scarf(look, top):
    ring = turned((0, .006, 1.055), (0, .10, 1), [(-.045, .105, look.trim), (-.030, .142, look.trim), (.020, .146, look.trim),
                                                  (.042, .112, look.trim)], ('chest',), 14)
    end = chain_piece([(.075, -.125, 1.03), (.100, -.175, .93), (.095, -.185, .82)], [.034, .040, .036], look.trim, 'scarf end')
    return [ring, end]


def cape(look, top):
    """Return a short cape with a bright lining and the number on it."""
    rows = []
    for z, wide, deep in ((1.035, .155, .130), (.985, .250, .172), (.92, .270, .200), (.84, .270, .225), (.75, .285, .255), (.655, .305, .290)):
        fold = (1.035 - z) * .07
        rows.append([(wide * math.sin(a), .01 + deep * math.cos(a) + fold * math.cos(a * 7), z) for a in np.linspace(-1.75, 1.75, 17)])
    outside, lining = drape(rows, look.trim, look.trim2, ('chest', 'spine'))
    return [outside, lining, *number(look, outside, look.trim2)]


def bow(look, top):
    """Return a broad ribbon, tied below the chin."""
    def loops(p):
        q = mirrored(p)
        d = cut(ellipsoid(q, (.064, -.154, 1.012), (.058, .030, .046)), ellipsoid(q, (.074, -.190, 1.012), (.026, .022, .022)), .012)
        return union(d, capsule(q, (.014, -.152, 1.000), (.050, -.178, .930), .014, .026), .008)
    tied = lambda p: ellipsoid(p, (0, -.164, 1.010), (.024, .026, .027))
    knot = soft(tied, (-.04, -.21, .97), (.04, -.11, 1.05), .009, 30, look.trim2, ('chest',), key='knot')
    return [soft(loops, (-.15, -.22, .88), (.15, -.09, 1.08), .009, 190, look.trim, ('chest',), key='bow'), knot]


def elbow_pads(look, top):
    """Return pads just below the elbows, where nothing bends."""
    pad = turned(ELBOW + ARM * .068, ARM, [(-.037, .046, look.trim), (-.034, .062, look.trim), (.034, .059, look.trim), (.037, .044, look.trim)],
                 ('forearm.L',), 12, across=ACROSS_ARM)
    return both(pad)


def chain_piece(points, radii, colour, key):
    low, high = np.min(points, 0) - .08, np.max(points, 0) + .08
    return soft(lambda p: chain(p, points, radii), low, high, .013, 70, colour, ('chest',), key=key)


EXTRAS = {f.__name__: f for f in (buttons, pinwheel_badge, sash, hoops, scarf, cape, bow, elbow_pads, belt)}

def _arc(x, z, wide, high, start, end):
    turns = np.radians(np.linspace(start, end, round(abs(end - start) / 27) + 1))
    return [(x + wide * math.cos(t), z + high * math.sin(t)) for t in turns]


DIGITS = {                                      # strokes in a box of size 1; rings overlap where they close
    0: [_arc(.5, .5, .46, .5, 90, 470)], 1: [[(.58, 1), (.58, 0)], [(.18, .76), (.56, .94)]],
    2: [[*_arc(.48, .70, .44, .30, 165, -25), (.10, .04)], [(0, 0), (1, 0)]],
    3: [_arc(.44, .76, .40, .24, 150, -88), _arc(.44, .27, .48, .27, 88, -150)],
    4: [[(.74, 0), (.74, 1)], [(.70, .96), (.06, .34)], [(0, .28), (1.06, .28)]],
    5: [[(.92, 1), (.18, 1), (.12, .56), *_arc(.46, .32, .48, .32, 100, -150)]],
    6: [[(.78, 1), (.30, .72), *_arc(.48, .31, .46, .31, 165, 520)]], 7: [[(0, 1), (1, 1), (.55, .45), (.42, 0)]],
    8: [_arc(.5, .77, .37, .23, -90, 290), _arc(.5, .27, .47, .27, 90, 470)],
    9: [[(.22, 0), (.70, .28), *_arc(.52, .69, .46, .31, -15, 340)]],
}


def number(look, top, colour=None, mirrored=False):
    """Return the number on the back. The game mirrors left-handed batters, so their number is mirrored here."""
    digits = [int(d) for d in str(look.number)]
    wide, gap = (.120, 0) if len(digits) == 1 else (.080, .044)
    foot, high = (.735, .165) if look.top == 'hoodie' else (.775, .195)
    start, side = -(wide * len(digits) + gap * (len(digits) - 1)) / 2, 1 if mirrored else -1
    return [on_shirt(top, [(side * (start + i * (wide + gap) + x * wide), foot + z * high) for x, z in line], .032 if len(digits) > 1 else .040,
                     colour or look.digits or look.trim, ahead=-1, lift=.006) for i, digit in enumerate(digits) for line in DIGITS[digit]]
