# A finished room can be looked at again; the next way out of the cottage leads back to the one with something to do.
save saves/room_10012_found.json
advance 5
tap ButtonQuest
advance 1
drag 270,700 270,350
advance 1
tap Visit
advance 3
print objects IconActivated
expect ""
print save /Episode/currentEpisodeCode
expect 10012
tap BoardButton
advance 3
tap ButtonLobby
advance 3
print save /Episode/currentEpisodeCode
expect 10012
print objects IconActivated
expect IconActivated
