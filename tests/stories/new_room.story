# Who finished the last room before there was another one finds the new one open.
server content
save saves/room_10022_finished.json
advance 6
print objects Speaking/Balloon
expect Speaking/Balloon
tap 270,500
advance 1
tap 270,500
advance 2
print objects IconActivated
expect IconActivated
