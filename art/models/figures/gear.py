"""Bats, caps and goggles, which fit all batters. Caps and goggles are centred on the skull, bats on the grip."""
import math

import numpy as np

from body import SKULL
from fields import capsule, common, cut, ellipsoid, half_space, length, union, unit, vec
from hair import RIM
from heads import HEAD
from palette import deeper
from pieces import heart, painted, piece, plate, round_sides, soft, star, turned
from poses import about_z

CROWN = SKULL + vec(0, .010, .018)
ROUND_HEAD = 30                                  # sides of round shapes around the head
ROUND = [(0, 1.0), (.26, .975), (.50, .885), (.69, .75), (.84, .575), (.95, .34)]


def both(pieces):
    return [q for p in pieces for q in (p, p.mirrored())]


# ---- hats

AXES = np.stack([vec(1, 0, 0), np.cross(vec(1, 0, 0), RIM), RIM], -1)
WIDE, ROOT = .303, .079                          # radius of a crown's lower edge, and height above CROWN at which the peak begins


def from_crown(p):
    """Return points relative to CROWN, along the axes of a cap: left, forward and up."""
    return (p - CROWN) @ AXES


def brim_height(q):
    """Return the height of the brim at points relative to CROWN. It falls on all sides, like a crescent from the front."""
    out = length(q[:, :2]) - WIDE
    return ROOT + .08 * np.maximum(WIDE - q[:, 1], 0) - np.where(out < 0, .15 * out, .42 * out + .25 * out * out)


def brim_shape(p):
    q = from_crown(p)
    outline = ellipsoid(q * vec(1, 1, 0), (0, .095, 0), (.258, .380, 9))
    d = common(outline, np.abs(q[:, 2] - brim_height(q)) - .012, .014)
    return cut(d, ellipsoid(p, CROWN, (.276, .266, .302)), .01)


def crown(colour, height=.226, wide=.308, panels=None):
    profile = [(-.034, wide * .955, colour), (-.030, wide * .985, colour)] + [(z * height, r * wide, colour) for z,
            r in ROUND] + [(height, 0, colour)]
    return turned(CROWN + RIM * .105, RIM, profile, HEAD, ROUND_HEAD, panels=panels)


def ribbon(colour):
    """Return a hatband, wide enough to hide the strap of the goggles."""
    rings = [(.121, .300, colour), (.123, .318, colour), (.160, .319, colour), (.200, .306, colour), (.204, .285, colour)]
    return turned(CROWN, RIM, rings, HEAD, ROUND_HEAD)


def brim(colour, turn=0., fall=1.):
    """Return a brim that begins inside the crown.

    Its ends get thinner within the crown, so that no corner hangs out.
    turn: degrees from the front. fall: slope relative to the usual one.
    """
    turns = np.linspace(0, math.pi, round_sides(14) + 1)
    turns = turns - .17 * np.sin(2 * turns)              # closer together where the brim bends most
    out = np.stack([np.cos(turns), np.sin(turns), 0 * turns], -1)
    inner, edge = out * vec(.200, .190, 0) + vec(0, .030, 0), out * vec(.258, .380, 0) + vec(0, .095, 0)
    thick = .012 * np.clip(1.6 * np.sin(turns) - .18, 0, 1)
    points, normals = [], []
    for share, side in ((0, 1), (.35, 1), (1, 1), (1, -1), (.35, -1), (0, -1)):
        rows = inner + (edge - inner) * share
        up = side * unit(vec(0, 0, 1) + unit(rows) * .45 * fall)
        rows[:, 2] = ROOT + (brim_height(rows) - ROOT) * fall + side * thick
        points.append(rows)
        normals.append(unit(up * .7 + out) if share == 1 else up)
    n = len(turns)
    faces = [t for row in range(5) for i in range(row * n, row * n + n - 1) for t in ((i, i + 1, i + n + 1), (i, i + n + 1, i + n))]
    place = about_z(turn) @ AXES.T
    return piece(CROWN + np.concatenate(points) @ place, np.concatenate(normals) @ place, faces, colour, HEAD)


def button(colour):
    return turned(CROWN + RIM * .322, RIM, [(0, .034, colour), (.012, .028, colour), (.020, 0, colour)], HEAD, 7)


