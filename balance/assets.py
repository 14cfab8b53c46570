"""Writes tables as the game's data assets: `Class Field=value ...`, wrapped and indented."""
import json
import os
import re

CONTENT = os.path.join(os.path.dirname(os.path.dirname(os.path.abspath(__file__))), 'content')
WIDTH = 110
# Values that equal a class's default are left out of the files. So are all others that are empty, 0 or false.
DEFAULTS = dict(UnlockLocationIndex=-1, IsActive=True, CanX2=True, AllwaysActive=True,
                RarityType='COMMON', ProgressType='None', ValueForOpen=1, UnlockLevelIndex=11, MaxMissionsCount=6,
                ExpireTime=86400, CurrencyType='Money', ValueType='Int', Armor='', OutfitType='None')


class Word(str):
    """An enum's value, or the path of another asset."""


def snake(name):
    return re.sub(r'(?<=[a-z0-9])(?=[A-Z])', '_', name).lower()


def is_default(name, value):
    if name in DEFAULTS:
        return value in ('', DEFAULTS[name])
    empty_price = isinstance(value, dict) and value.get('Value') == 0 and set(value) == {'Type', 'Value'}
    return value in ('', None, False, 0, [], {}, 'None', ['None']) or empty_price


def fields(record):
    return [(name, value) for name, value in record.items() if not is_default(name, value)]


def flat(value):
    if isinstance(value, dict):
        return '{%s}' % ' '.join('%s=%s' % (name, flat(part)) for name, part in fields(value))
    if isinstance(value, (list, tuple)):
        return '[%s]' % ' '.join(flat(part) for part in value)
    if isinstance(value, bool):
        return 'true' if value else 'false'
    if isinstance(value, float):
        return '%g' % value
    if isinstance(value, int):
        return str(value)
    is_word = re.fullmatch(r'[A-Za-z_][\w/.-]*', value) and value not in ('true', 'false', 'none')
    return value if is_word or isinstance(value, Word) else json.dumps(value, ensure_ascii=False)


def wrapped(value, indent):
    """`value` on one line if it fits after the indentation, else a line for each of its parts."""
    line = flat(value)
    if len(line) + indent <= WIDTH or not isinstance(value, (dict, list, tuple)):
        return line
    if isinstance(value, dict):
        return '{%s}' % lines(fields(value), indent + 2)
    return '[' + ('\n' + ' '*(indent + 2)).join(wrapped(part, indent + 2) for part in value) + ']'


def lines(named, indent):
    """Fields one after the other, a new line where one doesn't fit."""
    result, used = '', indent
    for name, value in named:
        part = '%s=%s' % (name, wrapped(value, indent))
        first = part.split('\n')[0]
        if result and (used + len(first) > WIDTH or '\n' in part):
            result, used = result + '\n' + ' '*indent, indent
        elif result:
            result += ' '
        result += part
        used += len(part) + 1 if '\n' not in part else WIDTH
    return result


def component(name, record, indent=2):
    """A component's line in a template."""
    return ('%s%s %s' % (' '*indent, name, lines(fields(record), indent + 2))).rstrip() + '\n'


MARK = '# Written by balance/build.py.\n'
WRITTEN = {}  # the class of each asset that was written
SHARED = ('Material', )  # classes that also have assets written by hand


def write(path, kind, record):
    """content/PATH.asset"""
    WRITTEN[path] = kind
    file = os.path.join(CONTENT, path + '.asset')
    os.makedirs(os.path.dirname(file), exist_ok=True)
    with open(file, 'w', encoding='utf-8') as out:
        out.write(MARK + '%s %s\n' % (kind, lines(fields(record), 2)))
    return path


def remove_stale():
    """Deletes assets that no table names any more, if their class is one that this script writes."""
    for folder, _, names in os.walk(CONTENT):
        for name in names:
            file = os.path.join(folder, name)
            path, ending = os.path.splitext(os.path.relpath(file, CONTENT))
            if ending != '.asset' or path in WRITTEN:
                continue
            with open(file, encoding='utf-8') as text:
                kind = (text.read().removeprefix(MARK).split(None, 1) or [''])[0]
            if kind in WRITTEN.values() and (kind not in SHARED or path.startswith('skins/')):
                print('Deleted %s.asset: no table names it' % path)
                os.remove(file)
