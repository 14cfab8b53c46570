#!/usr/bin/env bash
# Makes the developers' short film and their map from the game's own pictures: content/dev/workshop. Needs ffmpeg.
cd "$(dirname "$0")/.." || exit 1
folder=$(mktemp -d)
trap 'rm -rf "$folder"' EXIT
shots=()
for picture in $(seq -w 0 89); do  # three seconds of it, 30 pictures a second
    shots+=(--shot "$(awk "BEGIN { print 4 + $picture / 30 }")=$folder/$picture.png")
done
build/play --level 16 --offscreen --fast --cheats --size 426x240 --seconds 8 --saves "$folder/saves" "${shots[@]}" || exit 1
ffmpeg -y -loglevel error -framerate 30 -i "$folder/%02d.png" -pix_fmt yuv420p -c:v libvpx -b:v 300k -an content/dev/workshop/film.webm
build/play --scene MainMenu --offscreen --size 1280x720 --seconds 5 --saves "$folder/saves" --shot "4=$folder/map.png" || exit 1
ffmpeg -y -loglevel error -i "$folder/map.png" -vf "crop=960:540:160:90,scale=640:360" content/dev/workshop/map.png
