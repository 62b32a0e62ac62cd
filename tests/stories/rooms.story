# Each room as it is found, and at the moment in which it is finished, with a picture of each to look at. All but
# the first two come from the content server.
server content
save saves/room_10011_found.json
advance 4.5
print objects IconActivated
expect IconActivated
picture room_10011_found.png
save saves/room_10011_done.json
advance 4.5
advance 0.6
tap 270,500
advance 0.6
tap 270,500
advance 5.7
picture room_10011_done.png
advance 2
print objects EpisodeCompleted/Panel/Amount
expect x
save saves/room_10012_found.json
advance 4.5
print objects IconActivated
expect IconActivated
picture room_10012_found.png
save saves/room_10012_done.json
advance 4.5
advance 0.6
tap 270,500
advance 0.6
tap 270,500
advance 0.6
tap 270,500
advance 5.7
picture room_10012_done.png
advance 2
print objects EpisodeCompleted/Panel/Amount
expect x
save saves/room_10021_found.json
advance 4.5
print objects IconActivated
expect IconActivated
picture room_10021_found.png
save saves/room_10021_done.json
advance 4.5
advance 0.6
tap 270,500
advance 0.6
tap 270,500
advance 5.7
picture room_10021_done.png
advance 2
print objects EpisodeCompleted/Panel/Amount
expect x
save saves/room_10022_found.json
advance 4.5
print objects IconActivated
expect IconActivated
picture room_10022_found.png
save saves/room_10022_done.json
advance 4.5
advance 0.6
tap 270,500
advance 0.6
tap 270,500
advance 5.7
picture room_10022_done.png
advance 2
print objects EpisodeCompleted/Panel/Amount
expect x
save saves/room_10031_found.json
advance 4.5
print objects IconActivated
expect IconActivated
picture room_10031_found.png
save saves/room_10031_done.json
advance 4.5
advance 0.6
tap 270,500
advance 0.6
tap 270,500
advance 0.6
tap 270,500
advance 5.7
picture room_10031_done.png
advance 2
print objects EpisodeCompleted/Panel/Amount
expect x
save saves/room_10032_found.json
advance 4.5
print objects IconActivated
expect IconActivated
picture room_10032_found.png
save saves/room_10032_done.json
advance 4.5
advance 0.6
tap 270,500
advance 0.6
tap 270,500
advance 0.6
tap 270,500
advance 5.7
picture room_10032_done.png
advance 2
print objects EpisodeCompleted/Panel/Amount
expect x
