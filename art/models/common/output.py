"""Paths and JSON format of the generated files."""
import json
import os
import sys

ART = os.environ.get('ART_FOLDER') or os.path.join(os.path.dirname(os.path.abspath(__file__)), '..', '..', '..', 'content', 'art')


def model_path(*parts):
    """Return a path in the model folder, without an extension, and create its directory."""
    path = os.path.join(ART, 'Model', *parts)
    os.makedirs(os.path.dirname(path), exist_ok=True)
    return path


def refuse_unknown(wanted, everything):
    if unknown := set(wanted) - set(everything):
        sys.exit(f'There is no model {", ".join(sorted(unknown))}. Available: {", ".join(sorted(everything))}.')


def write_json(path, value):
    """Write JSON with one row per line, which keeps diffs readable."""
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
