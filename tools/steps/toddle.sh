#!/usr/bin/env bash
# toddle.sh GAME FOLDER SCRIPT SHARE/SHARES [OPTION …]
# Lets a toddler loose in each step of the recipe that the script cooks. Every one is a new player, in FOLDER.
# The steps are dealt out, so that several cores can share a dish: 2/4 takes the steps 2, 6, 10 …; 1/1 takes all.
set -uo pipefail
game=$1 folder=$2 script=$3 share=${4%/*} shares=${4#*/}
shift 4
for ((step = share; ; step += shares)); do
    rm -rf "$folder"
    run=("$game" --headless --quiet --undrawn --size 512x384 --step 1/15 --seed "$step" --data "$folder"
         --script "$script" --until-step "$step" --toddler 20 "$@")
    output=$("${run[@]}" 2>&1) && continue
    [[ $output == *"The recipe has only "* ]] && exit 0
    printf '%s\nIn step %d. To see it again: %s\n' "$output" "$step" "${run[*]}"
    exit 1
done
