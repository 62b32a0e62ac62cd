# The last thing for a room brings a level, too: the room's story and its gift come first.
server content
save saves/room_10022_last_thing.json
advance 4
tap IconActivated
advance 2
tap UIObjects/Panel/Buy
advance 2
print objects Speaking/Balloon
expect Speaking/Balloon
tap 270,500
advance 1
tap 270,500
advance 9
tap EpisodeCompleted/Panel/ButtonContinue
advance 4
tap EpisodeUnlock/Panel/ButtonUnlock
advance 4
tap 270,500
advance 1
tap 270,500
advance 3
print objects PlayerLevel
expect Views/PlayerLevel
