# A room that takes long to arrive keeps nobody from the workbench, and a window closed meanwhile spoils nothing.
server content
server fault episode_data/AssetBundleFiles/Real/android/4/episodeatlas_10021 late
save saves/room_10021_found.json
advance 5
print objects Missing
expect Missing
tap BoardButton
advance 3
tap ButtonLobby
advance 2
kill
server fault episode_data/AssetBundleFiles/Real/android/4/episodeatlas_10021 cutoff
advance 5
print objects Missing
expect Missing
kill
server fault episode_data/AssetBundleFiles/Real/android/4/episodeatlas_10021 none
advance 5
print objects IconActivated
expect IconActivated
