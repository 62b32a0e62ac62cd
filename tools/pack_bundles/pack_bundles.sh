#!/usr/bin/env bash
# pack_bundles.sh ATLASES OUT: packs the atlases of the decoration episodes into the bundles that come with the
# game, and writes the manifest that names each with the hash of its archive. A content server has the same files.
set -euo pipefail
atlases=$1 out=$2
rm -rf "$out"
mkdir -p "$out"

pack() { # BUNDLE FOLDER FILE...: always the same bytes for the same files
    tar --create --file "$out/$1" --directory "$2" --format=ustar --sort=name --mtime=@0 --owner=0 --group=0 \
        --numeric-owner --mode=644 "${@:3}"
}

manifest=
for description in "$atlases"/{episodeatlas_,cutscenecharacteratlas}*.json; do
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
