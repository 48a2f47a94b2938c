"""List of the models that each picture shows, with a checksum. A test uses it to find pictures that are out of date."""
import hashlib
import os

from glbread import Glb
from output import ART

models = []


def note(folder, picture):
    if Glb.opened:                               # otherwise the picture shows the same models as the last one
        models[:] = sorted({os.path.relpath(path, os.path.join(ART, 'Model')) for path in Glb.opened})
        Glb.opened.clear()
    files = [os.path.join(folder, '..', 'Model', model) for model in models]
    if not all(map(os.path.exists, files)):      # heaps and cups exist in pictures only
        return
    prints = hashlib.sha256(b''.join(open(file, 'rb').read() for file in files)).hexdigest()[:8]
    path = os.path.join(folder, 'shown.txt')
    lines = {line.split()[0]: line for line in open(path)} | {picture: ' '.join((picture, prints, *models)) + '\n'}
    with open(path, 'w') as out:
        out.writelines(line for name, line in sorted(lines.items()) if os.path.exists(os.path.join(folder, name + '.png')))