def band(colour, at=.135, high=.040, out=.004):
    return turned(CROWN + RIM * at, RIM, [(-high / 2, .298, colour), (-high / 2, .310 + out, colour), (high / 2, .302 + out, colour),
                                          (high / 2, .29, colour)], HEAD, ROUND_HEAD)


def cap(colour, peak, top):
    return [crown(colour), brim(peak), button(top)]


def striped_cap():
    return [crown('white', panels=('rival', 2)), brim('rival'), button('coral'), band('rival dark', high=.030)]


def winged_cap():
    feathers = [(0, -.045), (.10, -.060), (.19, -.020), (.165, .000), (.25, .050), (.20, .062), (.275, .130), (.17, .125), (.06, .070), (0, .045)]
    wings = plate(feathers, (.305, .020, 1.590), (.94, -.34, .10), .020, 'white', 'stone', HEAD, up=(0, .45, 1))
    wings = [w for w in wings]
    return [crown('sky'), brim('white'), button('sun'), band('sun', high=.028), *both(wings)]


def eared_cap():
    outer, inner = [(-.075, 0), (.075, 0), (.055, .085), (0, .150), (-.055, .085)], [(-.042, .012), (.042, .012), (.030, .066), (0, .108),
            (-.030, .066)]
    ears = plate(outer, (.165, -.005, 1.655), (.25, -1, .1), .040, '4A3B78', '33234A', HEAD, up=(.42, 0, 1)) + plate(inner, (.168, -.029, 1.655),
            (.25, -1, .1), .004, 'F48FB8', 'F48FB8', HEAD, up=(.42, 0, 1))
    return [crown('4A3B78'), brim('33234A'), button('F48FB8'), *both(ears)]


def starred_cap():
    big = plate(star(.105), (0, -.296, 1.655), (0, -1, .62), .030, 'sun', 'C27B08', HEAD, bend=.5)
    small = both(plate(star(.055), (.235, -.195, 1.625), (.8, -.75, .45), .022, 'white', 'stone', HEAD))
    return [crown('night'), brim('sun'), button('sun'), *big, *small]


def crowned_cap():
    ring = band('sun', .150, .060, .012)
    points = []
    for k in range(8):
        a = (k + .5) * math.pi / 4
        out = vec(math.sin(a), -math.cos(a), 0)
        tine = [(-.062, -.01), (.062, -.01), (.040, .05), (0, .115), (-.040, .05)]
        middle = CROWN + RIM * .178 + out * .302
        points += plate(tine, middle, out + vec(0, 0, .05), .020, 'sun', 'C27B08', HEAD)
        gem = ('coral', 'mint')[k % 2]
        points.append(turned(CROWN + RIM * .150 + out * .318, out, [(0, .024, gem), (.014, 0, gem)], HEAD, 6))
    return [crown('C2284F'), brim('sun'), button('white'), ring, *points]


def straw_hat(colour, trim, flower):
    """Return a straw hat. Its brim is flatter than others, to stay below the goggles in front and above the bat behind."""
    wide = [(-.012, .30, colour), (-.026, .420, colour), (-.012, .436, colour), (.006, .422, colour), (.010, .31, colour)]
    bloom = [turned((.212, -.262, 1.585), (.6, -.8, .2), [(0, .05, flower), (.020, .036, 'sun'), (.026, 0, 'sun')], HEAD, 8)]
    return [crown(colour, .205), turned(CROWN + RIM * .098, (0, .10, 1), wide, HEAD, 22), ribbon(trim), *bloom]


def bucket_hat(colour, lining, trim):
    """Return a hat with a soft brim that hangs down all around."""
    hanging = [(-.100, .335, lining), (-.108, .376, colour), (-.090, .384, colour), (.004, .318, colour), (.012, .300, colour)]
    return [crown(colour, .205), turned(CROWN + RIM * .112, RIM, hanging, HEAD, ROUND_HEAD), ribbon(trim)]


def beanie(colour, cuff, pompom):
    return [crown(colour, .234, panels=(cuff, 3)), band(cuff, .118, .098, .016), turned(CROWN + RIM * .322, RIM,
            [(0, .026, pompom), (.022, .052, pompom), (.052, .052, pompom), (.078, 0, pompom)], HEAD, 8)]


