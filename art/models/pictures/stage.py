"""Renderer for pictures of models, in the style of the game. Positions are those of the game: x right, y up, z ahead."""
import math

import moderngl
import numpy as np
from PIL import Image

from glbread import Glb

VERTEX = '''#version 330
in vec3 pos; in vec3 nor; in vec4 lit; in vec4 unlit; in vec4 joints; in vec4 weights;
uniform mat4 view, model, bones[40]; uniform bool skinned; uniform vec3 eye, sun; uniform vec2 size; uniform float line, ground, gloss;
out vec3 L, D; out float light; out float shade; out float away;
void main() {
  mat4 m = model;
  if (skinned) m = model * (bones[int(joints.x)] * weights.x + bones[int(joints.y)] * weights.y
                          + bones[int(joints.z)] * weights.z + bones[int(joints.w)] * weights.w);
  vec4 p = m * vec4(pos, 1); vec3 n = normalize(mat3(m) * nor);
  if (ground > -9.) { p.xyz -= sun * ((p.y - ground) / sun.y); }
  vec4 c = view * p;
  if (line > 0.) { vec3 q = mat3(view) * n; c.xy += normalize(q.xy + 1e-5) * line * c.w * 2. / size; c.z += .0004 * c.w; }
  vec3 v = normalize(eye - p.xyz);
  float rim = .28 * pow(1. - max(dot(n, v), 0.), 3.) * (skinned || line > 0. ? 1. : 0.);
  L = lit.rgb + rim * vec3(1, .93, .72); D = unlit.rgb + rim * .35 * vec3(1, .93, .72);
  L += gloss * pow(max(dot(n, normalize(sun + v)), 0.), 36.);
  light = dot(n, sun); shade = unlit.a; away = length(eye - p.xyz); gl_Position = c;
}'''
FRAGMENT = '''#version 330
in vec3 L, D; in float light, shade, away; out vec4 colour;
uniform vec4 flat_colour; uniform vec4 haze; uniform vec3 warm, cool;
void main() {
  if (flat_colour.a > 0.) { colour = flat_colour; return; }
  float r = clamp(2.4 * light + .38, 0., 1.);
  vec3 c = mix(D * cool, L * warm, r * mix(.55, 1., shade));
  colour = vec4(mix(c, haze.rgb, 1. - exp(-haze.a * away)), 1);
}'''
SKY = '''#version 330
in vec2 at; out vec4 colour; uniform mat4 back; uniform vec3 low, middle, high;
void main() {
  vec4 b = back * vec4(at, 1, 1), a = back * vec4(at, -1, 1); float e = normalize(b.xyz / b.w - a.xyz / a.w).y;
  colour = vec4(mix(mix(low, middle, smoothstep(0., .16, e)), high, smoothstep(.12, .55, e)), 1);
}'''
WHOLE_PICTURE = '''#version 330
in vec2 p; out vec2 at;
void main() { at = p; gl_Position = vec4(p, .99999, 1); }'''
INK = (.13, .12, .28)
MIRROR = np.diag([1, 1, -1, 1.])


def moved(x=0, y=0, z=0, turn=0, size=1.):
    """Return a placement in the game's space as a matrix for the space of the files. turn: degrees, clockwise seen from above."""
    c, s = math.cos(math.radians(turn)), math.sin(math.radians(turn))
    return MIRROR @ np.array([[c * size, 0, s * size, x], [0, size, 0, y], [-s * size, 0, c * size, z], [0, 0, 0, 1.]]) @ MIRROR


class Figure:
    """A model with its clips and gear."""
    def __init__(self, stage, path, clips=None, gear=()):
        self.body = stage.load(path)
        self.clips = Glb(clips) if clips else None
        self.gear = [(joint, stage.load(p)) for joint, p in gear]

    def parts(self, place, clip, time):
        placed = self.body.file.placed(self.clips.pose(clip, time) if clip else None)
        yield self.body, place, self.body.file.skin(placed)
        for joint, model in self.gear:
            upright = MIRROR @ np.array([[1, 0, 0, 0], [0, 0, -1, 0], [0, 1, 0, 0], [0, 0, 0,
                    1.]]) @ MIRROR if joint.startswith('hand') else np.eye(4)
            yield model, place @ placed[joint] @ upright, None


