"""The spectators in the stands.

From far away they are a handful of triangles. Nearby ones have faces and arms and hold things up. They are separate meshes, so
that they can jump in turn. Their legs are hidden by the seats in front.
"""
import math
import random

import numpy as np

from palette import deeper, rgb
from scenery import UP, unit, vec

SKINS = ('fair skin', 'fair skin', 'tan skin', 'dark skin')
HAIR = ('chestnut', 'ink', 'copper', 'wood dark', 'sun')
HATS = ('tangerine', 'sun', 'coral', 'rival', 'mint')
SEAT, GROUPS = 1.22, 3                           # width of a seat in metres, and number of groups that jump separately
FULL = .82                                       # share of the seats that are taken
BLOCKS, FANS = 6, 2  # parts of an outfield stand through which a wave runs, and groups of fans who jump all the time
MOST_TURNED = .6                                 # how far people turn from their row to the plate, in radians
# Width of a seat in metres: beside the field, where rows are seen from their end, and behind the dugouts.
BESIDE, WING = 1.75, 1.4
BACKREST, EDGE = .50, .07                        # height of a seat's back above the floor behind it, and of its bright edge
KNEES, HALF_BACK = .45, .6  # beside the field: metres from a person to the back in front, and half the width of that back
WATCHED = vec(0, 0, -7)  # the point that people beside the field look at; behind it is the camera for fouls

# Height of the legs of people who stand, and the outline of one leg.
LEGS, LEG = 1.02, [(.02, -1.02), (.21, -1.02), (.26, -.4), (.01, -.4)]
SHOE = [(.01, -1.02), (.27, -1.02), (.22, -.9), (.02, -.9)]

# A cap or the hair covers its upper end.
HEAD = [(.20, .84), (.205, .73), (.16, .62), (.06, .56), (-.06, .56), (-.16, .62), (-.205, .73), (-.20, .84)]
ROUND = [1, 1, 1, .8, .5, .35, .3, .5]           # shades for light from one side
WAIST = -.46                                     # below the floor, so that the end of the body stays hidden during a jump
TORSO = [(0, .14), (-.27, WAIST), (.27, WAIST), (.335, .32), (.16, .56), (-.16, .56), (-.335, .32)]     # begins with its middle
BULGE = [1, 0, .2, 1, 1, .6, .2]
ARM = [(.20, .45), (.32, .41), (.455, .08), (.34, .03)]
HAND = [(.34, .03), (.455, .08), (.45, -.07), (.36, -.10)]
REACHES = (.415, .89), (.56, .68), (.29, 1.0), (.44, .74)      # positions of raised hands
FOAM_HAND = [(.29, .88), (.5, .88), (.54, 1), (.65, 1.06), (.63, 1.13), (.53, 1.1), (.53, 1.18), (.41, 1.19), (.41, 1.44), (.31, 1.44), (.29, 1.14)]
MOP = [(-.22, .70), (.02, .86), (.22, .70), (.215, .90), (.10, 1.02), (-.10, 1.02), (-.215, .90)]
CAP = [(-.22, .82), (.22, .82), (.20, .95), (.09, 1.03), (-.09, 1.03), (-.20, .95)]

EYE = [(.054, .70), (.106, .70), (.102, .785), (.058, .785)]
SHUT_EYE = [(.085, .745), (.035, .715), (.085, .785), (.135, .715)]
SHADES = [(0, .755), (-.155, .685), (-.185, .79), (.185, .79), (.155, .685)]
SMILE, LAUGH = [(-.065, .665), (0, .605), (.065, .665)], [(-.10, .68), (.10, .68), (0, .575)]
BEARD = [(0, .675), (-.20, .74), (-.115, .545), (.115, .545), (.20, .74)]
PONYTAIL = [(.15, .86), (.37, .80), (.31, .50)]
MITT = [(0, -.16), (.15, -.10), (.20, .07), (.13, .20), (0, .24), (-.13, .19), (-.15, .06), (-.25, .10), (-.22, -.04), (-.12, -.12)]
FLAG = [(.80, 1.40), (1.02, 1.57), (.54, 1.60), (.50, 1.23), (.98, 1.22)]      # with a swallowtail, as on flags of clubs
FACES = [(EYE, SMILE, None), (EYE, LAUGH, None), (SHUT_EYE, LAUGH, None), (SHUT_EYE, LAUGH, PONYTAIL), (SHADES, SMILE, None), (EYE, SMILE, BEARD),
         (EYE, LAUGH, PONYTAIL), (SHUT_EYE, SMILE, None)]

