"""Basic shapes for parks, as arrays in the game's space: metres, x right, y up, z from the plate to centre field."""
import math

import numpy as np

import sight
from fields import unit, vec
from glb import File, joined

UP = vec(0, 1, 0)


def behind(points, out, i, away, y):
    """Return a point outside a row of (x, z). i: position along the row, in segments. out: outward direction at each point."""
    k = min(int(i), len(points) - 2)
    (x, z), (aside, ahead) = (ends[k] + (ends[k + 1] - ends[k]) * (i - k) for ends in (points, out))
    return vec(x + aside * away, y, z + ahead * away)


class Scenery:
    """The shapes of a park, in named sections. Each section becomes a mesh, which the game can skip when it's out of view."""
    def __init__(self, sun=(0, 1, 0), floor='leaf dark'):
        """Begin an empty park. `floor` is the colour of shadows around it, or false if there are none."""
        self.way, self.floor = vec(-sun[0], 0, -sun[2]) / sun[1], floor
        self.sections, self.moving, self.crowds, self.loose, self.sheets = {}, [], [], [], []
        self.built, self.growing = [], []
        self.level = lambda x, z: 0.             # height of the ground outside the park
        self.ridge = math.inf                    # distance from the middle of the field at which the ground falls off
        self.section('Field')

    def section(self, name):
        self.current = self.sections.setdefault(name, [])

    def spinning(self, name, centre, axis, degrees_per_second):
        """Begin a section that turns about a point."""
        self.section(name)
        self.moving.append({'mesh': name, 'centre': [round(float(c), 2) for c in centre], 'axis': [round(float(a), 3) for a in axis],
                            'degreesPerSecond': degrees_per_second})

    def drifting(self, name, way, seconds):
        """Begin a section that moves back and forth."""
        self.section(name)
        self.moving.append({'mesh': name, 'way': [round(float(w), 2) for w in way], 'seconds': seconds})

    def breaking(self, name, centre, throw):
        """Begin a section that flies off when a ball strikes the landmark. throw: metres per second."""
        self.section(name)
        self.loose.append({'mesh': name, 'centre': [round(float(c), 2) for c in centre], 'throw': list(throw)})

    def takes(self, at, radius):
        """Reserve the ground of a building, so that no tree grows into it."""
        self.built.append((at[0], at[2], radius))

    def is_free(self, at, radius):
        return all(math.hypot(at[0] - x, at[2] - z) > taken + radius for x, z, taken in self.built)

    def casts(self, a, b, high):
        """Add the shadow of a wall or stand on the field, between two (x, z)."""
        self.sheets.append((tuple(a), tuple(b), high))

    def on_ground(self, place, lift=0.):
        """Return the position moved to the ground outside the park."""
        return vec(place[0], self.level(place[0], place[2]) + lift, place[2])

    def shadow(self, at, wide, high):
        """Add the shadow of something round outside the park, as a plain oval on the ground."""
        if not self.floor:
            return
        reach, along = min(np.linalg.norm(self.way), 2.6) * high / 2 + wide, unit(self.way)
        across = np.cross(UP, along) * wide
        middle, turns = at + along * (reach - wide), np.linspace(0, 2 * math.pi, 9)[:-1]
        rim = [self.on_ground(self._before_ridge(middle + along * reach * math.cos(a) + across * math.sin(a))) for a in turns]
        # How far the ground rises above the points of the rim.
        bulge = max(self.on_ground((a + b) / 2)[1] - (a[1] + b[1]) / 2 for a in rim for b in rim)
        self.add(np.array(rim) + UP * (max(0, at[1] - self.level(at[0], at[2])) + bulge + .1), UP, [(0, i, i + 1) for i in range(1, 7)], self.floor)

    def _before_ridge(self, at):
        centre = vec(0, 0, sight.MIDDLE)
        return centre + (at - centre) * min(1, self.ridge / math.hypot(at[0], at[2] - sight.MIDDLE))

    def add(self, points, normals, triangles, colours, shade=1.):
        points, normals, triangles = np.asarray(points, float), np.asarray(normals, float), np.array(triangles, int)
        if normals.ndim == 1:
            normals = np.tile(normals, (len(points), 1))
        shade = np.full(len(points), shade, float) if np.isscalar(shade) else np.asarray(shade, float)
        a, b, c = (points[triangles[:, i]] for i in range(3))
        inwards = (np.cross(b - a, c - a) * normals[triangles].sum(1)).sum(-1) < 0
        triangles[inwards] = triangles[inwards][:, ::-1]
        colours = [colours] * len(triangles) if isinstance(colours, str) else list(colours)
        self.current.append((points, normals, triangles, colours, shade))

    def quad(self, a, b, c, d, colour, shade=1., normal=None):
        a, b, c, d = (np.asarray(q, float) for q in (a, b, c, d))
        self.add([a, b, c, d], unit(np.cross(b - a, d - a)) if normal is None else normal, [(0, 1, 2), (0, 2, 3)], colour, shade)

    def sheet(self, rim, normal, colour):
        """Add a flat shape as a fan from its first corner. Shapes that were cut to fewer than three corners are skipped."""
        if len(rim) > 2:
            self.add(rim, normal, [(0, i, i + 1) for i in range(1, len(rim) - 1)], colour)

    def flat(self, outline, colour, height=0.):
        """Add a polygon on the ground, given by (x, z)."""
        rim = np.array([(x, height, z) for x, z in outline])
        n = len(rim)
        self.add(np.vstack([rim, rim.mean(0)]), UP, [(i, (i + 1) % n, n) for i in range(n)], colour)

    def box(self, centre, half, colour, top=None, turn=0., shade=(1, 1)):
        corners = np.array([(x, y, z) for x in (-1, 1) for y in (-1, 1) for z in (-1, 1)], float) * half
        c, s = math.cos(turn), math.sin(turn)
        turned = lambda p: np.stack([p[..., 0] * c + p[..., 2] * s, p[..., 1], -p[..., 0] * s + p[..., 2] * c], -1)
        for axis in range(3):
            for sign in (-1, 1):
                if axis == 1 and sign == -1:
                    continue
                normal = np.zeros(3)
                normal[axis] = sign
                face = [j for j in range(8) if corners[j][axis] * sign > 0]
                face = [face[0], face[1], face[3], face[2]]
                self.add(turned(corners[face]) + np.asarray(centre, float), turned(normal), [(0, 1, 2), (0, 2, 3)],
                         top if top and axis == 1 else colour, [shade[corners[j][1] > 0] for j in face])

    def turned(self, centre, profile, sides, axis=(0, 1, 0), wide=1., deep=1., shade=None, stripes=None):
        """Add a surface of revolution.

        profile: (height, radius, colour of the band that follows).
        stripes: a second colour for every other pair of sides.
        """
        axis = unit(vec(*axis))
        x = vec(1, 0, 0) if abs(axis[0]) < .9 else vec(0, 0, 1)
        x = unit(x - axis * (x @ axis))
        y = np.cross(axis, x)
        points, normals, triangles, colours, shades = [], [], [], [], []
        last = len(profile) - 1
        for j, (height, radius, _) in enumerate(profile):
            before, after = profile[max(j - 1, 0)], profile[min(j + 1, last)]
            before = profile[j] if before[:2] == profile[j][:2] else before
            after = profile[j] if after[:2] == profile[j][:2] else after
            rise, grow = after[0] - before[0], after[1] - before[1]
            slope = math.hypot(rise, grow) or 1
            for i in range(sides):
                t = 2 * math.pi * i / sides
                points.append(vec(*centre) + axis * height + (x * math.cos(t) * wide + y * math.sin(t) * deep) * radius)
                normals.append(unit((x * math.cos(t) + y * math.sin(t)) * rise / slope - axis * grow / slope))
                shades.append(1 if shade is None else shade[j])
        for j in range(last):
            if profile[j][:2] == profile[j + 1][:2]:
                continue
            for i in range(sides):
                a, b = j * sides + i, j * sides + (i + 1) % sides
                colour = stripes if stripes and (i // 2) % 2 else profile[j][2]
                if profile[j][1] > 0:
                    triangles.append((a, b, a + sides))
                    colours.append(colour)
                if profile[j + 1][1] > 0:
                    triangles.append((b, b + sides, a + sides))
                    colours.append(colour)
        self.add(points, normals, triangles, colours, shades)

    def blob(self, centre, radii, colour, sides=8, shade=(.55, 1.), half=False):
        """Add a round treetop or bush, or only its upper half, which lies on its flat side."""
        bow = [(-.16, 0), (0, 1), (.6, .8), (1, 0)] if half else [(-1, 0), (-.7, .71), (0, 1), (.7, .71), (1, 0)]
        radii = np.array(radii, float) * np.ones(3)
        light = [shade[0] + (shade[1] - shade[0]) * (max(h, 0) if half else h * .5 + .5) for h, _ in bow]
        self.turned(centre, [(h * radii[1], r, colour) for h, r in bow], sides, wide=radii[0], deep=radii[2], shade=light)

    def cut_out(self, middle, half, colour, ahead, curls=0, dark=.1):
        """Add something round that is seen from one side only, shaded as if it bulged.

        curls: number of curls along its edge. dark: shade of its lower end.
        """
        ahead, middle = vec(*ahead), vec(*middle)
        side, count = unit(np.cross(UP, ahead)), 3 * curls or 12
        turns = [2 * math.pi * (i + .5) / count for i in range(count)]
        ways = [(side * math.cos(t), UP * math.sin(t), .87 if curls and i % 3 == 0 else 1) for i, t in enumerate(turns)]
        self.add([middle + (x * half[0] + y * half[1]) * out for x, y, out in ways] + [middle], [unit((x + y) * 1.5 + ahead) for x, y, _ in ways] + [ahead],
                 [(i, (i + 1) % count, count) for i in range(count)], colour, [.5 + dark / 2 + (.5 - dark / 2) * y[1] for _, y, _ in ways] + [.9])

    def save(self, path, names, light):
        """Write some sections to a file, and return the meshes of each."""
        file, meshes = File(), {}
        for name in names:
            if shapes := self.sections[name]:
                first = np.cumsum([0] + [len(s[0]) for s in shapes[:-1]])
                mesh = joined(np.concatenate([s[0] for s in shapes]), np.concatenate([s[1] for s in shapes]),
                              np.concatenate([s[2] + f for s, f in zip(shapes, first)]), [c for s in shapes for c in s[3]],
                              np.concatenate([s[4] for s in shapes]))
                light.paint(name, mesh)
                meshes[name] = sight.parts(name, sight.seen(name, mesh))
                for part, shape in meshes[name].items():
                    file.mesh(part, shape)
        file.save(path)
        return meshes


def pinwheel(place, centre, radius, ahead, colours, turn=0., hub='cream', blades=4):
    """Add a wheel of folded paper, the valley's emblem."""
    ahead, centre = unit(vec(*ahead)), np.asarray(centre, float)
    up = unit(UP - ahead * (UP @ ahead))
    side = np.cross(up, ahead)
    step = 2 * math.pi / blades
    for k in range(blades):
        start = turn + k * step
        way = lambda angle: side * math.cos(start + angle) + up * math.sin(start + angle)
        at = lambda angle, out, lift=0.: centre + (way(angle) * out + ahead * lift) * radius
        colour = colours[k % len(colours)]
        place.add([at(0, 0, .05), at(0, 1., .02), at(.50 * step, .86, .10), at(.62 * step, .42, .16)], ahead, [(0, 1, 2), (0, 2, 3)], colour,
                  [.75, 1, 1, 1])
        place.add([at(0, 0, .05), at(.62 * step, .42, .16), at(.50 * step, .86, .10)], ahead, [(0, 1, 2)], colour, [.2, .35, .5])
    place.turned(centre + ahead * .10 * radius, [(0, .15 * radius, hub), (.06 * radius, .11 * radius, hub), (.08 * radius, 0, hub)], 10, axis=ahead)


def circle(x, z, radius, points=28):
    return [(x + radius * math.cos(a), z + radius * math.sin(a)) for a in np.linspace(0, 2 * math.pi, points + 1)[:-1]]
