"""Where the art goes, and how its facts are written."""
import json
import os
import sys

ART = os.environ.get('ART_FOLDER') or os.path.join(os.path.dirname(os.path.abspath(__file__)), '..', '..', '..', 'content', 'art')


def model_path(*parts):
    """a path in the folder of models, without its ending; the folder is made"""
    path = os.path.join(ART, 'Model', *parts)
    os.makedirs(os.path.dirname(path), exist_ok=True)
    return path


def refuse_unknown(wanted, everything):
    if unknown := set(wanted) - set(everything):
        sys.exit(f'There is no {", ".join(sorted(unknown))}. There are {", ".join(sorted(everything))}.')


def write_json(path, value):
    """one row a line, so that changes read well"""
    def text(v, indent=''):
        if isinstance(v, dict) and len(json.dumps(v)) > 150:
            inner = indent + '  '
            return '{\n' + ',\n'.join(f'{inner}{json.dumps(k)}: {text(x, inner)}' for k, x in v.items()) + '\n' + indent + '}'
        if isinstance(v, list) and len(json.dumps(v)) > 150:
            inner = indent + '  '
            return '[\n' + ',\n'.join(inner + json.dumps(x) for x in v) + '\n' + indent + ']'
        return json.dumps(v)
    with open(path, 'w') as out:
        out.write(text(value) + '\n')
