# An earlier version led this player past a room. He is back in it; a look at the later one, whose things do not come,
# leaves him there.
server content
server fault episode_data/AssetBundleFiles/Real/android/4/episodeatlas_10021 refused
save saves/room_passed_over.json
advance 5
print save /Episode/currentEpisodeCode
expect 10012
tap ButtonQuest
advance 1
drag 270,700 270,200
advance 1
tap 417,293
advance 4
print objects Missing
expect ""
print objects IconActivated
expect IconActivated
tap IconActivated
advance 1
print objects UIObjects/Panel/Buy
expect Buy
# They come when he has gone on: his own room keeps its pictures.
back
advance 1
server fault episode_data/AssetBundleFiles/Real/android/4/episodeatlas_10021 late
tap ButtonQuest
advance 1
drag 270,700 270,200
advance 1
tap 417,293
advance 2
print log
tap BoardButton
advance 3
server fault episode_data/AssetBundleFiles/Real/android/4/episodeatlas_10021 none
advance 2
tap ButtonLobby
advance 3
print log
expect ""