def visor(colour, peak, line, hair):
    """Return a visor with the hair above it. The hair is as wide as the crown of a cap, so that goggles fit without a gap."""
    rings = [(-.078, .298, colour), (-.078, .317, colour), (-.014, .317, line), (.010, .314, colour), (.043, .306, colour), (.043, .280, colour)]
    dome = [(.022, .300, hair), (.074, .280, hair), (.113, .240, hair), (.143, .183, hair), (.160, .115, hair), (.166, 0, hair)]
    tuft = turned(CROWN + RIM * .150, RIM, dome, HEAD, ROUND_HEAD)
    strands = []
    for side in (-.95, -.45, 0, .45, .95):
        behind = vec(math.sin(side), math.cos(side), 0)
        strands.append(painted([CROWN + RIM * .12] * 3, [behind + RIM * rise for rise in (.2, .7, 1.9)], (.009, .010, .002), tuft, deeper(hair, .5)))
    return [turned(CROWN + RIM * .150, RIM, rings, HEAD, ROUND_HEAD), tuft, *strands, brim(peak)]


def helmet(colour, trim, line):
    def shell(p):
        d = ellipsoid(p, CROWN + vec(0, .01, .0), (.330, .322, .338))
        d = cut(d, half_space(p, SKULL + vec(0, 0, .085), (0, -.42, 1)), .02)
        for side in (1, -1):
            d = union(d, capsule(p, (side * .296, .055, 1.50), (side * .300, .035, 1.345), .062, .058), .05)
        return cut(d, ellipsoid(p, (0, -.10, 1.28), (.285, .40, .25)), .02)
    stripe_ = [(a, CROWN + vec(0, .01, 0) + vec(0, -.322 * math.cos(a), .338 * math.sin(a)) * 1.012) for a in np.linspace(.75, 2.7, 9)]
    points, normals, faces = [], [], []
    for a, p in stripe_:
        points += [p - vec(.04, 0, 0), p + vec(.04, 0, 0)]
        normals += [vec(0, -math.cos(a), math.sin(a))] * 2
    for i in range(0, len(points) - 2, 2):
        faces += [(i, i + 1, i + 3), (i, i + 3, i + 2)]
    return [soft(shell, (-.40, -.36, 1.22), (.40, .38, 1.78), .015, 330, colour, HEAD, key='helmet'), brim(trim),
            piece(points, normals, faces, line, HEAD)]


def bandana(colour, dots, knot):
    """Return a bandana. Its knot is behind, a little to the left of the bat."""
    ends = []
    for side in (1, -1):
        corners = [(.07, .31, 1.50), (.07 + side * .05, .33, 1.47), (.07 + side * .115, .44, 1.34), (.07 + side * .035, .435, 1.325)]
        ends.append(piece(corners, [unit(vec(side * .2, .9, .3))] * 4, [(0, 1, 2), (0, 2, 3)], colour, HEAD))
    return [crown(colour, .215), band(dots, .127, .054, .005), *ends,
            turned((.07, .292, 1.505), (.2, 1, 0), [(0, .05, knot), (.03, .045, knot), (.045, 0, knot)], HEAD, 7)]


def backwards_cap(colour, peak, top):
    """Return a cap with its peak behind and to the left, away from the bat."""
    return [crown(colour), brim(peak, 148, .15), button(top), band(peak, .125, .028, .002)]


HATS = {'backwards': backwards_cap, 'cap': cap, 'straw': straw_hat, 'beanie': beanie, 'visor': visor, 'bucket': bucket_hat, 'helmet': helmet, 'bandana': bandana}


# ---- goggles, which rest on the front of the cap

def strap(colour):
    rings = [(-.022, .286, colour), (-.020, .311, colour), (.020, .299, colour), (.022, .276, colour)]
    return turned(CROWN + RIM * .170, RIM, rings, HEAD, ROUND_HEAD)


def bridge(colour, thick=.018, y=-.306):
    return turned((-.03, y, 1.641), (1, 0, 0), [(0, thick, colour), (.06, thick, colour)], HEAD, 5)


def glint(middle, ahead, lift, size=1.):
    """Return the highlight on a lens."""
    x = unit(vec(1, 0, 0) - ahead * ahead[0])
    up = np.cross(ahead, x) * np.sign(np.cross(ahead, x)[2])
    ring = [middle + ahead * lift + (x * (-.020 + .020 * np.cos(a)) + up * (.024 + .011 * np.sin(a))) * size for a in np.linspace(0, 2 * np.pi,
            8)[:-1]]
    return piece(ring, [ahead] * 7, [(0, i, i + 1) for i in range(1, 6)], 'white', HEAD)


