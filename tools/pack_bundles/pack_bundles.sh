#!/usr/bin/env bash
# pack_bundles.sh ATLASES SERVER SHIPPED: packs each atlas of the decoration episodes into a bundle of its own, and
# writes the manifest that names each with the hash of its archive. SERVER holds them all, at the place where the
# game asks a content server for them; SHIPPED has the few that come with the game.
set -euo pipefail
atlases=$1 shipped=$3
out=$2/episode_data/AssetBundleFiles/Real/android/4
rm -rf "$2" "$shipped"
mkdir -p "$out" "$shipped"

pack() { # BUNDLE FOLDER FILE...: always the same bytes for the same files
    tar --create --file "$out/$1" --directory "$2" --format=ustar --sort=name --mtime=@0 --owner=0 --group=0 \
        --numeric-owner --mode=644 "${@:3}"
}

manifest=
for description in "$atlases"/*.json; do
    [ -f "$description" ] || continue
    name=$(basename "$description" .json)
    mapfile -t files < <(cd "$atlases" && ls "$name.json" "$name"_*.png)
    pack "$name" "$atlases" "${files[@]}"
    hash=$(sha256sum "$out/$name" | cut -c1-32)
    manifest+="${manifest:+, }\"$name\": \"$hash\""
done
echo "{$manifest}" >"$out/assetbundlemanifest"
pack Android "$out" assetbundlemanifest
rm "$out/assetbundlemanifest"

for name in Android cutscenecharacteratlas episodeatlas_10011 episodeatlas_10012; do
    if [ -f "$out/$name" ]; then cp "$out/$name" "$shipped"; fi
done
