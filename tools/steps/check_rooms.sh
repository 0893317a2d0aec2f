#!/usr/bin/env bash
# Holds every include of engine/ and src/ against the map in docs/architecture.md: a room may include itself and the
# rooms that stand before it. Register… files and those directly in src/ are the program's wiring and may include all.
set -euo pipefail
find engine src -mindepth 2 \( -name '*.h' -o -name '*.cpp' \) ! -name 'Register*' -print0 | sort -z | xargs -0 awk '
    function room_of(path) { # the longest beginning of the path that the map names
        sub(/^src\//, "", path)
        while (sub(/\/[^\/]*$/, "", path))
            if (path in floor) return path
        return ""
    }
    function refuse(why) { print FILENAME ":" FNR ": error: " why " (docs/architecture.md)"; failed = 1 }

    FILENAME ~ /\.md$/ {
        if (/^## /) in_map = /^## Rooms/
        if (!in_map || !/^\| `/) next
        split($0, cells, "|")
        count = split(cells[2], words, "`")
        for (i = 2; i < count; i += 2) floor[words[i]] = FNR
        next
    }
    FNR == 1 && (room = room_of(FILENAME)) == "" { refuse("this folder is no room of the map") }
    room != "" && /^#include "/ && !/\/Register[A-Za-z]*\.h"/ {
        split($0, quoted, "\"")
        other = room_of(quoted[2])
        if (other == "") refuse(quoted[2] " lies in no room of the map")
        else if (floor[other] > floor[room]) refuse(room " includes " quoted[2] ", but " other " lies above it")
    }
    END { exit failed }' docs/architecture.md >&2