def _eyepieces(make, apart=.094):
    """Return the pieces of both sides, each made by make(middle, ahead). They are raised to stand on the brim."""
    made = []
    for side in (1, -1):
        made += make(vec(side * apart, -.240, 1.628), unit(vec(side * .30, -.82, .42)))
    for p in made:
        q = from_crown(p.points)
        q[:, 2] = np.maximum(q[:, 2], brim_height(q) + .014)
        p.points = CROWN + q @ AXES.T
    return made


def ring_goggles(rim, lens, leather, size=1., deep=1.):
    profile = [(-.05, .080, rim), (.016 * deep, .088, rim), (.036 * deep, .068, rim), (.036 * deep, .068, lens), (.041 * deep, 0, lens)]
    lens_ = lambda middle, ahead: [turned(middle, ahead, [(h, r * size, c) for h, r, c in profile], HEAD, 20), glint(middle, ahead, .0415 * deep)]
    return [strap(leather), bridge(leather), *_eyepieces(lens_)]


def round_goggles():
    thin = [(-.04, .070, 'sun'), (.012, .092, 'sun'), (.020, .084, 'sun'), (.016, .076, 'sun'), (.016, .076, '3B3560'), (.024, .040, '3B3560'),
            (.027, 0, '3B3560')]
    return [strap('wood dark'), bridge('sun', .011, -.300), *_eyepieces(lambda middle, ahead: [turned(middle, ahead, thin, HEAD, 14),
            glint(middle, ahead, .0275)], .100)]


def visor_goggles():
    """Return goggles with one wide lens, as for skiing."""
    outline = [(-.205, -.030), (-.16, -.078), (-.045, -.078), (0, -.048), (.045, -.078), (.16, -.078), (.205, -.030), (.20, .045), (.14, .078),
               (-.14, .078), (-.20, .045)]
    frame = plate(outline, (0, -.322, 1.622), (0, -.88, .42), .070, 'white', 'white', HEAD, bend=1.5)
    pane = plate([(x * .88, z * .80 + .002) for x, z in outline], (0, -.352, 1.637), (0, -.88, .42), .020, 'coral', 'coral', HEAD, bend=1.5)
    shine = plate([(-.13, .01), (-.05, .045), (.0, .045), (-.10, -.01)], (0, -.364, 1.643), (0, -.88, .42), .004, 'FFB8C0', 'FFB8C0', HEAD, bend=1.5)
    return [strap('rival'), *frame, *pane, *shine]


def shaped_goggles(shape, rim, lens, leather):
    outer, inner = shape(.104), shape(.074)

    def lens_(middle, ahead):
        return plate(outer, middle + ahead * .012, ahead, .050, rim, rim, HEAD) + plate(inner, middle + ahead * .040, ahead, .012, lens, lens,
                HEAD) + [glint(middle, ahead, .0475, .7)]
    return [strap(leather), bridge(leather), *_eyepieces(lens_, .108)]


def pilot_goggles():
    profile = [(-.05, .088, 'wood dark'), (.010, .094, 'wood dark'), (.010, .094, 'sun'), (.034, .088, 'sun'), (.040, .070, 'sun'),
               (.040, .070, 'pale mint'), (.052, .042, 'pale mint'), (.056, 0, 'pale mint')]
    rivets = [turned(CROWN + RIM * .170 + vec(side * .306, -.02, 0), (side, 0, .1), [(0, .026, 'sun'), (.012, 0, 'sun')], HEAD, 6) for side in (1,
            -1)]
    return [strap('7A4B2A'), bridge('sun', .014), *_eyepieces(lambda middle, ahead: [turned(middle, ahead, profile, HEAD, 14),
            glint(middle, ahead, .0555)], .100), *rivets]


# ---- bats

GRIP = [(-.225, 0), (-.222, .022), (-.206, .033), (-.190, .031), (-.178, .0175), (.08, .0185)]
BARREL = [(.105, .020), (.20, .026), (.30, .032), (.44, .045), (.47, .047), (.62, .053), (.70, .051), (.735, .040), (.748, .018)]