# Emblems of the clubs, shown on flags and scarves. Each shape is a fan from its first corner.
CLUBS = {
    'diamond': [(-1, 0), (0, -1), (1, 0), (0, 1)],
    'heart': [(0, -1), (1, .1), (.85, .75), (.4, .85), (0, .45), (-.4, .85), (-.85, .75), (-1, .1)],
    'crown': [(0, -.8), (.9, -.8), (1.1, .7), (.45, 0), (0, 1), (-.45, 0), (-1.1, .7), (-.9, -.8)],
    'bolt': [(-.1, -.15), (-.35, -1.1), (.75, .25), (.1, .2), (.45, 1.1), (-.7, -.15)],
    'arrow': [(0, .35), (1, -.65), (1, .1), (0, 1), (-1, .1), (-1, -.65)],
}


def seats_between(a, b, seat=SEAT):
    return int(np.linalg.norm(b - a) / seat)


class Crowd:
    """The people of a stand. seen: 'near' (outfield), 'beside' (the field) or 'close' (behind the plate, with visible faces)."""
    def __init__(self, place, style, chance, name, seen):
        self.place, self.style, self.chance, self.name, self.seen = place, style, chance, name, seen
        self.people, self.beside = [], {}

    def sit(self, a, b, behind, ahead, section=None):
        """Fill most seats between two points of a row. section: index of a section beside the field, where fouls come down."""
        is_beside = section is not None
        seats = seats_between(a, b, BESIDE if self.seen == 'beside' else WING if is_beside else SEAT)
        for seat in range(seats):
            at = a + (b - a) * (seat + .5 + self.chance.uniform(-.12, .12)) / seats + (behind - a) * (.5 if is_beside else .4)
            if is_beside:
                ahead = unit((WATCHED - at) * vec(1, 0, 1))
                self._turned_back(at + ahead * KNEES, ahead)
            if self.chance.random() <= FULL:
                if is_beside:
                    self.beside.setdefault(section, []).append((at, ahead))
                else:
                    self.people.append((at, _towards_plate(at, ahead) if self.seen == 'near' else ahead))

    def _turned_back(self, at, ahead):
        """Add the back of a seat beside the field. It faces the plate, because a back along the row would cut through people."""
        aside = np.cross(UP, ahead) * HALF_BACK
        a, b, edge, top = at - aside, at + aside, UP * (BACKREST - EDGE), UP * BACKREST
        self.place.quad(a, b, b + edge, a + edge, self.style.seat, [.6, .6, 1, 1], unit(UP + ahead))
        self.place.quad(a + edge, b + edge, b + top, a + top, self.style.step_top, 1, unit(UP + ahead))

    def take_seats(self):
        if self.seen == 'near':
            self._take_blocks()
        elif self.seen == 'close':
            self._take_groups()
        for right in (False, True):
            sections = {section: people for section, people in self.beside.items() if (people[0][0][0] > 0) == right}
            if sections:
                self._take_sections(sections)

    def _take_groups(self):
        groups = [f'Crowd{self.name}{group + 1}' for group in range(GROUPS)]
        for seat, ahead in self.people:
            someone = Someone(self.place, self.style, self.chance, seat, ahead)
            self.place.section('Crowd' + self.name)
            someone.far()
            self.place.section(self.chance.choice(groups))
            someone.near()
        self._note(self.people, far=['Crowd' + self.name], near=groups)

    def _take_sections(self, sections):
        """Add the sections beside the field, only seen from nearby. People with a raised arm reach for fouls, others duck."""
        shy, bold = {}, {}                       # dictionaries as sets that keep their order
        for section, people in sections.items():
            for seat, ahead in people:
                someone = Someone(self.place, self.style, self.chance, seat, ahead)
                names, kind = (bold, 'Bold') if someone.arms else (shy, 'Shy')
                name = f'Crowd{self.name}{kind}{section + 1}'
                names[name] = True
                self.place.section(name)
                someone.near()
        self._note(sum(sections.values(), []), far=[], near=[*shy, *bold], shy=len(shy))

    def _note(self, people, **groups):
        middle = np.mean([seat for seat, _ in people], 0)
        self.place.crowds.append(groups | {'middle': [round(float(c), 1) for c in middle]})

    def _take_blocks(self):
        """Add an outfield stand in blocks that move together, and some fans who jump on their own."""
        chance, angles = random.Random(self.name), [math.atan2(seat[0], seat[2]) for seat, _ in self.people]
        low, high = min(angles), max(angles) + .001
        names = lambda kind, count: [f'{kind}{self.name}{i + 1}' for i in range(count)]
        far, near, fans = names('Block', BLOCKS), names('Crowd', BLOCKS), names('Fans', FANS)
        for (seat, ahead), angle in zip(self.people, angles):
            someone, block = Someone(self.place, self.style, self.chance, seat, ahead), int((angle - low) / (high - low) * BLOCKS)
            self.place.section(chance.choice(fans) if chance.random() < .13 else far[block])
            someone.far()
            self.place.section(near[block])
            someone.near()
        self._note(self.people, far=far, near=near, fans=fans)