class Stage:
    def __init__(self, width, height, fine=2):
        self.context = moderngl.create_standalone_context(backend='egl')
        self.size, self.fine = (width, height), fine
        real = width * fine, height * fine
        make = lambda samples: self.context.framebuffer([self.context.renderbuffer(real, 4, samples=samples)],
                                                        self.context.depth_renderbuffer(real, samples=samples))
        self.smooth, self.plain = make(4), make(0)
        self.program = self.context.program(vertex_shader=VERTEX, fragment_shader=FRAGMENT)
        self.sky_program = self.context.program(vertex_shader=WHOLE_PICTURE, fragment_shader=SKY)
        corners = self.context.buffer(np.array([-1, -1, 3, -1, -1, 3], 'f4').tobytes())
        self.sky_shape = self.context.vertex_array(self.sky_program, [(corners, '2f', 'p')])
        self.set(sun=(-.50, .72, -.50), haze=(.86, .95, .96, 0), warm=(1, 1, 1), cool=(1, 1, 1), flat_colour=(0, 0, 0, 0), line=0, ground=-10,
                 gloss=0, size=self.size)

    def set(self, **values):
        for name, value in values.items():
            if name == 'sun':
                value = np.array(value) * (1, 1, -1) / np.linalg.norm(value)
            self.program[name] = tuple(value) if hasattr(value, '__len__') else value

    def load(self, path, without=()):
        file = Glb(path)
        made = type('Model', (), {'file': file, 'shapes': []})()
        for name, a, indices in file.meshes():
            if name in without:
                continue
            count = len(a['POSITION'])
            none = np.zeros((count, 4), 'f4')
            rows = np.concatenate([a['POSITION'], a['NORMAL'], a['COLOR_0'] / 255, a['COLOR_1'] / 255, a.get('JOINTS_0', none),
                                   a.get('WEIGHTS_0', none)], 1)
            shape = self.context.vertex_array(self.program, [(self.context.buffer(rows.astype('f4').tobytes()), '3f 3f 4f 4f 4f 4f', 'pos', 'nor',
                                                              'lit', 'unlit', 'joints', 'weights')],
                                              self.context.buffer(indices.astype('u4').tobytes()))
            made.shapes.append((shape, not name.endswith('Print')))
        return made

    def begin(self, colour=(0, 0, 0, 0)):
        self.smooth.use()
        self.smooth.clear(*colour, depth=1.)
        self.context.enable(moderngl.DEPTH_TEST | moderngl.CULL_FACE)

    def look(self, eye, at, lens, near=.2, far=900):
        """Place the camera. lens: degrees from the lower to the upper edge."""
        eye, at = np.array(eye, float) * (1, 1, -1), np.array(at, float) * (1, 1, -1)
        ahead = (at - eye) / np.linalg.norm(at - eye)
        side = np.cross(ahead, (0, 1, 0))
        side /= np.linalg.norm(side)
        turn = np.eye(4)
        turn[:3, :3] = side, np.cross(side, ahead), -ahead
        turn[:3, 3] = -turn[:3, :3] @ eye
        t = 1 / math.tan(math.radians(lens) / 2)
        lens = np.array([[t * self.size[1] / self.size[0], 0, 0, 0], [0, t, 0, 0], [0, 0, (far + near) / (near - far), 2 * far * near / (near - far)],
                         [0, 0, -1, 0]])
        self.view = lens @ turn
        self._matrix(self.program['view'], self.view)
        self.program['eye'] = tuple(eye)

    def _matrix(self, uniform, matrix):
        uniform.write(np.ascontiguousarray(np.swapaxes(matrix, -1, -2), 'f4').tobytes())

    def sky(self, low, middle, high):
        self._matrix(self.sky_program['back'], np.linalg.inv(self.view))
        for name, colour in (('low', low), ('middle', middle), ('high', high)):
            self.sky_program[name] = colour
        self.context.disable(moderngl.DEPTH_TEST | moderngl.CULL_FACE)
        self.sky_shape.render()
        self.context.enable(moderngl.DEPTH_TEST | moderngl.CULL_FACE)

    def draw(self, model, place=np.eye(4), bones=None, line=0):
        self.program['skinned'] = bones is not None
        if bones is not None:
            full = np.tile(np.eye(4), (40, 1, 1))
            full[:len(bones)] = bones
            self._matrix(self.program['bones'], full)
        self._matrix(self.program['model'], place)
        for shape, has_line in model.shapes:
            shape.render()
            if line and has_line:
                self.set(line=line, flat_colour=(*INK, 1))
                self.context.cull_face = 'front'
                shape.render()
                self.context.cull_face = 'back'
                self.set(line=0, flat_colour=(0, 0, 0, 0))

    def figure(self, figure, place=np.eye(4), clip='Lobby_Idle', time=0., line=3.):
        for model, at, bones in figure.parts(place, clip, time):
            self.draw(model, at, bones, line)

    def shadow(self, figure, place=np.eye(4), clip='Lobby_Idle', time=0., ground=.012, strength=.3):
        """Draw the shadow of a figure on the ground. Some spots darken twice, which is good enough for contact sheets."""
        self.set(ground=ground, flat_colour=(*INK, strength))
        self.context.enable(moderngl.BLEND)
        self.context.disable(moderngl.CULL_FACE)
        self.context.depth_func = '<'
        for model, at, bones in figure.parts(place, clip, time):
            self.draw(model, at, bones)
        self.context.disable(moderngl.BLEND)
        self.context.enable(moderngl.CULL_FACE)
        self.context.depth_func = '<='
        self.set(ground=-10, flat_colour=(0, 0, 0, 0))

    def picture(self):
        self.context.copy_framebuffer(self.plain, self.smooth)
        size = self.size[0] * self.fine, self.size[1] * self.fine
        image = Image.frombytes('RGBA', size, self.plain.read(components=4, alignment=1)).transpose(Image.FLIP_TOP_BOTTOM)
        return image.resize(self.size, Image.LANCZOS) if self.fine > 1 else image

    def square(self, size, margin=0):
        """Return the middle square of the picture. A margin moves it sideways, so that nothing is cut off on the left."""
        picture, side = self.picture(), self.size[1]
        left = (picture.width - side) // 2
        if margin:
            first, _, last, _ = picture.getbbox()
            left = min(max(left, last + margin - side), first - margin)
        return picture.crop((left, 0, left + side, side)).resize((size, size), Image.LANCZOS)