def bat(grip, rings, tip, fat=1., sides=10, panels=None):
    """Return a bat. rings: (colour, height at which it ends)."""
    profile = [(z, r, grip) for z, r in GRIP] + [(.08, .0185, rings[0][0])]
    heights = sorted({z for z, _ in BARREL} | {z for _, z in rings if z < .74})
    for z in heights:
        r = float(np.interp(z, *zip(*BARREL))) * (1 + (fat - 1) * min(1, max(0, (z - .2) / .25)))
        before, after = next(c for c, end in rings if z <= end), next((c for c, end in rings if z < end), tip)
        if before != after:
            profile.append((z, r, before))
        profile.append((z, r, after))
    return [turned((0, 0, 0), (0, 0, 1), profile + [(.742, 0, tip)], ('bat',), sides, panels=panels)]


def candy_bat():
    """Return a bat with spiral stripes, like a candy cane."""
    made = bat('white', [('F0609A', .9)], 'white', 1.04, 12)[0]
    for i, triangle in enumerate(made.triangles):
        x, y, z = made.points[triangle].mean(0)
        if z > .105:
            made.colours[i] = ('F0609A', 'white')[int((math.atan2(y, x) / (2 * math.pi) * 2 + z * 7) % 2)]
    return [made]


def comet_bat():
    tail = plate(star(.052), (0, -.056, .62), (0, -1, 0), .016, 'sun', 'C27B08', ('bat',))
    back = plate(star(.052), (0, .056, .62), (0, 1, 0), .016, 'sun', 'C27B08', ('bat',))
    return bat('ink', [('night', .25), ('rival', .36), ('sky', .44), ('white', .47), ('rival', .9)], 'sun', 1.05) + tail + back


def thunder_bat():
    bolt = [(.006, .15), (-.040, -.012), (-.006, -.012), (-.016, -.15), (.042, .026), (.008, .026)]
    flashes = [p for sign in (1, -1) for p in plate(bolt, (0, -sign * .0555, .56), (0, -sign, 0), .016, 'white', 'white', ('bat',))]
    return bat('coral', [('ink', .16), ('sun', .9)], 'ink', 1.10, 8) + flashes


def crown_bat():
    tines = []
    for k in range(5):
        a = k * 2 * math.pi / 5
        out = vec(math.cos(a), math.sin(a), 0)
        tines += plate([(-.026, 0), (.026, 0), (0, .065)], vec(0, 0, .715) + out * .050, out, .010, 'sun', 'C27B08', ('bat',))
        tines.append(turned(vec(0, 0, .47) + out * .048, out, [(0, .017, 'coral'), (.012, 0, 'coral')], ('bat',), 5))
    return bat('C2284F', [('white', .14), ('sun', .42), ('white', .445), ('C27B08', .495), ('white', .52), ('sun', .9)], 'C2284F', 1.08, 12) + tines


BATS = {
    'Bat_Sunny': lambda: bat('wood dark', [('coral', .105), ('wood', .44), ('cream', .47), ('wood', .9)], 'wood dark'),
    'Bat_Maple': lambda: bat('leaf dark', [('sun', .105), ('8A3F2B', .30), ('E4572E', .44), ('sun', .47), ('8A3F2B', .9)], '642A38', .96),
    'Bat_Candy': candy_bat, 'Bat_Comet': comet_bat, 'Bat_Thunder': thunder_bat, 'Bat_Crown': crown_bat}
CAPS = {'Cap_Sunny': lambda: cap('tangerine', 'ember', 'mint'), 'Cap_Stripe': striped_cap, 'Cap_Wing': winged_cap, 'Cap_Ear': eared_cap,
        'Cap_Star': starred_cap, 'Cap_Crown': crowned_cap}
GOGGLES = {
    'Gog_Sunny': lambda: ring_goggles('cream', 'teal eye', 'ink'), 'Gog_Round': round_goggles, 'Gog_Visor': visor_goggles,
    'Gog_Heart': lambda: shaped_goggles(heart, 'white', 'coral', 'F0609A'), 'Gog_Star': lambda: shaped_goggles(lambda r: star(r * 1.15, .56), 'sun',
            'rival', 'night'), 'Gog_Pilot': pilot_goggles}
