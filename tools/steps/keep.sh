#!/usr/bin/env bash
# keep.sh [compare] [SCRIPT …]
# Plays these scripts, such as cook-RainbowSlush, or all, and keeps anew what has changed in their looks and sounds.
# With "compare" it only tells what has changed.
set -uo pipefail
cd "$(dirname "$0")/../.." || exit
task=renew
if [ "${1:-}" = compare ]; then
    task=compare
    shift
fi
scripts=$(IFS='|' && echo "${*:-[^ ]*}")
play() {
    KEPT=$1 ctest --test-dir build/play --label-regex kept --tests-regex "^play: ($scripts)( at 30)?\$" \
        --parallel "${JOBS:-$(nproc)}" --output-on-failure --progress
}
cmake --preset play >/dev/null && ninja -C build/play --quiet tavrin services content && play "$task" || exit
[ "$task" = renew ] || exit 0
# What hangs on the length of a frame is uncertain: another machine or a small change may have it otherwise.
for step in 1/20 1/45; do
    STEP=$step play allow >/dev/null
done
git status --short tests/scripts