def _towards_plate(at, ahead):
    """Turn people towards the plate, from where their flat shapes would otherwise look thin."""
    wanted = math.atan2(ahead[2] * at[0] - ahead[0] * at[2], -ahead[0] * at[0] - ahead[2] * at[2])
    turn = max(-MOST_TURNED, min(MOST_TURNED, wanted))
    c, s = math.cos(turn), math.sin(turn)
    return vec(ahead[0] * c - ahead[2] * s, 0, ahead[2] * c + ahead[0] * s)


class Someone:
    def __init__(self, place, style, chance, seat, ahead):
        self.place, self.seat, self.ahead, self.side = place, seat, ahead, np.cross(UP, ahead)
        self.light = unit(UP + ahead * .3)       # heads are bright wherever the stand lies, so that they stand out from the seats
        self.size = chance.uniform(.92, 1.04) if chance.random() < .15 else chance.uniform(1.16, 1.46)      # some are children
        self.shirt, self.skin = chance.choice(style.shirts), chance.choice(SKINS)
        self.colour = chance.choice([colour for colour in style.shirts if colour != self.shirt])  # of things that they hold up
        self.has_hat = chance.random() < .5
        self.top = chance.choice(HATS if self.has_hat else HAIR)
        self.arms = chance.choice(((), (1,), (-1,), (1, -1), (1, -1)))
        self.eyes, self.mouth, self.hair = chance.choice(FACES)
        self.hair_colour = self.top if not self.has_hat else chance.choice(HAIR)
        self.brings = chance.choice(('scarf', '', '', '') if len(self.arms) == 2 else ('flag', 'hand', 'mitt', '', '') if self.arms else ('',))
        self.club = CLUBS[chance.choice(list(CLUBS))]
        self.reach = REACHES[0] if self.brings else chance.choice(REACHES)

    def at(self, x, y, lift=0.):
        return self.seat + (self.side * x * 1.14 + UP * y) * self.size + self.ahead * lift

    def shape(self, outline, colour, lift=0., shade=1.):
        rim = [self.at(x, y, lift) for x, y in outline]
        self.place.add(rim, self.light, [(0, i, i + 1) for i in range(1, len(rim) - 1)], colour, shade)

    def far(self):
        self.shape([(-.28, WAIST), (.28, WAIST), (.21, .60), (-.21, .60)], self.shirt, shade=[.3, .3, 1, 1])
        self.shape([(0, .48), (.21, .80), (-.21, .80)], self.skin, .02)
        self.shape([(-.21, .80), (.21, .80), (.13, 1.0), (-.13, 1.0)], self.top, .02)
        for arm in self.arms if len(self.arms) == 1 else ():
            self.shape([(arm * .20, .45), (arm * .30, .45), (arm * .42, 1.0)], self.shirt, .01)

    def near(self):
        if self.hair is PONYTAIL:
            self.shape(PONYTAIL, self.hair_colour, -.01)
        body = [self.at(x, y) for x, y in TORSO]
        self.place.add(body, self.light, [(0, i, i % 6 + 1) for i in range(1, 7)], self.shirt, BULGE)
        for side in (1, -1):
            if side in self.arms:
                self._raised_arm(side)
            else:
                self._resting_arm(side)
        self.shape(HEAD, self.skin, .04, ROUND)
        if self.hair is BEARD:
            self.shape(BEARD, self.hair_colour, .05)
        if self.has_hat:
            self.shape(CAP, self.top, .06, [.5, 1, 1, 1, .7, .4])
            self.shape([(-.17, .80), (.17, .80), (.19, .85), (-.19, .85)], self.top, .16, .4)
        else:
            fringe = [(1, i, i + 1) for i in range(2, 6)] + [(0, 1, 6)]
            self.place.add([self.at(x, y, .06) for x, y in MOP], self.light, fringe, self.top, [.4, .9, 1, 1, 1, .7, .4])
        self.shape(self.mouth, 'mouth', .07)
        for side in (1,) if self.eyes is SHADES else (1, -1):
            self.shape([(side * x, y) for x, y in self.eyes], 'ink', .07)
        self._hold_up()

    def stroll(self):
        """Add a person who takes a walk with empty hands. The position is that of the feet."""
        self.size *= 1.2                         # larger, because they are farther away than the crowd
        self.seat, self.arms, self.brings = self.seat + UP * LEGS * self.size, self.arms if len(self.arms) == 1 else (), ''
        for side in (1, -1):
            self.shape([(side * x, y) for x, y in LEG], 'night', -.02, [.3, .3, 1, 1])
            self.shape([(side * x, y) for x, y in SHOE], 'cream', -.01)
        self.near()

    def _resting_arm(self, side):
        """Add an arm that leans on the seat in front."""
        self.shape([(side * x, y) for x, y in ARM], self.shirt, .03, [.2, 1, .8, 0])
        self.shape([(side * .21, .38), (side * .35, .02), (side * .28, .02)], deeper(self.shirt), .035, 0)
        self.shape([(side * x, y) for x, y in HAND], self.skin, .035)

    def _raised_arm(self, side):
        x, y = self.reach
        self.shape([(side * .18, .41), (side * .28, .33), (side * (x + .055), y - .03), (side * (x - .055), y + .03)], self.shirt, .03)
        if self.brings != 'hand':
            lean = .10 * (x - .23)
            self.shape([(side * (x - .07), y), (side * (x + .07), y - .03), (side * (x + .07 + lean), y + .12), (side * (x - .05 + lean), y + .15)], self.skin,
                       .035)
        if self.brings == 'mitt' and side == self.arms[0]:       # for people who want to catch a ball
            self.shape([(side * (x + u), y + .16 + v) for u, v in MITT], 'E09A58', .045, [.4, .6, .9, 1, 1, 1, .8, 1, .6, .4])
            self.shape([(side * (x + u * .5), y + .18 + v * .55) for u, v in MITT[:6]], 'B0683A', .05)

    def _hold_up(self):
        if self.brings == 'scarf':
            for side, colour in ((1, self.colour), (-1, 'cream')):
                self.shape([(0, 1.02), (side * .52, 1.02), (side * .52, 1.21), (0, 1.21)], colour, .05)
            self.sign((-.26, 1.115), .075, 'cream')
        for arm in self.arms:
            if self.brings == 'hand':
                self.shape([(arm * x, y) for x, y in FOAM_HAND], self.colour, .04)
            elif self.brings == 'flag':
                self.shape([(arm * .41, .90), (arm * .46, .90), (arm * .54, 1.62), (arm * .49, 1.62)], 'cream', .045)
                self.shape([(arm * x, y) for x, y in FLAG], self.colour, .05)
                self.sign((arm * .68, 1.41), .11, self.colour)

    def sign(self, middle, size, cloth):
        """Add the emblem of the person's club, in a colour that stands out from the cloth."""
        is_light = np.dot(rgb(cloth), (.3, .6, .1)) > .62
        self.shape([(middle[0] + x * size, middle[1] + y * size) for x, y in self.club], ('coral', 'rival')[self.has_hat] if is_light else 'white', .06)
