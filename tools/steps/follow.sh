#!/usr/bin/env bash
# follow.sh GAME FOLDER DISH SEED [OPTION …]
# Lets a follower cook the dish by its hints alone, three times over, so that it wins the orders with wishes too, each
# time in another shape of window. He is a new player, in FOLDER. "all" takes every dish that friends order; "turn" takes the next one each day, and the day as
# its seed.
set -uo pipefail
game=$1 folder=$2 wanted=$3 seed=$4
shift 4
mapfile -t dishes < <(sed -n 's/.*<Recipe name="\(.*\)">.*/\1/p' content/resources/XML/Recipes/DynamicOrders.xml)
if [ "$wanted" = turn ]; then
    seed=$(($(date +%s) / 86400))
    dishes=("${dishes[seed % ${#dishes[@]}]}")
elif [ "$wanted" != all ]; then
    dishes=("$wanted")
fi
for dish in "${dishes[@]}"; do
    rm -rf "$folder"
    for size in 512x384 800x360 360x640; do
        "$game" --headless --quiet --undrawn --size $size --step 1/30 --seed "$seed" --data "$folder" \
            --recipe "$dish" --follow "$@" && continue
        printf 'In %s. To see it again: %s\n' "$size" "$0 $game $folder $dish $seed $*"
        exit 1
    done
    echo "$dish: done"
done
