# A game that was never given a server has all its rooms.
save saves/room_10021_found.json
advance 6
print objects IconActivated
expect IconActivated
restart
advance 4
print objects IconActivated
expect IconActivated
