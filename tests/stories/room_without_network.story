# A room that has to be fetched while its server does not answer: the game says so calmly, the board goes on, and the
# room comes as soon as the player is back and the server is too.
server content
server fault episode_data/AssetBundleFiles/Real/android/4/episodeatlas_10021 refused
save saves/room_10021_found.json
advance 4.5
print objects Missing
expect Missing
picture room_without_network.png
tap BoardButton
advance 3
server fault episode_data/AssetBundleFiles/Real/android/4/episodeatlas_10021 none
tap ButtonLobby
advance 4
print objects IconActivated
expect IconActivated
